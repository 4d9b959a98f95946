/*
 * Writes an eight-bar piece twice into a Song of 16 bars, without the help of a Band. The first
 * loop places bass, keys, lead and bell for each half, and the second lays the same drums under
 * each bar. The lead gets its room only after both halves are written.
 */
namespace CornerOffice.Sounds;

/// <summary>Music for waiting on the phone. It is cheerful, and repeats without ever reaching an end. 120 beats a minute.</summary>
internal static class HoldSong
{
    private const string Roots = """
        Eb2 . Bb2 . | C2 . G2 . | F2 . C3 . | Bb2 . F2 . | G2 . D3 . | C2 . G2 . | F2 . Ab2 . | Bb2 Ab2 G2 F2
        """;

    private const string Comp = """
        . G3+Bb3+Eb4 . G3+Bb3+Eb4 | . G3+C4+Eb4 . G3+C4+Eb4 | . Ab3+C4+F4 . Ab3+C4+F4 | . Ab3+D4+F4 . Ab3+D4+F4
        . Bb3+D4+F4 . Bb3+D4+F4 | . Bb3+C4+E4 . Bb3+C4+E4 | . Ab3+C4+Eb4 . Ab3+C4+Eb4 | . Ab3+D4+F4 . .
        """;

    private const string Tune = """
        G5 - Eb5 . Bb4 . Eb5 F5 | G5 - Eb5 . C5 - . . | Ab5 - F5 . C5 . F5 G5 | Ab5 - F5 . D5 - . .
        Bb5 - G5 . D5 . G5 A5 | Bb5 - G5 . E5 - C5 . | F5 G5 Ab5 . Eb5 F5 G5 . | F5 - - - . . . .
        """;

    public static Song Write()
    {
        // The first number shrinks as the tempo grows: 24000 here and 25600 in OfficeSong relate
        // as the beats at 120 and 112.5 a minute.
        var song = new Song(24000, 16);
        for (var half = 0; half < 16; half += 8)
        {
            song.Write("bass", Instruments.Bass, 0.45f, 0, half, 1, Roots);
            song.Write("keys", Instruments.ElectricPiano, 0.13f, -0.2f, half, 1, Comp);
            song.Write("lead", half == 0 ? Instruments.Vibraphone : Instruments.Flute, 0.18f, 0.2f, half, 0.5f, Tune);
            // Mark 7 of half-beat steps is the fourth beat, where keys and lead are silent.
            song.Beat("drums", Drums.DeskBell, 0.22f, 0.4f, half + 7, 0.5f, "......X.");
        }
        for (var bar = 0; bar < 16; bar++)
        {
            song.Beat("drums", Drums.Rim, 0.16f, 0.3f, bar, 1, "XxXx");
            song.Beat("drums", Drums.SoftKick, 0.35f, 0, bar, 1, "X.X.");
            song.Beat("drums", Drums.Snap, 0.2f, -0.3f, bar, 1, ".X.X");
        }
        song["lead"].Room(1.2f, 0.2f);
        return song;
    }
}

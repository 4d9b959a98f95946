/*
 * Writes sixteen bars straight into a Song, with strengths set by hand. Guitar and bass repeat an
 * eight-bar text, while the flute tune runs through once. The drums are written bar by bar, and
 * the reverberation of flute and guitar follows at the end.
 */
namespace CornerOffice.Sounds;

/// <summary>Music for elevators: a slow bossa nova. 120 beats a minute.</summary>
internal static class ElevatorSong
{
    private const string Comp = """
        G3+Bb3+D4 - . G3+Bb3+D4 . . G3+Bb3+D4 - | . . G3+Bb3+D4 - . G3+Bb3+D4 . .
        G3+Bb3+Eb4 - . G3+Bb3+Eb4 . . G3+Bb3+Eb4 - | . . G3+Bb3+Eb4 - . G3+Bb3+Eb4 . .
        Ab3+C4+Eb4 - . Ab3+C4+Eb4 . . Ab3+C4+Eb4 - | . . Ab3+C4+Eb4 - . Ab3+C4+Eb4 . .
        Ab3+C4+D4 - . Ab3+C4+D4 . . Ab3+C4+D4 - | . . Ab3+C4+D4 - . Ab3+B3+D4 . .
        """;

    private const string Roots = """
        Eb2 - - Bb2 | Eb2 - - Bb2 | C2 - - G2 | C2 - - G2 | F2 - - C3 | F2 - - C3 | Bb2 - - F2 | Bb2 - - B2
        """;

    /// <summary>
    /// A bar that begins with - goes on holding the note from the bar before, as the second does
    /// with F5. The tune is written in one call, which keeps a note and its hold in the same text.
    /// </summary>
    private const string Tune = """
        . . Bb4 - D5 - - F5 | - - Eb5 D5 - Bb4 - - | . . G4 - Bb4 - - D5 | - - C5 Bb4 - G4 - -
        . . Ab4 - C5 - - Eb5 | - - G5 - F5 - Eb5 - | D5 - - - - . C5 Bb4 | Ab4 - F4 - G4 - Ab4 -
        Bb4 - - - D5 - - F5 | - - G5 F5 - D5 - - | C5 - - - Eb5 - - G5 | - - Bb5 - G5 - Eb5 -
        F5 - - - Eb5 - C5 - | Ab4 - C5 - Eb5 - F5 - | D5 - - - - - - - | . . . . Bb4 - B4 -
        """;

    public static Song Write()
    {
        var song = new Song(24000, 16);
        for (var half = 0; half < 16; half += 8)
        {
            song.Write("guitar", Instruments.Guitar, 0.17f, -0.2f, half, 0.5f, Comp);
            song.Write("bass", Instruments.Bass, 0.42f, 0, half, 1, Roots);
        }
        song.Write("flute", Instruments.Flute, 0.16f, 0.15f, 0, 0.5f, Tune);
        for (var bar = 0; bar < 16; bar++)
        {
            // The rim strikes with the guitar chords: on steps 0, 3 and 6 of even bars, and on 2
            // and 5 of odd ones. A change to one rhythm needs the same change in the other.
            song.Beat("drums", Drums.Rim, 0.13f, 0.3f, bar, 0.5f, bar % 2 == 0 ? "X..X..X." : "..X..X..");
            song.Beat("drums", Drums.Paper, 0.3f, -0.35f, bar, 0.25f, "XoxoXoxoXoxoXoxo");
            song.Beat("drums", Drums.SoftKick, 0.25f, 0, bar, 0.5f, "X..xX..x");
        }
        song["flute"].Room(1.5f, 0.25f);
        song["guitar"].Room(0.8f, 0.12f);
        return song;
    }
}

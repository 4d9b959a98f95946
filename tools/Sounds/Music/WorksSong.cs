/*
 * Writes a loop of 16 bars into the stems of a Song. The riff and the stabs last 8 bars and are
 * written twice, while the tune is heard in the second half only. With a swing of 0.6, the second
 * half of a beat begins 13500 samples in, not 11250.
 */
namespace CornerOffice.Sounds;

/// <summary>A blues with a stapler and a typewriter as drums. 128 beats a minute.</summary>
internal static class WorksSong
{
    private const string Riff = """
        C2 C2 . C2 Eb2 . F2 F#2 | G2 . G2 . Bb2 G2 F2 Eb2 | C2 C2 . C2 Eb2 . F2 F#2 | G2 . F2 . Eb2 . Bb1 B1
        F2 F2 . F2 Ab2 . Bb2 B2 | C3 . C3 . Bb2 Ab2 F2 Eb2 | Ab2 Ab2 . Ab2 . Eb2 Ab2 . | G2 G2 . G2 . D2 F2 B1
        """;

    private const string Stabs = """
        C4+Eb4+G4! . . . . . . . | . . . . . . Bb3+Eb4+G4 . | C4+Eb4+G4! . . . . . . . | . . . C4+Eb4+G4 . C4+Eb4+G4 . .
        C4+F4+Ab4! . . . . . . . | . . . . . . C4+F4+Ab4 . | C4+Eb4+Ab4! - . . . . . . | B3+D4+G4! - . . B3+F4+G4! - . .
        """;

    /// <summary>
    /// A hold reaches across a bar line: the last C5 of the first bar lasts three steps, or one and
    /// a half beats.
    /// </summary>
    private const string Tune = """
        . . G4 Bb4 C5 - Eb5 C5 | - - . . . . . . | . . G4 Bb4 C5 - F#5 G5 | F5 Eb5 C5 - . . . .
        . . C5 Eb5 F5 - Ab5 F5 | - - . . Eb5 F5 Eb5 C5 | Eb5 - - - C5 - Ab4 - | G4 - B4 - D5 - F5 -
        """;

    public static Song Write()
    {
        var song = new Song(22500, 16, 0.6f);
        for (var half = 0; half < 16; half += 8)
        {
            song.Write("bass", Instruments.SawBass, 0.34f, 0, half, 0.5f, Riff);
            song.Write("brass", Instruments.Brass, 0.13f, -0.2f, half, 0.5f, Stabs);
        }
        song.Write("lead", Instruments.Lead, 0.12f, 0.2f, 8, 0.5f, Tune);
        // Beat adds the bar to the number it gives the drum, so the same pattern asks for other
        // takes in the next bar.
        for (var bar = 0; bar < 16; bar++)
        {
            song.Beat("drums", Drums.Kick, 0.45f, 0, bar, 0.5f, "X..XX...");
            song.Beat("drums", Drums.Stapler, 0.42f, 0.1f, bar, 1, ".X.X");
            song.Beat("drums", Drums.Typewriter, 0.35f, 0.4f, bar, 0.5f, "XxXxXxXx");
            // Every fourth bar, from bar 3 on, ends with a fill of four strokes. The dots in the
            // other bars write nothing.
            song.Beat("drums", Drums.LowTom, 0.3f, -0.3f, bar, 0.5f, bar % 4 == 3 ? "....XXXX" : "........");
        }
        song["brass"].Room(1.4f, 0.2f);
        return song;
    }
}

/*
 * Writes sixteen bars straight into a Song instead of going through Band, so no loudness is
 * measured and the strengths given here set the balance. The bass and the chords are eight bars
 * long and are written twice, while the tune runs once across both halves. Reverberation comes
 * last, when the stems hold all their notes.
 */
namespace CornerOffice.Sounds;

/// <summary>Quiet music for the basement: plucked strings, a slow bass, and drums with paper and a stapler. 100 beats a minute.</summary>
internal static class BasementSong
{
    private const string Roots = """
        C2 . G2 . | C2 . G2 Bb2 | F2 . C3 . | C2 . G2 . | Ab2 . Eb2 . | G2 . D2 . | C2 . Eb2 F2 | G2 . G2 B1
        """;

    private const string Tune = """
        C4 . Eb4 . G4 . F#4 G4 | . . . . Eb4 D4 C4 . | F4 . Ab4 . C5 . B4 C5 | . . . . G4 F4 Eb4 .
        Eb4 . C4 . Ab4 . G4 F4 | D4 . B3 . G4 . F4 D4 | Eb4 . C4 . . . . . | . . G3 Ab3 A3 Bb3 B3 .
        C5 . G4 . Eb5 . D5 C5 | . . G4 . . . Bb4 B4 | C5 . Ab4 . F5 . Eb5 D5 | Eb5 . C5 . . . G4 .
        Ab4 C5 Eb5 . D5 . C5 . | B4 D5 F5 . Eb5 . D5 . | C5! . . G4 . . Eb4 . | D4 . . . G3 . . .
        """;

    private const string Chords = """
        C4+Eb4+G4 | C4+Eb4+G4 | C4+F4+Ab4 | C4+Eb4+G4 | C4+Eb4+Ab4 | B3+D4+G4 | C4+Eb4+G4 | B3+F4+G4
        """;

    public static Song Write()
    {
        // 28800 is the length of a beat in samples: 0.6 seconds at 48000 samples a second.
        var song = new Song(28800, 16, 0.58f);
        for (var half = 0; half < 16; half += 8)
        {
            song.Write("bass", Instruments.Bass, 0.5f, 0, half, 1, Roots);
            song.Write("keys", Instruments.ElectricPiano, 0.07f, -0.2f, half, 4, Chords);
        }
        song.Write("pluck", Instruments.Pizzicato, 0.36f, 0.2f, 0, 0.5f, Tune);
        for (var bar = 0; bar < 16; bar++)
        {
            song.Beat("drums", Drums.SoftKick, 0.35f, 0, bar, 0.5f, "X...X...");
            song.Beat("drums", Drums.Paper, 0.35f, -0.35f, bar, 0.5f, "x.Xxx.Xx");
            // Eight steps of half a beat fill the bar. Step 6, counted from 0, is beat four, so
            // the stapler strikes there in the second bar of each pair.
            song.Beat("drums", Drums.Stapler, 0.2f, 0.3f, bar, 0.5f, bar % 2 == 1 ? "......X." : "........");
        }
        song["pluck"].Room(2.2f, 0.3f);
        song["drums"].Room(1.6f, 0.2f);
        return song;
    }
}

/*
 * Writes a fight theme of 16 or 32 bars straight into a Song, from texts that are eight or sixteen
 * bars long. Write lays down the melodic parts first, by calling WritePart once for each section,
 * and then goes through the bars and picks fast or slow drums for each. The sections add to the
 * same named stems, so the reverberation at the end is applied once to each stem it is meant for.
 * Strengths are set by hand, because no loudness is measured here.
 */
namespace CornerOffice.Sounds;

/// <summary>
/// Music for some of the boss fights, and for the warehouse. 144 beats a minute, in D minor. The long form has 16 more bars: 8 slow,
/// threatening ones, and then 8 fast ones.
/// </summary>
internal static class FightSong
{
    /// <summary>
    /// The length of the short form, and also the bar, counted from 0, where the rising section of
    /// the long form begins.
    /// </summary>
    private const int Round = 16;

    /// <summary>
    /// The five texts of a section change harmony together, bar by bar. In the third bar the riff
    /// is on Bb1, the chords are D4+F4+Bb4, the held notes stand on Bb2 and the runs start at Bb3.
    /// A new chord in one text has to be made in the others too.
    /// </summary>
    private const string Riff = """
        D2! D2 . D3 D2 . F2 G2 | D2! D2 . D3 C3 . A2 F2 | Bb1! Bb1 . Bb2 Bb1 . D2 F2 | C2! C2 . C3 Bb2 . G2 E2
        D2! D2 . D3 D2 . F2 G2 | F2! F2 . F3 E3 . C3 A2 | G1! G2 . G2 Bb2 . G2 F2 | A1! A2 . A2 C#3 . E3 A2
        """;

    private const string RisingRiff = """
        G1! - - - - . G1 A1 | Bb1! - - - - . A1 F1 | D2! - - - - . D2 E2 | F2! - - - E2 - D2 -
        Eb2! - - - - . Eb2 D2 | Eb2! - - - G2 - Bb2 - | A1! - - - - . A1 A1 | A1! A1 A1 A1 A2 A2 C#3 E3
        D2! D2 D3 D2 D2 D3 D2 F2 | C2! C2 C3 C2 C2 C3 C2 E2 | Bb1! Bb1 Bb2 Bb1 Bb1 Bb2 D2 F2 | A1! A1 A2 A1 C#2 C#3 E2 A2
        D2! D2 D3 D2 D2 D3 F3 D3 | C2! C2 C3 C2 E3 C3 G2 E2 | Bb1! Bb2 D3 Bb2 F2 Bb2 D3 F3 | A1! - A2 - A1! A2 C#3 E3
        """;

    private const string Chords = """
        D4+F4+A4! - . D4+F4+A4 . . . . | . . . . . . D4+F4+A4 . | D4+F4+Bb4! - . D4+F4+Bb4 . . . . | E4+G4+C5! . . E4+G4+C5 . E4+G4+C5 . .
        D4+F4+A4! - . D4+F4+A4 . . . . | F4+A4+C5! . . . . . F4+A4+C5 .
        G4+Bb4+D5! - . G4+Bb4+D5 . . . . | E4+A4+C#5! . E4+A4+C#5 . E4+A4+C#5! - - -
        """;

    private const string RisingChords = """
        . . . . . . . . | D4+G4+Bb4! - - - . . . . | . . . . . . . . | D4+F4+A4! - - - . . . .
        . . . . . . . . | Eb4+G4+Bb4! - - - . . . . | . . . . . . . . | E4+A4+C#5! . E4+A4+C#5 . E4+A4+C#5 E4+A4+C#5 E4+A4+C#5! .
        D4+F4+A4! . . D4+F4+A4 . . D4+F4+A4 . | E4+G4+C5! . . E4+G4+C5 . . E4+G4+C5 .
        F4+Bb4+D5! . . F4+Bb4+D5 . . F4+Bb4+D5 . | E4+A4+C#5! . . E4+A4+C#5 . . E4+A4+C#5 .
        F4+A4+D5! . . F4+A4+D5 . . F4+A4+D5 . | G4+C5+E5! . . G4+C5+E5 . . G4+C5+E5 .
        F4+Bb4+D5! . . F4+Bb4+D5 . F4+Bb4+D5 . . | E4+A4+C#5! - - - A4+C#5+E5! - - -
        """;

    private const string Held = """
        D3+A3+D4+F4 - - - | D3+A3+D4+F4 - - - | Bb2+F3+Bb3+D4 - - - | C3+G3+C4+E4 - - -
        D3+A3+D4+F4 - - - | F3+C4+F4+A4 - - - | G3+D4+G4+Bb4 - - - | A3+E4+A4+C#5 - - -
        """;

    private const string RisingHeld = """
        G3+D4+G4+Bb4 - - - | G3+D4+G4+Bb4 - - - | D3+A3+D4+F4 - - - | D3+A3+D4+F4 - - -
        Eb3+Bb3+Eb4+G4 - - - | Eb3+Bb3+Eb4+G4 - - - | A3+E4+A4+C#5 - - - | A3+E4+A4+C#5 - - -
        D3+A3+D4+F4 - - - | C3+G3+C4+E4 - - - | Bb2+F3+Bb3+D4 - - - | A2+E3+A3+C#4 - - -
        D3+A3+D4+F4 - - - | C3+G3+C4+E4 - - - | Bb2+F3+Bb3+D4 - - - | A2+E3+A3+C#4 - - -
        """;

    private const string Runs = """
        D4 F4 A4 D5 A4 F4 D5 F5 D4 A4 D5 F5 D5 A4 F4 A4 | D4 F4 A4 D5 A4 F4 D5 F5 D4 A4 D5 F5 E5 C5 A4 F4
        Bb3 D4 F4 Bb4 F4 D4 Bb4 D5 Bb3 F4 Bb4 D5 Bb4 F4 D4 F4 | C4 E4 G4 C5 G4 E4 C5 E5 C4 G4 C5 E5 G5 E5 C5 G4
        D4 F4 A4 D5 A4 F4 D5 F5 D4 A4 D5 F5 D5 A4 F4 A4 | F4 A4 C5 F5 C5 A4 F5 A5 F4 C5 F5 A5 F5 C5 A4 C5
        G4 Bb4 D5 G5 D5 Bb4 G5 Bb5 G4 D5 G5 Bb5 G5 D5 Bb4 D5 | A4 C#5 E5 A5 E5 C#5 A5 C#6 A4 E5 A5 G5 F5 E5 C#5 A4
        """;

    /// <summary>
    /// The runs gather speed through the slow half: six notes in each of the first six bars, at
    /// steps 0, 3, 6, 9, 12 and 14, then eight notes in the seventh bar and sixteen in the eighth.
    /// From there on every step is filled.
    /// </summary>
    private const string RisingRuns = """
        G4 . . Bb4 . . D5 . . G5 . . D5 . Bb4 . | G4 . . Bb4 . . D5 . . G5 . . A5 . Bb5 .
        F4 . . A4 . . D5 . . F5 . . D5 . A4 . | F4 . . A4 . . D5 . . F5 . . E5 . D5 .
        G4 . . Bb4 . . Eb5 . . G5 . . Eb5 . Bb4 . | G4 . . Bb4 . . Eb5 . . G5 . . Bb5 . G5 .
        E4 . A4 . C#5 . E5 . A4 . C#5 . E5 . A5 . | A4 C#5 E5 A5 C#5 E5 A5 C#6 E5 A5 C#6 E6 C#6 A5 E5 C#5
        D4 A4 D5 F5 D5 A4 D5 F5 D4 A4 D5 F5 A5 F5 D5 A4 | C4 G4 C5 E5 C5 G4 C5 E5 C4 G4 C5 E5 G5 E5 C5 G4
        Bb3 F4 Bb4 D5 Bb4 F4 Bb4 D5 Bb3 F4 Bb4 D5 F5 D5 Bb4 F4 | A3 E4 A4 C#5 A4 E4 A4 C#5 A4 C#5 E5 A5 E5 C#5 A4 E4
        D4 A4 D5 F5 A5 F5 D5 A4 F5 D5 A4 D5 F5 A5 D6 A5 | C4 G4 C5 E5 G5 E5 C5 G4 E5 C5 G4 C5 E5 G5 C6 G5
        Bb3 F4 Bb4 D5 F5 D5 Bb4 F4 D5 Bb4 F4 Bb4 D5 F5 Bb5 F5 | A4 C#5 E5 A5 E5 C#5 A5 C#6 A5 E5 C#6 E6 C#6 A5 E5 C#5
        """;

    private const string Melody = """
        A5! - - D5 F5 - E5 D5 | A5 - - - G5 F5 E5 F5 | D5! - - F5 Bb5 - A5 F5 | G5 - - E5 C5 - E5 G5
        A5! - - D5 F5 - A5 D6 | C6 - - A5 F5 - A5 C6 | Bb5! - A5 G5 D5 - G5 Bb5 | A5 - - - C#6 - E6 -
        """;

    private const string RisingMelody = """
        D5! - - - - - G5 - | Bb5 - A5 - G5 - D5 - | F5! - - - - - D5 - | A4 - - - . . . .
        G5! - - - - - Bb5 - | Eb5 - - - D5 - Eb5 - | E5! - - - - - - - | . . . . A5 - C#6 E6
        D6! - A5 - F5 - A5 - | C6 - G5 - E5 - G5 - | Bb5! - F5 - D5 - F5 Bb5 | A5 - - - E5 - C#5 -
        D6! - A5 D6 F6 - D6 - | E6 - C6 G5 C6 - E6 - | D6! - Bb5 F5 Bb5 - D6 F6 | E6 - C#6 - A5 - - -
        """;

    public static Song WriteShort() => Write(Round);
    /// <summary>
    /// Its first 16 bars come from the same calls as the short form, and the rising section follows
    /// them.
    /// </summary>
    public static Song WriteLong() => Write(2 * Round);

    private static Song Write(int bars)
    {
        // A beat of 20000 samples is 60 / 144 of a second at 48000 samples a second.
        var song = new Song(20000, bars);
        WritePart(song, 0, 0.12f, Riff, Chords, Held, Runs, Melody);
        // The repeat differs only in its runs, which rise from 0.12 to 0.17 so that the second
        // half feels fuller.
        WritePart(song, 8, 0.17f, Riff, Chords, Held, Runs, Melody);
        // The rising texts are sixteen bars long, so one call fills the rest of the long form. In
        // the short form they would start after the last bar.
        if (bars > Round) WritePart(song, Round, 0.17f, RisingRiff, RisingChords, RisingHeld, RisingRuns, RisingMelody);
        for (var bar = 0; bar < bars; bar++)
        {
            // Only bars 16 to 22 get slow drums, although the slow section has eight bars. Bar 23
            // goes to WriteDrums, where 23 % 4 is 3, so a fast fill leads into the last eight
            // bars. The short form ends at bar 15 and never gets here.
            if (bar is >= Round and < Round + 7) WriteSlowDrums(song, bar);
            else WriteDrums(song, bar, bar % 4 == 3);
        }
        song["brass"].Room(1.4f, 0.2f);
        song["pad"].Room(2, 0.3f);
        song["lead"].Room(1.2f, 0.2f);
        return song;
    }

    /// <summary>
    /// Writes one section from the given bar on. The length of the texts decides how many bars it
    /// fills, and runs is the strength of the arpeggio, not its notes. Step length times steps in a
    /// bar must make four beats, or the parts drift apart: 8 steps of 0.5, 4 of 1 and 16 of 0.25.
    /// </summary>
    private static void WritePart(Song song, int bar, float runs, string riff, string chords, string held, string arpeggio, string melody)
    {
        song.Write("bass", Instruments.SawBass, 0.42f, 0, bar, 0.5f, riff);
        song.Write("brass", Instruments.Brass, 0.14f, 0.1f, bar, 0.5f, chords);
        song.Write("pad", Instruments.Pad, 0.1f, 0, bar, 1, held);
        song.Write("runs", Instruments.Arpeggio, runs, -0.25f, bar, 0.25f, arpeggio);
        song.Write("lead", Instruments.Lead, 0.16f, 0.2f, bar, 0.5f, melody);
    }

    /// <summary>
    /// Writes one fast bar into two stems, the usual kit into drums and most of the office
    /// equipment into wild. A fill changes the kick and snare, but the snare keeps its strokes on
    /// beats two and four, which are steps 4 and 12.
    /// </summary>
    private static void WriteDrums(Song song, int bar, bool isFill)
    {
        song.Beat("drums", Drums.Kick, 0.6f, 0, bar, 0.25f, isFill ? "X..x..X...X..x.." : "X.....X.X..x....");
        song.Beat("drums", Drums.Snare, 0.42f, 0, bar, 0.25f, isFill ? "....X.......X.xX" : "....X.......X...");
        song.Beat("drums", Drums.Hat, 0.16f, 0.3f, bar, 0.25f, "XoxoXoxoXoxoXoxo");
        song.Beat("wild", Drums.Stapler, 0.26f, -0.25f, bar, 0.25f, "..x..x....x..x.x");
        song.Beat("wild", Drums.OpenHat, 0.14f, 0.3f, bar, 0.25f, "..X...X...X...X.");
        song.Beat("wild", Drums.Typewriter, 0.12f, 0.5f, bar, 0.25f, "xxxxxxxxxxxxxxxx");
        // The single step lasts all four beats. The crash opens each group of four bars, just
        // after the fill that closed the last one.
        if (bar % 4 == 0) song.Beat("drums", Drums.Crash, 0.2f, -0.3f, bar, 4, "X");
        if (!isFill) return;
        // The two toms share beat four: the high one takes steps 12 and 13 on one side, and the
        // low one steps 14 and 15 on the other.
        song.Beat("wild", Drums.HighTom, 0.4f, -0.35f, bar, 0.25f, "............XX..");
        song.Beat("wild", Drums.LowTom, 0.45f, 0.35f, bar, 0.25f, "..............XX");
    }

    /// <summary>
    /// Writes the drums of a slow bar. They are half as fast as those of <see cref="WriteDrums"/>, and include a rim that sounds like a
    /// ticking clock.
    /// </summary>
    private static void WriteSlowDrums(Song song, int bar)
    {
        song.Beat("drums", Drums.Kick, 0.6f, 0, bar, 0.25f, "X.........X.....");
        // One stroke on beat three replaces those on beats two and four, which makes the bar feel
        // half as fast while the tempo stays the same.
        song.Beat("drums", Drums.Snare, 0.42f, 0, bar, 0.25f, "........X.......");
        song.Beat("drums", Drums.Rim, 0.2f, 0.3f, bar, 0.5f, "X.X.X.X.");
        song.Beat("wild", Drums.LowTom, 0.35f, 0.2f, bar, 0.25f, "......x.....x.xx");
        song.Beat("wild", Drums.Typewriter, 0.12f, 0.5f, bar, 0.25f, "x.x.x.x.x.x.x.x.");
    }
}

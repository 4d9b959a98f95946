/*
 * Writes the office music as one round of 16 bars, or as two, where the second has its own bridge
 * texts. Write creates the Song, lets WriteRound place the pitched parts of each round, and then
 * calls WriteDrums once per bar. Rooms are added last, to keys, lead and brass only. The texts of
 * a round must stay in step with each other, because they are all placed from the same first bar.
 */
namespace CornerOffice.Sounds;

/// <summary>
/// Music for the office: walking bass, typewriter, vibraphone. 112.5 beats a minute. The long form has a bridge, and a variation of the
/// tune after it.
/// </summary>
internal static class OfficeSong
{
    /// <summary>
    /// The bars in a round. Each text below fills exactly this many, so a change here means
    /// rewriting all of them.
    /// </summary>
    private const int Round = 16;

    /// <summary>
    /// One mark is one beat, four to the bar. The last bar ends on G, which leads back to the C of
    /// the first.
    /// </summary>
    private const string Walk = """
        C2 Eb2 F2 F#2 | G2 F2 Eb2 E2 | F2 Ab2 C3 D3 | Eb3 C3 Bb2 A2 | Ab2 C3 Eb3 Ab2 | G2 F2 D2 B1 | C2 G2 C3 Bb2 | G2 Ab2 A2 B2
        C3 Eb3 F3 F#3 | G3 Eb3 C3 E3 | F3 C3 Ab2 F2 | G2 Bb2 C3 Eb3 | D3 C3 Ab2 F2 | G2 B2 D3 F3 | Eb3 C3 G2 Eb2 | Ab2 . G2 .
        """;

    /// <summary>
    /// The eighth bar has a single note, as the break comes there. The second line returns to Walk,
    /// and differs from its first line only in the last two bars.
    /// </summary>
    private const string BridgeWalk = """
        Ab2 C3 Eb3 F3 | Ab2 B2 Eb3 F3 | G2 Bb2 Eb3 Bb2 | C3 Bb2 G2 E2 | F2 A2 C3 Eb3 | Bb2 D3 F3 Ab3 | G3 F3 D3 B2 | G2 . . .
        C2 Eb2 F2 F#2 | G2 F2 Eb2 E2 | F2 Ab2 C3 D3 | Eb3 C3 Bb2 A2 | Ab2 C3 Eb3 Ab2 | G2 F2 D2 B1 | C2 Eb2 G2 C3 | G2 . B2 .
        """;

    /// <summary>
    /// From here on a mark is half a beat, eight to the bar. The lines hold different numbers of
    /// bars, so count the bars and not the lines.
    /// </summary>
    private const string Chords = """
        . . . Eb4+G4+A4+D5 . . Eb4+G4+A4+D5 - | . . . . . . Eb4+G4+A4+D5 . | . . . Ab3+C4+D4+G4 . . Ab3+C4+D4+G4 - | . . . Eb4+G4+A4 . . . .
        . . . C4+Eb4+Gb4+Bb4 . . C4+Eb4+Gb4+Bb4 - | . . . B3+F4+Ab4 . . B3+Eb4+F4 -
        . . . Eb4+G4+A4+D5 . . . . | . B3+F4+Ab4 - . . B3+F4+G4 - .
        . . . Eb4+G4+A4+D5 . . Eb4+G4+A4+D5 - | . . . . . Eb4+G4+Bb4 - .
        . . . Ab3+C4+D4+G4 . . Ab3+C4+D4+G4 - | . . . Eb4+G4+A4 . Eb4+G4+A4 . .
        . . . Ab3+C4+F4 . . Ab3+C4+F4 - | . . . B3+F4+Ab4 . . B3+F4+Ab4 - | . . . Eb4+G4+A4+D5 . . . . | C4+Eb4+Gb4! - . . B3+F4+G4! - . .
        """;

    private const string BridgeChords = """
        C4+Eb4+F4+Ab4 - - . . . C4+Eb4+F4+Ab4 - | B3+Eb4+F4+Ab4 - - . . . B3+Eb4+F4+Ab4 -
        Bb3+C4+Eb4+G4 - - . . . Bb3+C4+Eb4+G4 - | Bb3+E4+G4 - - . . Bb3+E4+G4 . .
        A3+Eb4+G4 - - . . . A3+Eb4+G4 - | Ab3+D4+F4 - - . . . Ab3+D4+F4 - | B3+F4+Ab4 - - . B3+F4+Ab4 - . . | B3+F4+G4! . . . . . . .
        . . . Eb4+G4+A4+D5 . . Eb4+G4+A4+D5 - | . . . . . . Eb4+G4+A4+D5 . | . . . Ab3+C4+D4+G4 . . Ab3+C4+D4+G4 - | . . . Eb4+G4+A4 . . . .
        . . . C4+Eb4+Gb4+Bb4 . . C4+Eb4+Gb4+Bb4 - | . . . B3+F4+Ab4 . . B3+F4+Ab4 -
        . . . Eb4+G4+A4+D5 . . . . | B3+F4+G4! - . . B3+F4+Ab4! - . .
        """;

    private const string Melody = """
        C5 . Eb5 . G5 F#5 F5 Eb5 | C5 - . . . . Bb4 B4 | C5 . F5 . Ab5 G5 F5 Ab5 | G5 - - . Eb5 . C5 .
        Gb5 - F5 Eb5 C5 . Ab4 . | B4 . D5 . F5 Ab5 G5 F5 | Eb5 . C5! - . . . . | . . G4 Ab4 A4 B4 D5 F5
        G5 . Eb5 C5 . . G5 - | F#5 - G5 . . . C6 B5 | C6 . Ab5 F5 . . D5 Eb5 | F5 G5 . Eb5 - . C5 .
        Ab5 - G5 F5 D5 . C5 . | B4 D5 F5 Ab5 B5 - G5 - | C6! - . G5 . Eb5 . C5 | Ab4 . . . G4 . . .
        """;

    /// <summary>
    /// The eighth bar is empty to leave the break to the drums. What follows is the variation of
    /// the tune.
    /// </summary>
    private const string BridgeMelody = """
        C5 - Eb5 - F5 - Eb5 C5 | B4 - Eb5 - F5 - Eb5 B4 | Bb4 - Eb5 - G5 - F5 Eb5 | E5 - G5 - Bb5 A5 G5 E5
        Eb5 - F5 . A5 - G5 F5 | D5 - F5 . Ab5 - G5 F5 | G5 F5 D5 B4 G4 . B4 D5 | . . . . . . . .
        C5 . . Eb5 . . F#5 G5 | . . C6 . Bb5 . G5 . | F5 . Ab5 . C6 . Ab5 F5 | G5 . Eb5 . C5 . . .
        C5 Eb5 Gb5 Bb5 - . Ab5 Gb5 | F5 D5 B4 Ab4 - . B4 D5 | C5 . Eb5 . G5 . C6 - | D5 . B4 . G4 . . .
        """;

    private const string Stabs = """
        C4+Eb4+G4! . . . . . . C4+Eb4+G4 | . . . . . . . . | F4+Ab4+C5! . . . . . . F4+Ab4+C5 | . . . . Eb4+G4+C5 . . .
        Eb4+Gb4+Ab4+C5! . . . . . Eb4+Gb4+Ab4+C5! . | D4+F4+G4+B4! . . D4+F4+G4+B4 . . . .
        Eb4+G4+C5! - . . . . . . | . . D4+F4+B4 . D4+F4+B4 . D4+F4+B4! .
        C4+Eb4+G4! . . C4+Eb4+G4 . . . . | . . . . Eb4+G4+Bb4 . . . | F4+Ab4+C5! . . F4+Ab4+C5 . . . . | . . . . Eb4+G4+C5 . G4+C5+Eb5 .
        D4+F4+Ab4+C5! . . . . . D4+F4+Ab4+C5! . | D4+F4+G4+B4! . . D4+F4+G4+B4 . . F4+G4+B4+D5! -
        Eb4+G4+C5! - - - . . . . | Eb4+Gb4+Ab4+C5! - . . D4+F4+G4+B4! - . .
        """;

    /// <summary>
    /// The single stab in the eighth bar opens the break together with the bass and the keys.
    /// </summary>
    private const string BridgeStabs = """
        C4+Eb4+Ab4 - - - . . C4+Eb4+Ab4! . | B3+Eb4+Ab4 - - - . . B3+Eb4+Ab4! .
        Bb3+Eb4+G4 - - - . . Bb3+Eb4+G4! . | Bb3+E4+G4 - - - Bb3+E4+G4 . C5+E5 .
        A3+Eb4+F4 - - - . . A3+Eb4+F4! . | Ab3+D4+F4 - - - . . Ab3+D4+F4! .
        B3+D4+G4 . B3+D4+G4 . D4+G4+B4 . F4+G4+B4! - | B3+F4+G4! . . . . . . .
        C4+Eb4+G4! . . . . . . C4+Eb4+G4 | . . . . . . . . | F4+Ab4+C5! . . . . . . F4+Ab4+C5 | . . . . Eb4+G4+C5 . . .
        Eb4+Gb4+Ab4+C5! . . . . . Eb4+Gb4+Ab4+C5! . | D4+F4+G4+B4! . . D4+F4+G4+B4 . . . .
        Eb4+G4+C5! - - - . . . . | D4+F4+G4+B4! - . . D4+F4+G4+B4! - . .
        """;

    public static Song WriteShort() => Write(Round);
    public static Song WriteLong() => Write(2 * Round);

    private static Song Write(int bars)
    {
        var song = new Song(25600, bars, 0.62f);
        WriteRound(song, 0, Walk, Chords, Melody, Stabs);
        // The short form ends after the first round, so the bridge would lie beyond its last bar.
        if (bars > Round) WriteRound(song, Round, BridgeWalk, BridgeChords, BridgeMelody, BridgeStabs);
        // The break is bar 23 counted from zero, the eighth of the second round. The short form
        // stops at bar 15 and never gets there.
        for (var bar = 0; bar < bars; bar++) WriteDrums(song, bar, bar == Round + 7);
        song["keys"].Room(1.2f, 0.15f);
        song["lead"].Room(1.6f, 0.25f);
        song["brass"].Room(0.9f, 0.15f);
        return song;
    }

    /// <summary>
    /// Places one round from the given bar on. Bass and deep share the walk, and lead and pluck
    /// share the melody from opposite sides, so a change to either text is heard in two tracks.
    /// </summary>
    private static void WriteRound(Song song, int bar, string walk, string chords, string melody, string stabs)
    {
        song.Write("bass", Instruments.Bass, 0.5f, 0, bar, 1, walk);
        song.Write("deep", Instruments.SawBass, 0.3f, 0, bar, 1, walk);
        song.Write("keys", Instruments.ElectricPiano, 0.13f, -0.15f, bar, 0.5f, chords);
        song.Write("lead", Instruments.Vibraphone, 0.2f, 0.25f, bar, 0.5f, melody);
        song.Write("pluck", Instruments.Pizzicato, 0.22f, -0.3f, bar, 0.5f, melody);
        song.Write("brass", Instruments.Brass, 0.13f, 0.1f, bar, 0.5f, stabs);
        // The bell rings in the last bar of the round, two and a half beats in, just after the
        // melody's final note has begun in the first round.
        song.Beat("drums", Drums.DeskBell, 0.2f, 0.4f, bar + Round - 1, 0.5f, ".....X..");
        // A mark is four beats here, a whole bar, so the crash falls on the first and the ninth
        // bar. In the second round, the ninth comes right after the break.
        song.Beat("fight", Drums.Crash, 0.16f, -0.3f, bar, 4, "X.......X.......");
    }

    /// <summary>Writes the drums. In the break, only the typewriter and the stapler go on.</summary>
    private static void WriteDrums(Song song, int bar, bool isBreak)
    {
        if (isBreak)
        {
            // Quarter-beat steps fit 16 marks into the bar, twice as many as the typewriter has
            // elsewhere.
            song.Beat("drums", Drums.Typewriter, 0.5f, 0.2f, bar, 0.25f, "..xxx.xxxxx.xxxX");
            song.Beat("fight", Drums.Stapler, 0.42f, 0.05f, bar, 0.5f, "X.....XX");
            // Leaving here keeps the steady patterns below out of this bar.
            return;
        }
        song.Beat("drums", Drums.Ride, 0.5f, 0.3f, bar, 0.5f, "x.Xxx.Xx");
        // Every fourth bar, counted 3, 7, 11 and so on, has one more soft stroke on its fourth
        // beat. The louder kick below is also busier in these bars.
        song.Beat("drums", Drums.SoftKick, 0.4f, 0, bar, 0.5f, bar % 4 == 3 ? "X...x.x." : "X...x...");
        song.Beat("drums", Drums.Snap, 0.3f, -0.25f, bar, 1, ".X.X");
        // Even and odd bars take turns, so the typing repeats only after two bars.
        song.Beat("drums", Drums.Typewriter, 0.3f, 0.45f, bar, 0.5f, bar % 2 == 0 ? "xoxxxoxo" : "xoxoxxxx");
        song.Beat("fight", Drums.Kick, 0.5f, 0, bar, 0.5f, bar % 4 == 3 ? "X..XX.XX" : "X..XX...");
        // The stapler strikes on beats two and four, together with the snap.
        song.Beat("fight", Drums.Stapler, 0.42f, 0.05f, bar, 1, ".X.X");
        song.Beat("fight", Drums.Hat, 0.3f, 0.3f, bar, 0.5f, "XxXxXxXx");
    }
}

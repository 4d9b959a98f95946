/*
 * Writes the music for a win straight into the stems of a Song. The fanfare and the bass line fill
 * bars 0 to 7 of 10, with bar 0 as the upbeat. The last two bars stay empty because a stem is a
 * loop, in which a sound that passes the end would continue at the beginning.
 */
namespace CornerOffice.Sounds;

/// <summary>Music for a won run. It is played once, and its last bar rings out. 120 beats a minute.</summary>
internal static class VictorySong
{
    private const string Fanfare = """
        . . . . . C4 C4 C4 | C4+E4+G4! - - Bb3+D4+F4 - C4+E4+G4 - -
        F4+A4+C5! - - E4+G4+C5 - D4+F4+Bb4 - - | C4+E4+G4! - - - Ab4+C5+Eb5! - - -
        Bb4+D5+F5! - - - - D5 F5 - | E4+G4+C5! - - D4+G4+B4 - E4+G4+C5 - -
        F4+A4+C5! - - - Ab4+C5+Eb5! - Bb4+D5+F5! - | C5+E5+G5! - - - - - - -
        """;

    private const string Walk = """
        . . . . . . . . | C2 - - Bb1 - C2 G2 C3 | F2 - - E2 - D2 A2 D3 | C2 - - G2 Ab2 - - Eb2 | Bb1 - - Bb2 - F2 D2 B1
        C2 - - G2 - C3 G2 E2 | F2 - - C3 Ab2 - Bb2 - | C2 - - - - - - -
        """;

    public static Song Write()
    {
        var song = new Song(24000, 10);
        song.Write("brass", Instruments.Brass, 0.17f, 0, 0, 0.5f, Fanfare);
        song.Write("keys", Instruments.ElectricPiano, 0.14f, 0, 0, 0.5f, Fanfare);
        song.Write("bass", Instruments.Bass, 0.5f, 0, 0, 0.5f, Walk);
        song.Beat("drums", Drums.Snare, 0.3f, 0, 0, 0.25f, "..xxX.xx");
        for (var bar = 1; bar < 7; bar++)
        {
            song.Beat("drums", Drums.Kick, 0.5f, 0, bar, 0.5f, "X..xX...");
            song.Beat("drums", Drums.Stapler, 0.35f, 0, bar, 0.5f, "..X...X.");
            song.Beat("drums", Drums.Hat, 0.25f, 0.3f, bar, 0.5f, "XxXxXxXx");
        }
        // A step is two beats here, so marks 0, 8 and 14 fall on the first beats of bars 0, 4 and
        // 7.
        song.Beat("drums", Drums.Crash, 0.25f, -0.2f, 0, 2, "X.......X.....X.");
        song.Beat("bells", Drums.DeskBell, 0.2f, 0.3f, 0, 2, "X.X.X.X.X.X.X.X.");
        // Room works on the samples already in the stem, so it must follow the notes.
        song["brass"].Room(1.4f, 0.22f);
        song["keys"].Room(1.6f, 0.25f);
        return song;
    }
}

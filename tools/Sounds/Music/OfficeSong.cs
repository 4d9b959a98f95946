namespace CornerOffice.Sounds;

/// <summary>A heist in office shoes: walking bass, typewriter, vibraphone. 112.5 beats a minute.</summary>
internal static class OfficeSong
{
    private const string Walk = """
        C2 Eb2 F2 F#2 | G2 F2 Eb2 E2 | F2 Ab2 C3 D3 | Eb3 C3 Bb2 A2 | Ab2 C3 Eb3 Ab2 | G2 F2 D2 B1 | C2 G2 C3 Bb2 | G2 Ab2 A2 B2
        C3 Eb3 F3 F#3 | G3 Eb3 C3 E3 | F3 C3 Ab2 F2 | G2 Bb2 C3 Eb3 | D3 C3 Ab2 F2 | G2 B2 D3 F3 | Eb3 C3 G2 Eb2 | Ab2 . G2 .
        """;

    private const string Chords = """
        . . . Eb4+G4+A4+D5 . . Eb4+G4+A4+D5 - | . . . . . . Eb4+G4+A4+D5 . | . . . Ab3+C4+D4+G4 . . Ab3+C4+D4+G4 - | . . . Eb4+G4+A4 . . . .
        . . . C4+Eb4+Gb4+Bb4 . . C4+Eb4+Gb4+Bb4 - | . . . B3+F4+Ab4 . . B3+Eb4+F4 - | . . . Eb4+G4+A4+D5 . . . . | . B3+F4+Ab4 - . . B3+F4+G4 - .
        . . . Eb4+G4+A4+D5 . . Eb4+G4+A4+D5 - | . . . . . Eb4+G4+Bb4 - . | . . . Ab3+C4+D4+G4 . . Ab3+C4+D4+G4 - | . . . Eb4+G4+A4 . Eb4+G4+A4 . .
        . . . Ab3+C4+F4 . . Ab3+C4+F4 - | . . . B3+F4+Ab4 . . B3+F4+Ab4 - | . . . Eb4+G4+A4+D5 . . . . | C4+Eb4+Gb4! - . . B3+F4+G4! - . .
        """;

    private const string Melody = """
        C5 . Eb5 . G5 F#5 F5 Eb5 | C5 - . . . . Bb4 B4 | C5 . F5 . Ab5 G5 F5 Ab5 | G5 - - . Eb5 . C5 .
        Gb5 - F5 Eb5 C5 . Ab4 . | B4 . D5 . F5 Ab5 G5 F5 | Eb5 . C5! - . . . . | . . G4 Ab4 A4 B4 D5 F5
        G5 . Eb5 C5 . . G5 - | F#5 - G5 . . . C6 B5 | C6 . Ab5 F5 . . D5 Eb5 | F5 G5 . Eb5 - . C5 .
        Ab5 - G5 F5 D5 . C5 . | B4 D5 F5 Ab5 B5 - G5 - | C6! - . G5 . Eb5 . C5 | Ab4 . . . G4 . . .
        """;

    private const string Stabs = """
        C4+Eb4+G4! . . . . . . C4+Eb4+G4 | . . . . . . . . | F4+Ab4+C5! . . . . . . F4+Ab4+C5 | . . . . Eb4+G4+C5 . . .
        Eb4+Gb4+Ab4+C5! . . . . . Eb4+Gb4+Ab4+C5! . | D4+F4+G4+B4! . . D4+F4+G4+B4 . . . . | Eb4+G4+C5! - . . . . . . | . . D4+F4+B4 . D4+F4+B4 . D4+F4+B4! .
        C4+Eb4+G4! . . C4+Eb4+G4 . . . . | . . . . Eb4+G4+Bb4 . . . | F4+Ab4+C5! . . F4+Ab4+C5 . . . . | . . . . Eb4+G4+C5 . G4+C5+Eb5 .
        D4+F4+Ab4+C5! . . . . . D4+F4+Ab4+C5! . | D4+F4+G4+B4! . . D4+F4+G4+B4 . . F4+G4+B4+D5! - | Eb4+G4+C5! - - - . . . . | Eb4+Gb4+Ab4+C5! - . . D4+F4+G4+B4! - . .
        """;

    public static Song Write()
    {
        var song = new Song(25600, 16, 0.62f);
        song.Write("bass", Instruments.Bass, 0.5f, 0, 0, 1, Walk);
        song.Write("deep", Instruments.SawBass, 0.3f, 0, 0, 1, Walk);
        song.Write("lead", Instruments.Vibraphone, 0.2f, 0.25f, 0, 0.5f, Melody);
        song.Write("pluck", Instruments.Pizzicato, 0.22f, -0.3f, 0, 0.5f, Melody);
        song.Write("keys", Instruments.ElectricPiano, 0.13f, -0.15f, 0, 0.5f, Chords);
        song.Write("brass", Instruments.Brass, 0.13f, 0.1f, 0, 0.5f, Stabs);
        for (var bar = 0; bar < 16; bar++)
        {
            song.Beat("drums", Drums.Ride, 0.5f, 0.3f, bar, 0.5f, "x.Xxx.Xx");
            song.Beat("drums", Drums.SoftKick, 0.4f, 0, bar, 0.5f, bar % 4 == 3 ? "X...x.x." : "X...x...");
            song.Beat("drums", Drums.Snap, 0.3f, -0.25f, bar, 1, ".X.X");
            song.Beat("drums", Drums.Typewriter, 0.3f, 0.45f, bar, 0.5f, bar % 2 == 0 ? "xoxxxoxo" : "xoxoxxxx");
            song.Beat("fight", Drums.Kick, 0.5f, 0, bar, 0.5f, bar % 4 == 3 ? "X..XX.XX" : "X..XX...");
            song.Beat("fight", Drums.Stapler, 0.42f, 0.05f, bar, 1, ".X.X");
            song.Beat("fight", Drums.Hat, 0.3f, 0.3f, bar, 0.5f, "XxXxXxXx");
        }
        song.Beat("drums", Drums.DeskBell, 0.2f, 0.4f, 15, 0.5f, ".....X..");
        song.Beat("fight", Drums.Crash, 0.16f, -0.3f, 0, 4, "X.......X.......");
        song["keys"].Room(1.2f, 0.15f);
        song["lead"].Room(1.6f, 0.25f);
        song["brass"].Room(0.9f, 0.15f);
        return song;
    }
}

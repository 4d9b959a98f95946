namespace CornerOffice.Sounds;

/// <summary>The upper floors do not want to be climbed. 144 beats a minute, in D minor.</summary>
internal static class FightSong
{
    private const string Riff = """
        D2! D2 . D3 D2 . F2 G2 | D2! D2 . D3 C3 . A2 F2 | Bb1! Bb1 . Bb2 Bb1 . D2 F2 | C2! C2 . C3 Bb2 . G2 E2
        D2! D2 . D3 D2 . F2 G2 | F2! F2 . F3 E3 . C3 A2 | G1! G2 . G2 Bb2 . G2 F2 | A1! A2 . A2 C#3 . E3 A2
        """;

    private const string Chords = """
        D4+F4+A4! - . D4+F4+A4 . . . . | . . . . . . D4+F4+A4 . | D4+F4+Bb4! - . D4+F4+Bb4 . . . . | E4+G4+C5! . . E4+G4+C5 . E4+G4+C5 . .
        D4+F4+A4! - . D4+F4+A4 . . . . | F4+A4+C5! . . . . . F4+A4+C5 . | G4+Bb4+D5! - . G4+Bb4+D5 . . . . | E4+A4+C#5! . E4+A4+C#5 . E4+A4+C#5! - - -
        """;

    private const string Held = """
        D3+A3+D4+F4 - - - | D3+A3+D4+F4 - - - | Bb2+F3+Bb3+D4 - - - | C3+G3+C4+E4 - - -
        D3+A3+D4+F4 - - - | F3+C4+F4+A4 - - - | G3+D4+G4+Bb4 - - - | A3+E4+A4+C#5 - - -
        """;

    private const string Runs = """
        D4 F4 A4 D5 A4 F4 D5 F5 D4 A4 D5 F5 D5 A4 F4 A4 | D4 F4 A4 D5 A4 F4 D5 F5 D4 A4 D5 F5 E5 C5 A4 F4
        Bb3 D4 F4 Bb4 F4 D4 Bb4 D5 Bb3 F4 Bb4 D5 Bb4 F4 D4 F4 | C4 E4 G4 C5 G4 E4 C5 E5 C4 G4 C5 E5 G5 E5 C5 G4
        D4 F4 A4 D5 A4 F4 D5 F5 D4 A4 D5 F5 D5 A4 F4 A4 | F4 A4 C5 F5 C5 A4 F5 A5 F4 C5 F5 A5 F5 C5 A4 C5
        G4 Bb4 D5 G5 D5 Bb4 G5 Bb5 G4 D5 G5 Bb5 G5 D5 Bb4 D5 | A4 C#5 E5 A5 E5 C#5 A5 C#6 A4 E5 A5 G5 F5 E5 C#5 A4
        """;

    private const string Melody = """
        A5! - - D5 F5 - E5 D5 | A5 - - - G5 F5 E5 F5 | D5! - - F5 Bb5 - A5 F5 | G5 - - E5 C5 - E5 G5
        A5! - - D5 F5 - A5 D6 | C6 - - A5 F5 - A5 C6 | Bb5! - A5 G5 D5 - G5 Bb5 | A5 - - - C#6 - E6 -
        """;

    public static Song Write()
    {
        var song = new Song(20000, 16);
        for (var half = 0; half < 16; half += 8)
        {
            song.Write("bass", Instruments.SawBass, 0.42f, 0, half, 0.5f, Riff);
            song.Write("brass", Instruments.Brass, 0.14f, 0.1f, half, 0.5f, Chords);
            song.Write("pad", Instruments.Pad, 0.1f, 0, half, 1, Held);
            song.Write("runs", Instruments.Arpeggio, half == 0 ? 0.12f : 0.17f, -0.25f, half, 0.25f, Runs);
            song.Write("lead", Instruments.Lead, 0.16f, 0.2f, half, 0.5f, Melody);
        }
        for (var bar = 0; bar < 16; bar++)
        {
            var isFill = bar % 4 == 3;
            song.Beat("drums", Drums.Kick, 0.6f, 0, bar, 0.25f, isFill ? "X..x..X...X..x.." : "X.....X.X..x....");
            song.Beat("drums", Drums.Snare, 0.42f, 0, bar, 0.25f, isFill ? "....X.......X.xX" : "....X.......X...");
            song.Beat("drums", Drums.Hat, 0.16f, 0.3f, bar, 0.25f, "XoxoXoxoXoxoXoxo");
            song.Beat("wild", Drums.Stapler, 0.26f, -0.25f, bar, 0.25f, "..x..x....x..x.x");
            song.Beat("wild", Drums.OpenHat, 0.14f, 0.3f, bar, 0.25f, "..X...X...X...X.");
            song.Beat("wild", Drums.Typewriter, 0.12f, 0.5f, bar, 0.25f, "xxxxxxxxxxxxxxxx");
            if (!isFill) continue;
            song.Beat("wild", Drums.HighTom, 0.4f, -0.35f, bar, 0.25f, "............XX..");
            song.Beat("wild", Drums.LowTom, 0.45f, 0.35f, bar, 0.25f, "..............XX");
        }
        song.Beat("drums", Drums.Crash, 0.2f, -0.3f, 0, 4, "X...X...X...X...");
        song["brass"].Room(1.4f, 0.2f);
        song["pad"].Room(2, 0.3f);
        song["lead"].Room(1.2f, 0.2f);
        return song;
    }
}

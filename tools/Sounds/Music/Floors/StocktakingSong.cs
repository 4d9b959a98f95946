/*
 * Writes a song in bars of five beats, with ten marks to the bar in the tune and in the patterns
 * alike. Tuba and plucked strings follow the chords, the marimba has the tune, and the flute joins
 * it from halfway. Write passes all this to one Band and returns the finished Song.
 */
namespace CornerOffice.Sounds;

/// <summary>Music with a marimba, five beats to the bar. G mixolydian, 160 beats a minute.</summary>
internal static class StocktakingSong
{
    private const string Chords = "G F G F C G Am D7 Em C G F Em C F D7";

    private const string Tune = """
        G4 . B4 D5 . B4 G5 . D5 . | F5 . C5 A4 . C5 F5 . . . | G4 . B4 D5 . B4 G5 . B5 . | A5 . F5 C5 . . . . . .
        E5 . G5 E5 . C5 G4 . C5 . | D5 . G5 D5 . B4 G4 . B4 . | C5 . E5 A5 . E5 C5 . A4 . | D5! . . F#5 . . A5 . . .
        B5 - - G5 - - E5 . G5 . | E5 - - G5 - - C6 . . . | B5 - - G5 - - D5 . B4 . | C5 - - F5 - - A5 . . .
        G5 . E5 B4 . E5 G5 . B5 . | C6 . G5 E5 . G5 C5 . E5 . | F5 . A5 F5 . C5 A4 . C5 . | D5! . . A4 . . F#4 . . .
        """;

    public static Song Write()
    {
        // 32 bars of five beats are 160 beats, which last exactly 60 seconds at this tempo.
        var band = new Band(Chords, tempo: 160, bars: 32, beats: 5);
        band.Follow(Part.Bass, Instruments.Tuba, "E2", "1! . . 5 . . 8 . 5 .");
        band.Follow(Part.Chords, Instruments.Pizzicato, "G3", ". x . . x . . x . x");
        band.Play(Part.Tune, Instruments.Marimba, Tune);
        band.Play(Part.SecondTune, Instruments.Flute, Tune, from: 16);
        band.Drum(Drums.SoftKick, 0.4f, "X..x..X...");
        band.Drum(Drums.Paper, 0.4f, "XxxXxxXxXx", side: -0.35f);
        band.Drum(Drums.Rim, 0.22f, "......X.X.", side: 0.35f);
        return band.Finish(room: 1.2f);
    }
}

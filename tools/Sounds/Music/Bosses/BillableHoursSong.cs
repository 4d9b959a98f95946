/*
 * Plays a round of sixteen bars twice through Band, with strings and a flute joining at the ninth
 * bar. Follow, Play and Drum each add to a part's stem. Finish has to come last, because it
 * balances the parts by measuring their complete stems.
 */
namespace CornerOffice.Sounds;

/// <summary>Music with plucked strings and big drums. A scale of five notes on C sharp, 164 beats a minute.</summary>
internal static class BillableHoursSong
{
    /// <summary>
    /// Here C#5 is a chord, with root C sharp and kind 5, which has no third. In the tune, C#5 is a
    /// single note in octave five.
    /// </summary>
    private const string Chords = "C#5 C#5 A5 G#5 C#5 C#5 A5 G#5 A5 A5 C#5 C#5 A5 G#5 A5 G#5";

    private const string Tune = """
        C#5! . . D#5 E5 . G#5 . | A5 G#5 E5 D#5 C#5 . . . | E5! . . A5 E5 . C#5 . | D#5 - - - G#4 . . .
        C#5! . . D#5 E5 . G#5 . | C#6! . G#5 . A5 G#5 E5 . | A5 . E5 . C#5 . A4 . | G#4! . G#4! . . . . .
        A5! - - - - - G#5 A5 | C#6 - - - A5 - E5 - | G#5! - - - - - E5 G#5 | C#6 - - - D#6 - C#6 -
        E6! - C#6 - A5 - E5 - | D#6! - - - G#5 - D#5 - | E5 A5 E5 C#5 E5 C#5 A4 C#5 | D#5! . G#5! . G#4! . . .
        """;

    public static Song Write()
    {
        var band = new Band(Chords, tempo: 164, bars: 32);
        band.Follow(Part.Bass, Instruments.SawBass, "A1", "1! . . 1 . . 1 . | 1! . . 1 . 1 5 .");
        band.Follow(Part.Chords, Instruments.Pizzicato, "G#3", "1! 5 8 1! 5 8 5! 8");
        band.Follow(Part.Colour, Instruments.Strings, "C#4", "x", from: 8);
        band.Play(Part.Tune, Instruments.Guitar, Tune);
        band.Play(Part.SecondTune, Instruments.Flute, Tune, from: 8);
        band.Drum(Drums.LowTom, 0.6f, "X..X..X. | X..X.XXx");
        band.Drum(Drums.HighTom, 0.36f, "..x...x.x...xx.x", side: -0.3f);
        band.Drum(Drums.Rim, 0.3f, "XxxXxxXx", side: 0.35f);
        band.Drum(Drums.Crash, 0.2f, "X | . | . | . | . | . | . | .");
        return band.Finish(room: 1.8f);
    }
}

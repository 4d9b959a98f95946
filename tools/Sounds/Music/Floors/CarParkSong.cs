/*
 * Plays a single round of sixteen bars through Band, so each chord and each bar of the tune is
 * heard once.
 */
namespace CornerOffice.Sounds;

/// <summary>A theremin over slow, heavy drums. B flat minor, 88 beats a minute.</summary>
internal static class CarParkSong
{
    private const string Chords = "Bbm7 Bbm7 Gbmaj7 F7 Bbm7 Bbm7 Ebm7 F7 Gbmaj7 Fm7 Ebm7 Bbm7 Gbmaj7 Fm7 Ebm7 F7";

    private const string Tune = """
        F5 - - - Db5 Eb5 F5 . | Ab5 - F5 - . . . . | Bb5 - - - F5 - Db5 . | C5 - - - A4 - . .
        F5 - - - Db5 Eb5 F5 . | Bb5 - Ab5 F5 . . . . | Gb5 - - - Eb5 - Db5 . | C5 - Eb5 - F5 - . .
        Db6! - - Bb5 - - F5 - | C6 - - Ab5 - - Eb5 - | Bb5 - - Gb5 - - Db5 Eb5 | F5 - - - - - . .
        Db6! - - F6 - - Db6 - | C6 - - Eb6 - - Ab5 - | Gb5 - Bb5 - Eb5 - Db5 - | C5 - - - A4 - . .
        """;

    public static Song Write()
    {
        var band = new Band(Chords, tempo: 88, bars: 16, swing: 0.56f);
        band.Follow(Part.Bass, Instruments.SawBass, "Bb1", "1! - - . . 1 5, . | 1! - . 1 . . 7 5");
        // With Ab3 as the lowest key, Bbm7 becomes Ab3+Bb3+Db4+F4. Its seventh is folded below the
        // root, which keeps the chords close together.
        band.Follow(Part.Chords, Instruments.ElectricPiano, "Ab3", "x! - - - - x - .");
        // Bars of one pattern may differ in their number of steps. Three rests last a whole bar
        // each, and the fourth bar has sixteen steps, so both chords fall within beat four.
        band.Follow(Part.Colour, Instruments.Reed, "F4", ". | . | . | . . . . . . . . . . . . x! . x! .");
        band.Play(Part.Tune, Instruments.Theremin, Tune);
        band.Drum(Drums.Kick, 0.6f, "X......x..X..... | X..x......X..x..");
        band.Drum(Drums.Clap, 0.5f, ".X.X");
        band.Drum(Drums.Hat, 0.2f, "XxXxXxXx", side: 0.3f);
        return band.Finish(room: 2.6f);
    }
}

/*
 * Builds a piece of 16 bars from 16 chords and a tune of the same length. Write gives both to a
 * Band, adds the parts, and ends with Finish, whose result it returns.
 */
namespace CornerOffice.Sounds;

/// <summary>Slow music for a sunrise over a car park. D flat major, 72 beats a minute.</summary>
internal static class TheViewSong
{
    private const string Chords = "Db Ab Bbm7 Gbmaj7 Db Fm7 Gb Ab Gbmaj7 Ab Fm7 Bbm7 Ebm7 Gbm Db Ab7";

    /// <summary>
    /// The fourteenth bar has A5 where others have Ab5, because its chord is Gbm, whose third is A.
    /// Keep the two constants in step when either changes.
    /// </summary>
    private const string Tune = """
        F5 - - - Ab5 - F5 - | Eb5 - - - C5 - . . | Db5 - F5 - Ab5 - Bb5 - | F5 - - - - - . .
        F5 - - - Ab5 - Db6 - | C6 - - - Ab5 - F5 - | Gb5 - Bb5 - Db5 - Gb5 - | Eb5 - - - - - . .
        Bb5! - - - Db6 - Bb5 - | C6 - - - Eb6 - C6 - | Ab5 - C6 - F5 - Ab5 - | Db6 - - - Bb5 - . .
        Gb5 - Bb5 - Eb6 - Db6 - | A5 - - - Gb5 - Db5 - | F5 - - - Ab5 - F5 - | Eb5 - - - - - . .
        """;

    public static Song Write()
    {
        var band = new Band(Chords, tempo: 72, bars: 16);
        band.Follow(Part.Bass, Instruments.Strings, "Db2", "1");
        band.Follow(Part.Chords, Instruments.ElectricPiano, "F3", "1! 5 8 5 3 5 8 5");
        band.Follow(Part.Colour, Instruments.Strings, "Ab3", "x", from: 4);
        band.Play(Part.Tune, Instruments.Flute, Tune);
        band.Play(Part.SecondTune, Instruments.MusicBox, Tune, from: 8);
        return band.Finish(room: 2.8f);
    }
}

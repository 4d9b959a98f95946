/*
 * Puts together a disco song from 16 chords, a 16-bar tune and repeated patterns. Strings play the
 * tune, and the vibraphone gets the same text from halfway, together with the entry of the choir.
 * Write fills one Band and returns what Finish makes of it.
 */
namespace CornerOffice.Sounds;

/// <summary>Disco music for the party at work. A flat major, 118 beats a minute.</summary>
internal static class MandatoryFunSong
{
    private const string Chords = "Bbm7 Eb7 Abmaj7 Fm7 Bbm7 Eb7 Cm7 F7 Dbmaj7 C7 Fm7 Ab7 Dbmaj7 Cm7 Bbm7 Eb7";

    /// <summary>
    /// Some notes leave A flat major to fit their chord: A5 is the third of F7 in bar 8, and Gb5
    /// the seventh of Ab7 in bar 12.
    /// </summary>
    private const string Tune = """
        . F5 Ab5 F5 Bb5! - Ab5 . | G5 - Eb5 - . . . . | . Eb5 G5 Eb5 C6! - G5 . | Ab5 - F5 - . . . .
        . F5 Ab5 F5 Db6! - Bb5 . | G5 - Bb5 - Eb6 - . . | Eb6 - C6 - G5 - Bb5 - | A5! - - - F5 - . .
        F5! - - Ab5 - - C6 - | Bb5 - - G5 - - E5 - | F5! - - Ab5 - - C6 Eb6 | C6 - - - Gb5 - . .
        F5 Ab5 C6 - Db6! - C6 - | Eb5 G5 Bb5 - C6! - Bb5 - | Db5 F5 Ab5 - Bb5! - Ab5 - | G5! . G5! . Eb5! . . .
        """;

    public static Song Write()
    {
        var band = new Band(Chords, tempo: 118, bars: 32);
        band.Follow(Part.Bass, Instruments.Bass, "C2", "1! . 8 . 1! . 8 8 1! . 8 . 5! . 8 8");
        band.Follow(Part.Chords, Instruments.Guitar, "C4", "x . x x! . x x . x . x x! . x . x");
        band.Follow(Part.Colour, Instruments.Choir, "Eb4", "x", from: 16);
        band.Play(Part.Tune, Instruments.Strings, Tune);
        band.Play(Part.SecondTune, Instruments.Vibraphone, Tune, from: 16);
        band.Drum(Drums.Kick, 0.55f, "XXXX");
        band.Drum(Drums.Clap, 0.42f, ".X.X");
        band.Drum(Drums.OpenHat, 0.2f, ".X.X.X.X", side: 0.3f);
        return band.Finish(room: 1.3f);
    }
}

/*
 * Plays a round of sixteen bars twice through Band, and adds the siren and a flute an octave above
 * the tune in the second.
 */
namespace CornerOffice.Sounds;

/// <summary>
/// Music for the two bosses who are security guards, and for the takeover: a march with sirens. B flat phrygian, 124 beats a minute.
/// </summary>
internal static class LanyardMarchSong
{
    private const string Chords = "Bbm Bbm B Bbm Bbm Db B F Ebm Ebm Bbm Bbm Gb B F F";

    private const string Tune = """
        Bb4! - . Bb4 Db5 - F5 - | Bb5! - F5 - Db5 . F5 . | Gb5! - . Gb5 Eb5 - B4 - | Db5 - Bb4 - . . . .
        Bb4! - . Bb4 Db5 - F5 - | Ab5! - F5 - Db5 . F5 . | Gb5! - Eb5 - B4 - Eb5 - | C5! . C5 C5 F5! . . .
        Bb5! - Gb5 - Bb5! - Gb5 - | Eb5 . Eb5 F5 Gb5 - Eb5 - | F5! - Db5 - F5! - Db5 - | Bb4 . Bb4 C5 Db5 - F5 -
        Gb5! - . Gb5 Bb5 - Db6 - | B5! - Gb5 - Eb5 - Gb5 - | A5! . A5 A5 F5! . C5 . | F5! . C5 . A4 . F4 .
        """;

    public static Song Write()
    {
        var band = new Band(Chords, tempo: 124, bars: 32);
        // The lowest key limits only the root. For Bbm the root is Bb2 and the step 5, gives F2,
        // but for Db they are Db2 and Ab1, which is below the lowest key.
        band.Follow(Part.Bass, Instruments.Tuba, "Db2", "1! . 5, . 1! . 5, 5,");
        band.Follow(Part.Chords, Instruments.Brass, "F3", ". x! . x . x! . x");
        // Four steps make one beat each, so over Bbm the siren swings between F6 and Bb5, and then
        // rests for three bars.
        band.Follow(Part.Colour, Instruments.Theremin, "F5", "5 1 5 1 | . | . | .", from: 16);
        band.Play(Part.Tune, Instruments.Brass, Tune);
        band.Play(Part.SecondTune, Instruments.Flute, Tune, from: 16, octave: 1);
        band.Drum(Drums.Kick, 0.55f, "XXXX");
        band.Drum(Drums.Snare, 0.4f, "X.ooX.x.X.ooXoxo | X.ooX.x.ooooX.X.");
        band.Drum(Drums.Crash, 0.2f, "X | .", side: -0.3f);
        return band.Finish(room: 1.6f);
    }
}

/*
 * Plays a round of sixteen bars three times through Band, handing the tune from organ to strings
 * and then adding brass below the strings.
 */
namespace CornerOffice.Sounds;

/// <summary>Music for the boss that is a fern: a choir and an organ, seven quavers to the bar. F minor, 300 quavers a minute.</summary>
internal static class DeepRootsSong
{
    private const string Chords = "Fm Fm Db C Fm Ab Gb C Bbm Fm Db Eb Bbm Db Gb C";

    private const string Tune = """
        F5! - - - C5 - - | Ab5 - G5 - F5 - - | Ab5! - - - F5 - Db5 | E5 - - - G5 - -
        F5! - - - Ab5 - C6 | Eb6 - C6 - Ab5 - - | Bb5! - Gb5 - Db5 - Gb5 | G5 - E5 - C5 - -
        Db6! - - - Bb5 - F5 | C6 - - - Ab5 - F5 | Ab5! - F5 - Db6 - - | Bb5 - G5 - Eb6 - -
        F6! - Db6 - Bb5 - - | Ab5 - Db6 - F6 - - | Db6! - Bb5 - Gb5 - - | G5! - C6! - E6! - -
        """;

    public static Song Write()
    {
        // The beat is a quaver here, so a bar has seven beats and a pattern of seven steps has one
        // step for each.
        var band = new Band(Chords, tempo: 300, bars: 48, beats: 7);
        band.Follow(Part.Bass, Instruments.SawBass, "C2", "1! 1 1! 1 8! 5 1");
        band.Follow(Part.Chords, Instruments.Choir, "C4", "x");
        band.Follow(Part.Colour, Instruments.Marimba, "F4", "1! 5 3! 5 8! 5 3");
        band.Play(Part.Tune, Instruments.Organ, Tune, until: 16);
        band.Play(Part.SecondTune, Instruments.Strings, Tune, from: 16);
        // Organ and brass share one part and so one stem. They never overlap, and Finish gives
        // both the same gain.
        band.Play(Part.Tune, Instruments.Brass, Tune, from: 32, octave: -1);
        band.Drum(Drums.Kick, 0.6f, "X.x.X..");
        band.Drum(Drums.Snare, 0.42f, "....X.. | ..X..xX", from: 16);
        band.Drum(Drums.LowTom, 0.4f, "X....xx", side: -0.3f);
        // Fourteen strokes last half a quaver each. Their capitals fall on quavers 1, 3 and 5,
        // like the accents of the bass and marimba.
        band.Drum(Drums.Paper, 0.35f, "XoxoXoxoXoxoxo", side: 0.35f);
        band.Drum(Drums.Crash, 0.2f, "X | . | . | .", from: 32);
        return band.Finish(room: 2.6f);
    }
}

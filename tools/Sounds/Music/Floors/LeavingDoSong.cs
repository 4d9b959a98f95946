/*
 * Writes a slow song that goes through its material once: 16 chords, 16 bars of tune and a band of
 * 16 bars. Tuba, organ and choir get patterns laid over the chords, and only the reed gets the
 * written tune. The parts go into the band before Finish makes the Song.
 */
namespace CornerOffice.Sounds;

/// <summary>Music with an organ, for the floor Former Staff in the cellar. E flat minor, 76 beats a minute.</summary>
internal static class LeavingDoSong
{
    private const string Chords = "Ebm Abm Ebm Bb7 B Gb Abm Bb7 Ebm Db Gb B Abm Ebm Bb7 Bb7";

    private const string Tune = """
        Bb4 - - - Eb5 - F5 Gb5 | Ab5 - - Gb5 Eb5 - B4 - | Bb4 - Gb4 - Eb4 - Gb4 - | F4 - - - - - . .
        Eb5 - - - Gb5 - Eb5 B4 | Db5 - - - Bb4 - Gb4 - | Ab4 - B4 - Eb5 - B4 - | D5 - - - Bb4 - . .
        Gb5! - - - F5 - Eb5 - | F5 - - - Ab5 - F5 Db5 | Bb5! - - - Gb5 - Db5 - | Eb5 - - - B4 - . .
        B4 - Eb5 - Ab5 - Gb5 F5 | Gb5 - Eb5 - Bb4 - Eb5 - | D5 - F5 - Ab5 - F5 - | D5 - - - - - . .
        """;

    public static Song Write()
    {
        var band = new Band(Chords, tempo: 76, bars: 16);
        band.Follow(Part.Bass, Instruments.Tuba, "Eb2", "1! - . 1 5, - . .");
        band.Follow(Part.Chords, Instruments.Organ, "Gb3", "x");
        // The choir waits for half of the 16 bars. Its tone takes 0.18 seconds to swell, so a
        // single mark suits it better than quick ones.
        band.Follow(Part.Colour, Instruments.Choir, "Eb4", "x", from: 8);
        band.Play(Part.Tune, Instruments.Reed, Tune);
        band.Drum(Drums.LowTom, 0.45f, "X.......X.....x.");
        band.Drum(Drums.Snare, 0.16f, "....x.oox...xooo", side: 0.2f);
        band.Drum(Drums.DeskBell, 0.16f, "X | .", side: -0.3f);
        return band.Finish(room: 3);
    }
}

/*
 * Drives a fast song with a repeated saw bass, brass stabs and a lead that has the 16-bar tune to
 * itself. The second half gains an arpeggio over the chords instead of a second tune. One Band of
 * 32 bars takes the parts, and Finish returns the Song.
 */
namespace CornerOffice.Sounds;

/// <summary>Music for aerobics. B minor, 152 beats a minute.</summary>
internal static class WorkoutSong
{
    private const string Chords = "Bm Bm G A Bm Bm Em F# G A D Bm G A F# F#";

    private const string Tune = """
        F#5! . F#5 . D5 E5 F#5 . | B5! - F#5 - . . . . | G5! . G5 . D5 E5 G5 . | A5! - E5 - . . . .
        F#5! . F#5 . D5 E5 F#5 . | B5! - D6 - B5 - F#5 - | G5 - E5 - B4 - E5 G5 | F#5! - - - A#5! - - -
        B5! - - G5 - - D5 - | C#6! - - A5 - - E5 - | D6! - A5 - F#5 - A5 - | B5 - - - F#5 - . .
        D6! - - B5 - - G5 - | E6! - - C#6 - - A5 - | C#6! . C#6! . A#5! . A#5! . | F#5! . F#5! . C#5 E5 F#5 .
        """;

    public static Song Write()
    {
        var band = new Band(Chords, tempo: 152, bars: 32);
        band.Follow(Part.Bass, Instruments.SawBass, "B1", "1! . 1 1 1! . 1 1 1! . 1 1 8! . 5 5");
        // The second group is all rests, so the brass strikes in every other group only.
        band.Follow(Part.Chords, Instruments.Brass, "A3", "x! . . x! . . x! . | . . . . . . . .");
        band.Follow(Part.Colour, Instruments.Arpeggio, "F#4", "1 3 5 8 1 3 5 8 1 3 5 8 5 3 5 8", from: 16);
        band.Play(Part.Tune, Instruments.Lead, Tune);
        band.Drum(Drums.Kick, 0.55f, "XXXX");
        band.Drum(Drums.Snare, 0.45f, ".X.X");
        band.Drum(Drums.Cowbell, 0.14f, "X..X..X.", side: 0.35f);
        // Three empty groups come before the stroke pattern, which makes the toms a fill at the
        // end of four.
        band.Drum(Drums.HighTom, 0.35f, ". | . | . | ........XxX.XxXx", side: -0.3f);
        return band.Finish(room: 1.4f);
    }
}

/*
 * Builds a piece of 16 bars with three beats each from a chord line and a tune of the same length.
 * Write adds the parts and drums to a Band, then returns the result of Finish. Its 48 beats at 132
 * a minute last about 22 seconds.
 */
namespace CornerOffice.Sounds;

/// <summary>Music for a night without sleep: a music box. Whole tones, 132 beats a minute.</summary>
internal static class SundayNightSong
{
    private const string Chords = "Caug Caug Daug Daug Caug Ebaug Daug Dbaug Caug Daug Eaug F#aug Gaug Faug Ebaug Dbaug";

    /// <summary>
    /// Six steps fill three beats. The first bar spells out Caug as E, C and G#, so a changed chord
    /// needs changed notes here.
    /// </summary>
    private const string Tune = """
        E6 . C6 . G#5 . | C6 D6 E6 . . . | F#6 . D6 . A#5 . | D6 E6 F#6 . . .
        G#6 . E6 . C6 . | G6 . Eb6 . B5 . | F#6 . D6 . A#5 . | F6 . Db6 . A5 .
        C6 E6 G#5 E6 C6 G#5 | D6 F#6 A#5 F#6 D6 A#5 | E6 G#6 C6 G#6 E6 C6 | F#6 A#6 D6 A#6 F#6 D6
        G6! Eb6 B5 G6 Eb6 B5 | F6! Db6 A5 F6 Db6 A5 | Eb6! B5 G5 Eb6 B5 G5 | Db6! A5 F5 . . .
        """;

    public static Song Write()
    {
        var band = new Band(Chords, tempo: 132, bars: 16, beats: 3);
        band.Follow(Part.Bass, Instruments.Tuba, "C2", "1! - .");
        band.Follow(Part.Chords, Instruments.Choir, "G#3", "x");
        band.Follow(Part.Colour, Instruments.Theremin, "C5", "5 | 3", from: 4);
        band.Play(Part.Tune, Instruments.MusicBox, Tune);
        band.Drum(Drums.Rim, 0.3f, "XxX | xXx", side: 0.4f);
        band.Drum(Drums.Typewriter, 0.25f, "xoxoxoxoxoxo", side: -0.4f, from: 8);
        return band.Finish(room: 3);
    }
}

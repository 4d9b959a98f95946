/*
 * Plays a round of sixteen bars twice through Band, with an organ from the ninth bar and a reed
 * below the brass in the second round.
 */
namespace CornerOffice.Sounds;

/// <summary>A fast ska with brass. D major, 168 beats a minute.</summary>
internal static class DeadlineSong
{
    private const string Chords = "D F#7 Bm D7 G Gm D A7 G A F#m Bm Em E7 A A7";

    private const string Tune = """
        F#5! . A5 . F#5 E5 D5 . | C#5 . E5 . A#4 - . . | B4 . D5 . F#5 . B5 . | A5 - F#5 - C5 - . .
        B4! . D5 . G5 - F#5 G5 | Bb5 - G5 - D5 - . . | A5! . F#5 . D5 . F#5 . | E5 - - - . . . .
        . G5 . G5 B5! - G5 . | . A5 . A5 C#6! - A5 . | A5 . F#5 . C#5 . E5 . | D5 - - - B4 - . .
        G5! . E5 . B4 . E5 . | G#5! . E5 . D5 . B4 . | C#5 E5 A5 . C#5 E5 A5 . | G5! . E5 . C#5 . A4 .
        """;

    public static Song Write()
    {
        var band = new Band(Chords, tempo: 168, bars: 32);
        // One note to a beat outlines the chord: D gives D3, F#3, A3 and F#3, because its root
        // must lie at or above E2.
        band.Follow(Part.Bass, Instruments.Bass, "E2", "1! 3 5 3 | 1! 5 8 5");
        band.Follow(Part.Chords, Instruments.Guitar, "A3", ". . x! . . . x! . . . x! . . . x! .");
        // Steps 1, 3, 5 and 7 of eight fall halfway between the beats, exactly with the guitar's
        // steps 2, 6, 10 and 14 of sixteen. The organ's steps are twice as long.
        band.Follow(Part.Colour, Instruments.Organ, "E4", ". x . x . x . x", from: 8);
        band.Play(Part.Tune, Instruments.Brass, Tune);
        band.Play(Part.SecondTune, Instruments.Reed, Tune, from: 16, octave: -1);
        band.Drum(Drums.Kick, 0.5f, "X...X...");
        band.Drum(Drums.Snare, 0.36f, "..X...X. | ..X...X. | ..X...X. | ..X.xxXx");
        band.Drum(Drums.Hat, 0.2f, "oXoXoXoX", side: 0.3f);
        band.Drum(Drums.DeskBell, 0.1f, "X | . | . | . | . | . | . | .", side: -0.3f);
        return band.Finish(room: 0.8f);
    }
}

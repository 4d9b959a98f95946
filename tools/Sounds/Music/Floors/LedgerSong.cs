/*
 * Sets a tango for a Band of 32 bars from 16 chords and 16 bars of tune. Bass and reed repeat
 * short patterns over the chords; the strings have the tune, and the harpsichord takes it up from
 * halfway. Finish closes the band and returns the Song.
 */
namespace CornerOffice.Sounds;

/// <summary>A tango. C sharp minor, 116 beats a minute.</summary>
internal static class LedgerSong
{
    private const string Chords = "C#m G#7 G#7 C#m C#7 F#m D#7 G#7 F#m C#m G#7 C#m A F#m G#7 G#7";

    /// <summary>
    /// C5 over G#7 is really B sharp, the third of that chord. Note.KeyOf gives B#4 and C5 the same
    /// key, 72.
    /// </summary>
    private const string Tune = """
        G#4! . C#5 . E5 D#5 C#5 . | C5! - - D#5 G#4 . . . | F#5! . D#5 . C5 C#5 D#5 . | E5! - - C#5 G#4 . . .
        G#5! . F5 . C#5 D#5 F5 . | F#5! - - A5 C#5 . . . | G5! . D#5 . A#4 . C#5 . | C5! . . . G#4! . . .
        A5 - - - - G#5 F#5 A5 | G#5 - - - - F#5 E5 G#5 | F#5 - - - - E5 D#5 F#5 | E5 - C#5 - G#4 - . .
        C#5! . E5 . A5 G#5 A5 . | F#5! . A5 . C#6 - A5 . | G#5! F#5 D#5 C5 D#5 F#5 D#5 C5 | G#4! . . . G#5! . . .
        """;

    public static Song Write()
    {
        var band = new Band(Chords, tempo: 116, bars: 32);
        band.Follow(Part.Bass, Instruments.Bass, "E2", "1! - . 5 8 . 5 .");
        band.Follow(Part.Chords, Instruments.Reed, "G#3", "x! . x . x . x x!");
        band.Play(Part.Tune, Instruments.Strings, Tune);
        band.Play(Part.SecondTune, Instruments.Harpsichord, Tune, from: 16);
        band.Drum(Drums.SoftKick, 0.4f, "X..xX.X.");
        band.Drum(Drums.Typewriter, 0.4f, "X...X...X...XxXx", side: 0.35f);
        band.Drum(Drums.DeskBell, 0.14f, ". | . | . | ..X.", side: -0.35f);
        return band.Finish(room: 1.1f);
    }
}

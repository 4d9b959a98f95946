/*
 * Plays a round of sixteen bars twice through Band, and adds brass, a high flute and a tom in the
 * second.
 */
namespace CornerOffice.Sounds;

/// <summary>Music with a walking bass and a soft trumpet. F sharp minor, 126 beats a minute.</summary>
internal static class HeistSong
{
    private const string Chords = "F#m F#m D7 C#7 F#m F#m G#7 C#7 Bm Bm F#m F#m D7 C#7 F#m C#7";

    private const string Tune = """
        . . F#4 A4 C#5! . C5 C#5 | . . . . A4 G#4 F#4 . | . . F#4 A4 C5! - A4 . | G#4 - F4 - . . . .
        . . F#4 A4 C#5! . E5 F#5 | . . . . E5 C#5 A4 . | C5 - D#5 - F#5! - . . | F5 . C#5 . B4 . G#4 .
        D5! - - B4 . . F#5 . | F5 F#5 D5 B4 . . . . | C#5! - - A4 . . F#5 . | C5 C#5 A4 F#4 . . . .
        A4 . C5 . D5! - F#5 . | G#5! - F5 - C#5 - B4 . | A4 . F#4! . . . . . | . . . . G#4 . C#4 .
        """;

    public static Song Write()
    {
        var band = new Band(Chords, tempo: 126, bars: 32, swing: 0.66f);
        // The two bars of the pattern alternate. Over F#m the first walks F#2, A2, C#3, A2, and
        // the second F#2, C#3, F#3, C#3.
        band.Follow(Part.Bass, Instruments.Bass, "D2", "1! 3 5 3 | 1! 5 8 5");
        band.Follow(Part.Chords, Instruments.Vibraphone, "A3", "x . . x . . . . | . . . . . x . .");
        // Patterns count from the start of the song, not from the entry. As 16 is a multiple of
        // four, the brass rests for three bars and first plays in bar 19, after beats three and
        // four.
        band.Follow(Part.Colour, Instruments.Brass, "C#4", ". | . | . | . . . . . x! . x!", from: 16);
        band.Play(Part.Tune, Instruments.MutedTrumpet, Tune);
        band.Play(Part.SecondTune, Instruments.Flute, Tune, from: 16, octave: 1);
        band.Drum(Drums.Ride, 0.3f, "x.Xox.Xo", side: 0.3f);
        band.Drum(Drums.Snap, 0.4f, ".X.X", side: -0.3f);
        band.Drum(Drums.SoftKick, 0.25f, "X....x..");
        band.Drum(Drums.HighTom, 0.16f, ".......x | ...x.xx.", side: -0.2f, from: 16);
        return band.Finish(room: 1.6f);
    }
}

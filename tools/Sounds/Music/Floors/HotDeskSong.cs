/*
 * Builds a funk song by handing a chord list, step patterns and a written tune to a Band. Bass,
 * clavinet and organ take patterns that follow the chords, while trumpet and brass take the tune
 * note by note. Write creates the band first, adds the parts and drums to it, and ends with
 * Finish, which returns the Song.
 */
namespace CornerOffice.Sounds;

/// <summary>Funk music. E dorian, 106 beats a minute.</summary>
internal static class HotDeskSong
{
    private const string Chords = "Em7 Em7 A7 A7 Em7 Em7 A7 B7 Gmaj7 F#m7 Em7 A7 Gmaj7 F#m7 C7 B7";

    private const string Tune = """
        . . E5 G5 . E5 D5 B4 | D5 E5! . . . . . . | . . C#5 E5 . G5 F#5 E5 | C#5 A4! . . . . B4 D5
        E5 . E5 G5 . A5 B5 . | A5 G5 E5! . . D5 E5 . | . G5 . E5 . C#5 . A4 | B4! . D#5 . F#5 . A5 .
        B5! - - A5 - - F#5 G5 | A5 - - F#5 - - C#5 E5 | G5! - - E5 - - B4 D5 | C#5 - - - . . E5 F#5
        B5! - - D6 - - B5 G5 | A5 - - C#6 - - A5 E5 | G5! . G5 . Bb5 - G5 E5 | F#5! . . D#5 B4 . . .
        """;

    public static Song Write()
    {
        var band = new Band(Chords, tempo: 106, bars: 32, swing: 0.53f);
        band.Follow(Part.Bass, Instruments.Bass, "E2", "1! . . 1 . . 8 . . 7 . 5 . . 7 8 | 1! . . 1 . . 5 . . 1 . . 3 . 5 .");
        band.Follow(Part.Chords, Instruments.Clavinet, "G3", ". . x . x! . . x . x . . x! . x .");
        band.Follow(Part.Colour, Instruments.Organ, "D4", "x - - - - - . .", from: 16);
        band.Play(Part.Tune, Instruments.MutedTrumpet, Tune);
        // The brass gets the same 16 bars as the trumpet, but from halfway through the 32. The
        // organ and the cowbell join there too.
        band.Play(Part.SecondTune, Instruments.Brass, Tune, from: 16);
        band.Drum(Drums.Kick, 0.55f, "X..x..X...X....x");
        band.Drum(Drums.Snare, 0.4f, "....X..o.o..X..o");
        band.Drum(Drums.Typewriter, 0.2f, "XoxoXoxoXoxoXoxo", side: 0.35f);
        band.Drum(Drums.Cowbell, 0.14f, "X...X...X...X.x.", side: -0.35f, from: 16);
        return band.Finish(room: 0.9f);
    }
}

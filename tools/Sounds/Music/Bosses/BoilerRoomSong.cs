/*
 * Plays a round of sixteen bars twice through Band, and thickens the second one with the tune on a
 * fuzz guitar an octave lower.
 */
namespace CornerOffice.Sounds;

/// <summary>Music for several boss rooms, and for the floor Book Club in the cellar: a shuffle. A minor, 140 beats a minute.</summary>
internal static class BoilerRoomSong
{
    private const string Chords = "A5 A5 C5 D5 A5 A5 G5 E5 D5 D5 F5 G5 A5 C5 F5 E5";

    /// <summary>
    /// A line end divides bars just as | does. A | at the end of a line would therefore add an
    /// empty bar and shift the bars after it.
    /// </summary>
    private const string Tune = """
        . . A4 C5 E5! - D5 C5 | A4 - - - . . . . | . . C5 E5 G5! - E5 C5 | D5 - - - A4 - . .
        . . A4 C5 E5! - G5 A5 | A5 - G5 E5 Eb5 D5 C5 A4 | G4 - D5 - G5 - D5 - | E5! - - - B4 - . .
        A5! - - F5 D5 - F5 A5 | D6 - C6 A5 - - . . | C6! - - A5 F5 - A5 C6 | D6 - B5 G5 - - . .
        A5! - E5 - A5 G5 E5 D5 | C5 - E5 - G5 - . . | F5! F5 F5 . C5 C5 C5 . | E5! . E5! . B4 D5 E5 .
        """;

    public static Song Write()
    {
        var band = new Band(Chords, tempo: 140, bars: 32, swing: 0.66f);
        band.Follow(Part.Bass, Instruments.Bass, "C2", "1! 1 1 1 5! 1 8 5");
        // The whole chord is folded into the octave above E2: A5 becomes E2+A2, with its fifth
        // below the root, but E5 becomes E2+B2.
        band.Follow(Part.Chords, Instruments.FuzzGuitar, "E2", "x! - . x x! . x . | x! - . x . x x! -");
        band.Play(Part.Tune, Instruments.Organ, Tune);
        band.Play(Part.SecondTune, Instruments.FuzzGuitar, Tune, from: 16, octave: -1);
        band.Drum(Drums.Kick, 0.6f, "X..xX..x");
        band.Drum(Drums.Snare, 0.46f, "..X...X. | ..X...X. | ..X...X. | ..X.xxXx");
        band.Drum(Drums.Ride, 0.25f, "XxXxXxXx", side: 0.3f);
        band.Drum(Drums.Crash, 0.2f, "X | . | . | .", side: -0.3f);
        return band.Finish(room: 1.5f);
    }
}

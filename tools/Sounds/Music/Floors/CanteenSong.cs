/*
 * Plays a round of sixteen bars three times through Band, with the tune on a reed, then a flute,
 * then the reed again over held strings.
 */
namespace CornerOffice.Sounds;

/// <summary>A waltz for accordion and cutlery. F major, 180 beats a minute.</summary>
internal static class CanteenSong
{
    private const string Chords = "F F C7 C7 C7 C7 F F F7 F7 Bb Bbm F D7 G7 C7";

    private const string Tune = """
        A4 C5 F5 - A5 - | G5 F5 E5 F5 C5 - | Bb4 C5 E5 - G5 - | Bb5 - - - . .
        G5 A5 Bb5 - G5 - | E5 F5 G5 - E5 - | F5 E5 F5 G5 A5 - | C5 - - - . .
        A5 Bb5 C6 - A5 - | Eb5 - F5 - A5 - | Bb5 A5 Bb5 C6 D6 - | Db6 - Bb5 - F5 -
        C6! - A5 - F5 - | F#5 - A5 - D5 - | B4 D5 G5 - F5 - | E5 - C5 - Bb4 -
        """;

    public static Song Write()
    {
        var band = new Band(Chords, tempo: 180, bars: 48, beats: 3);
        // The bass takes beat one and the guitar beats two and three. Over F the bass plays F2 in
        // one bar and C2, the fifth below, in the next.
        band.Follow(Part.Bass, Instruments.Tuba, "E2", "1! . . | 5, . .");
        band.Follow(Part.Chords, Instruments.Guitar, "A3", ". . x! . x .");
        band.Follow(Part.Colour, Instruments.Strings, "C4", "x", from: 32);
        band.Play(Part.Tune, Instruments.Reed, Tune, until: 16);
        // until is exclusive: the flute ends with bar 31, and the reed returns at bar 32.
        band.Play(Part.SecondTune, Instruments.Flute, Tune, from: 16, until: 32);
        band.Play(Part.Tune, Instruments.Reed, Tune, from: 32);
        band.Drum(Drums.SoftKick, 0.4f, "X..");
        band.Drum(Drums.Spoon, 0.3f, "..X.x. | ..XxX.", side: 0.35f);
        return band.Finish(room: 1.2f);
    }
}

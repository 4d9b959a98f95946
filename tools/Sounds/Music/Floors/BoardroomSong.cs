/*
 * Plays a round of sixteen bars twice through Band, adding string chords halfway through the first
 * and a flute and spoons in the second.
 */
namespace CornerOffice.Sounds;

/// <summary>Music with a harpsichord. G minor, 108 beats a minute.</summary>
internal static class BoardroomSong
{
    private const string Chords = "Gm D Gm F Bb Cm A7 D Gm Cm F Bb Eb Cm D7 D";

    private const string Tune = """
        G5! D5 Bb4 D5 G5 A5 Bb5 G5 | A5 F#5 D5 F#5 A5 - D5 . | Bb5! G5 D5 G5 Bb5 C6 D6 Bb5 | C6 A5 F5 A5 C6 - F5 .
        D6! C6 Bb5 A5 Bb5 F5 D5 F5 | Eb5 G5 C6 G5 Eb5 D5 C5 Eb5 | C#5 E5 A5 G5 E5 D5 C#5 E5 | D5! - F#5 - A5 - . .
        D5 G5 Bb5! - Bb5 A5 G5 D5 | Eb5 G5 C6! - C6 Bb5 G5 Eb5 | C5 F5 A5! - A5 G5 F5 C5 | D5 F5 Bb5! - Bb5 A5 F5 D5
        Bb4 Eb5 G5! - G5 F5 Eb5 Bb4 | C5 Eb5 G5 Eb5 C6 Bb5 G5 Eb5 | D5 F#5 A5 C6 A5 G5 F#5 A5 | D5! - A4 - F#4 - A4 .
        """;

    public static Song Write()
    {
        var band = new Band(Chords, tempo: 108, bars: 32);
        // Each chord is walked down from its octave: Gm gives G2, then G3, D3 and Bb2.
        band.Follow(Part.Bass, Instruments.Strings, "F2", "1! . 8 . 5 . 3 .");
        // Sevenths keep all four notes within the octave above Bb3, so A7 becomes C#4+E4+G4+A4,
        // while Gm has only Bb3+D4+G4.
        band.Follow(Part.Chords, Instruments.Strings, "Bb3", "x! . x . x . x .", from: 8);
        band.Play(Part.Tune, Instruments.Harpsichord, Tune);
        band.Play(Part.SecondTune, Instruments.Flute, Tune, from: 16);
        band.Drum(Drums.LowTom, 0.4f, "X....... | X.....xx");
        band.Drum(Drums.Spoon, 0.16f, "..x...x.", side: 0.35f, from: 16);
        return band.Finish(room: 2);
    }
}

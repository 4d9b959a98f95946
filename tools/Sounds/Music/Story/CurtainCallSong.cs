/*
 * Builds the credits music by giving a Band a chord line and a tune, both kept as text, and
 * returning what Finish makes of them. The 48 bars are three times the 16 chords and the 16 bars
 * of the tune. Bars 16 and 32 mark the changes of colour, so move them together with the length.
 */
namespace CornerOffice.Sounds;

/// <summary>A rag for the credits. E flat major, 184 beats a minute.</summary>
internal static class CurtainCallSong
{
    private const string Chords = "Eb G7 C7 C7 F7 Bb7 Eb Bb7 Eb Eb7 Ab Adim Eb C7 F7 Bb7";

    /// <summary>
    /// The notes lean on the chords bar for bar: the twelfth has Gb5, A5 and C6 over Adim.
    /// </summary>
    private const string Tune = """
        G5 Bb5 . G5 Eb5 F5 G5 . | B4 D5 . G5 F5 - D5 . | E5 G5 . C6 Bb5 - G5 E5 | C5! - - - . . . .
        A4 C5 . F5 Eb5 - C5 . | D5 F5 . Bb5 Ab5 - F5 D5 | Eb5! . G5 . Bb4 . G4 . | F4 . Ab4 . Bb4 C5 D5 F5
        G5 Bb5 . G5 Eb5 F5 G5 . | Db6 - Bb5 G5 . Eb5 G5 . | C6! - Ab5 Eb5 . C5 Eb5 . | Gb5 A5 . C6 A5 - Gb5 .
        G5! - Bb5 - Eb6 - Bb5 - | C6 Bb5 . G5 E5 - C5 . | F5 A5 . C6 A5 - F5 . | Bb5! . F5 . Bb4! . . .
        """;

    public static Song Write()
    {
        var band = new Band(Chords, tempo: 184, bars: 48, swing: 0.58f);
        band.Follow(Part.Bass, Instruments.Tuba, "Eb2", "1! . 5, .");
        band.Follow(Part.Chords, Instruments.Harpsichord, "G3", ". . x! . . . x! .");
        band.Play(Part.Tune, Instruments.Marimba, Tune);
        band.Play(Part.SecondTune, Instruments.MutedTrumpet, Tune, from: 16, until: 32);
        band.Play(Part.SecondTune, Instruments.Brass, Tune, from: 32);
        band.Drum(Drums.SoftKick, 0.45f, "X.X.");
        band.Drum(Drums.Rim, 0.3f, "..X..xX.", side: 0.3f);
        band.Drum(Drums.Clap, 0.3f, ".X.X", from: 32);
        return band.Finish(room: 1.2f);
    }
}

/*
 * Makes a dance song from a 16-bar tune that the music box plays and the theremin takes over as a
 * second part from halfway. Bass and guitar break the chords into single notes, and strings and
 * paper enter from 8. The Band collects it all until Finish returns the Song.
 */
namespace CornerOffice.Sounds;

/// <summary>A dance tune for a music box and a theremin, in A major. 120 beats a minute.</summary>
internal static class SynergySong
{
    private const string Chords = "A B A B F#m E Dmaj7 E C#m Dmaj7 A B C#m Dmaj7 F#m E";

    private const string Tune = """
        E5 - - A5 - - C#6 - | B5 - - F#5 - - D#5 - | E5 - - A5 - - C#6 E6 | D#6 - B5 - - - . .
        C#6 - - A5 - - F#5 - | G#5 - - B5 - - E5 - | F#5 - A5 - C#6 - A5 - | B5 - - - - - . .
        . G#5 G#5 G#5 E5 - C#5 - | . A5 A5 A5 F#5 - D5 - | . C#6 C#6 C#6 A5 - E5 - | F#5 - B5 - D#6 - . .
        E6! - - C#6 - - G#5 - | A5 - - C#6 - - F#5 - | A5 - F#5 - C#6 - A5 - | G#5 - B5 - E5 - . .
        """;

    public static Song Write()
    {
        var band = new Band(Chords, tempo: 120, bars: 32);
        // The accents fall on marks 1, 4 and 7, so the eight marks group as 3 + 3 + 2, like the
        // opening notes of the tune.
        band.Follow(Part.Bass, Instruments.Bass, "D2", "1! 1 1 1! 1 1 1! 5");
        band.Follow(Part.Chords, Instruments.Guitar, "A3", "1! 5 8 3! 5 8 5! 8 1! 5 8 3! 5 8 5! 3");
        band.Follow(Part.Colour, Instruments.Strings, "E4", "x", from: 8);
        band.Play(Part.Tune, Instruments.MusicBox, Tune);
        band.Play(Part.SecondTune, Instruments.Theremin, Tune, from: 16);
        band.Drum(Drums.Kick, 0.5f, "XXXX");
        band.Drum(Drums.Clap, 0.42f, "..X...X. | ..X...Xx");
        band.Drum(Drums.Paper, 0.3f, "XoxoXoxoXoxoXoxo", side: 0.35f, from: 8);
        return band.Finish(room: 1.8f);
    }
}

/*
 * Composes a song for square waves out of one 16-bar tune and 16 chords, in a Band of 32 bars. The
 * parts come in by stages: pad and open hat from 8, theremin and clap from 16. Finish turns the
 * filled band into the returned Song.
 */
namespace CornerOffice.Sounds;

/// <summary>Music with square waves, as from early computers. E phrygian, 132 beats a minute.</summary>
internal static class MachineRoomSong
{
    private const string Chords = "Em Em F Em Em G F F Am Am F G Am C F F";

    private const string Tune = """
        B4 - - - E5 - . . | G5 F5 E5 . B4 . . . | C5 - - - F5 - . . | E5 - - - . . . .
        B4 - - - E5 - G5 - | B5 - G5 - D5 - . . | A5 - F5 - C5 - A4 - | C5 . C5 . F5 . . .
        E5! - A5 - C6 - B5 A5 | E5 - - - . . C5 E5 | F5! - A5 - C6 - A5 F5 | D5 - G5 - B5 - . .
        C6! - A5 - E5 - A5 - | G5 - E5 - C5 - E5 G5 | A5! . A5 . F5 . F5 . | C5 . C5 . F5 E5 F5 .
        """;

    public static Song Write()
    {
        var band = new Band(Chords, tempo: 132, bars: 32);
        band.Follow(Part.Bass, Instruments.SawBass, "C2", ". 1! . 1 . 1! . 8");
        // Digits pick single chord tones where other songs strike whole chords with x. Chip cuts
        // its notes to 70% of their length, which keeps these quick steps apart.
        band.Follow(Part.Chords, Instruments.Chip, "C4", "1! . 5 8 . 5 3! . 8 5 . 1 5! . 3 .");
        band.Follow(Part.Colour, Instruments.Pad, "G3", "x", from: 8);
        band.Play(Part.Tune, Instruments.Chip, Tune);
        band.Play(Part.SecondTune, Instruments.Theremin, Tune, from: 16);
        band.Drum(Drums.Kick, 0.55f, "XXXX");
        band.Drum(Drums.Typewriter, 0.25f, "x.xxx.x.xx.xx.xx", side: -0.4f);
        band.Drum(Drums.OpenHat, 0.13f, ".X.X.X.X", side: 0.3f, from: 8);
        band.Drum(Drums.Clap, 0.3f, ".X.X", from: 16);
        return band.Finish(room: 1.5f);
    }
}

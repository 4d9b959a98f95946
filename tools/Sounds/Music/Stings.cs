namespace CornerOffice.Sounds;

/// <summary>
/// Short pieces that are played when the music changes to that of the offices or of a fight: one bar, and silence in which it rings out.
/// </summary>
internal static class Stings
{
    public static Song Office()
    {
        var song = new Song(25600, 2);
        song.Write("all", Instruments.Vibraphone, 0.3f, 0.1f, 0, 0.5f, "C5 Eb5 F#5 G5! - - - -");
        song.Write("all", Instruments.Pizzicato, 0.4f, -0.2f, 0, 0.5f, "C3 . F#3 G3 . . . .");
        song.Beat("all", Drums.Stapler, 0.3f, 0, 0, 0.5f, "...X....");
        song.Beat("all", Drums.DeskBell, 0.2f, 0.3f, 0, 0.5f, "...X....");
        song["all"].Room(1, 0.2f);
        return song;
    }

    public static Song Fight()
    {
        var song = new Song(20000, 3);
        song.Write("all", Instruments.Brass, 0.25f, 0, 0, 0.5f, "D3+A3+D4 . . D3+A3+D4 Eb3+Bb3+Eb4! - - -");
        song.Write("all", Instruments.SawBass, 0.4f, 0, 0, 0.5f, "D2 . . D2 Eb2 - - -");
        song.Beat("all", Drums.LowTom, 0.5f, 0, 0, 0.25f, "X.....XxX.......");
        song.Beat("all", Drums.Crash, 0.25f, -0.2f, 0, 0.5f, "....X...");
        song["all"].Room(1.4f, 0.25f);
        return song;
    }
}

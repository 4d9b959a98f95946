/*
 * Builds each percussion sound as a new Take, made of layers that are chained one after another.
 * The methods share no state, and they all take a seed and return a Take, so a song can hand the
 * method itself to Band.Drum or Song.Beat. Where Drive or Room is used, it ends the chain and so
 * acts on the layers together.
 */
namespace CornerOffice.Sounds;

/// <summary>Drums, and office equipment that is used like drums.</summary>
internal static class Drums
{
    public static Take Kick(int seed) => new Take(0.7f, seed).Thump(0, 190, 50, 0.022f, 0.085f, 1)
        .Noise(0, 1500, 7000, 0.003f, 0.3f, 0.0003f).Drive(1.5f);
    /// <summary>
    /// Unlike Kick, it has no noise layer and no Drive, which keeps it mild enough for the quiet
    /// songs.
    /// </summary>
    public static Take SoftKick(int seed) => new Take(0.6f, seed).Thump(0, 110, 55, 0.02f, 0.07f, 1, 0.003f);
    public static Take Snare(int seed) => new Take(0.6f, seed).Thump(0, 240, 180, 0.01f, 0.05f, 0.7f)
        .Noise(0, 900, 11000, 0.065f, 1.1f, 0.0005f).Drive(1.6f);
    public static Take Rim(int seed) => new Take(0.2f, seed).Tone(0, 1700, 0.008f, 0.8f).Tone(0, 820, 0.012f, 0.5f);
    public static Take Hat(int seed) => new Take(0.2f, seed).Noise(0, 7000, 16000, 0.018f, 0.8f, 0.0004f);
    public static Take OpenHat(int seed) => new Take(0.8f, seed).Noise(0, 6500, 16000, 0.08f, 0.7f, 0.0005f);
    public static Take Ride(int seed) => new Take(0.8f, seed).Ring(0, 3200, Material.Sheet, 0.09f, 0.12f)
        .Noise(0, 6000, 14000, 0.05f, 0.35f, 0.0005f);
    public static Take Crash(int seed) => new Take(3, seed).Noise(0, 3500, 16000, 0.35f, 0.8f);
    public static Take HighTom(int seed) => new Take(1, seed).Thump(0, 210, 125, 0.05f, 0.11f, 1).Noise(0, 400, 3000, 0.01f, 0.4f, 0.0005f);
    public static Take LowTom(int seed) => new Take(1.2f, seed).Thump(0, 150, 72, 0.05f, 0.14f, 1)
        .Noise(0, 400, 3000, 0.01f, 0.4f, 0.0005f);
    /// <summary>
    /// The Room here belongs to the stroke itself. Reverberation that a song gives to the whole
    /// stem comes on top of it.
    /// </summary>
    public static Take Snap(int seed) => new Take(0.4f, seed).Noise(0, 1500, 4200, 0.01f, 1, 0.0005f)
        .Ring(0, 1900, Material.Wood, 0.01f, 0.4f).Room(0.4f, 0.2f);
    public static Take Typewriter(int seed) => new Take(0.15f, seed).Ring(0, 1900, Material.Metal, 0.006f, 0.5f)
        .Noise(0, 1800, 8000, 0.004f, 0.9f, 0.0003f);
    public static Take Stapler(int seed) => new Take(0.3f, seed).Ring(0, 1250, Material.Metal, 0.025f, 0.5f)
        .Noise(0, 900, 9000, 0.02f, 1.1f, 0.0003f).Thump(0, 230, 150, 0.01f, 0.03f, 0.8f).Drive(1.4f);
    public static Take Paper(int seed) => new Take(0.2f, seed).Noise(0, 4000, 12000, 0.02f, 0.6f, 0.012f);
    /// <summary>
    /// Three bursts of noise start at 0, 0.011 and 0.022, and the last is the longest, so the clap
    /// sounds like several hands.
    /// </summary>
    public static Take Clap(int seed) => new Take(0.4f, seed).Noise(0, 900, 5000, 0.006f, 0.8f, 0.0005f)
        .Noise(0.011f, 900, 5000, 0.006f, 0.8f, 0.0005f).Noise(0.022f, 900, 6000, 0.04f, 1, 0.0005f);
    public static Take Cowbell(int seed) => new Take(0.5f, seed).Tone(0, 560, 0.05f, 0.7f).Tone(0, 845, 0.06f, 0.6f).Drive(2);
    public static Take Spoon(int seed) => new Take(0.4f, seed).Ring(0, 2600, Material.Metal, 0.03f, 0.6f);
    /// <summary>
    /// 2093 Hz is the note C7, three octaves above middle C. The pitch is fixed and doesn't follow
    /// a song's chords.
    /// </summary>
    public static Take DeskBell(int seed) => new Take(2.5f, seed).Ring(0, 2093, Material.Bell, 0.5f, 0.6f, 0.001f);
}

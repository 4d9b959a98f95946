namespace CornerOffice.Sounds;

/// <summary>
/// The role of an instrument in a <see cref="Band"/>: the name of its stem in the song, its loudness in LUFS, its side from -1 (left) to
/// 1 (right), and the strength of its reverberation.
/// </summary>
internal sealed record Part(string Stem, float Loudness, float Side, float Room)
{
    public static readonly Part Tune = new("tune", Loudness: -20, Side: 0.15f, Room: 0.22f);
    public static readonly Part SecondTune = new("second tune", Loudness: -23, Side: -0.25f, Room: 0.28f);
    public static readonly Part Chords = new("chords", Loudness: -24, Side: -0.2f, Room: 0.18f);
    public static readonly Part Colour = new("colour", Loudness: -28, Side: 0.3f, Room: 0.3f);
    public static readonly Part Bass = new("bass", Loudness: -23, Side: 0, Room: 0);
    public static readonly Part Drums = new("drums", Loudness: -23, Side: 0, Room: 0.06f);
}

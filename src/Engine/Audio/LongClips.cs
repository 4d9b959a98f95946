namespace CornerOffice.Engine;

/// <summary>Music is decoded whole, so only the pieces that were asked for last stay in memory.</summary>
internal static class LongClips
{
    public const int MostKept = 8;

    private const float LongSeconds = 15;

    // From the one used longest ago. Clips outlive a run, and so does this.
    private static readonly List<AudioClip> _kept = [];

    public static void NoteUse(AudioClip clip)
    {
        if (clip.Length < LongSeconds) return;
        _kept.Remove(clip);
        _kept.Add(clip);
        for (var i = 0; i < _kept.Count - 1 && _kept.Count > MostKept; i++)
            if (!Voices.IsPlaying(_kept[i]) && _kept[i].TryUnload()) _kept.RemoveAt(i--);
    }
}

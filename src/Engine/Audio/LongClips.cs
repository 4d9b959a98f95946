namespace CornerOffice.Engine;

/// <summary>
/// Limits how many pieces of music are in memory. Music is decoded completely, so only the most recently used pieces are kept.
/// </summary>
internal static class LongClips
{
    public const int MaxKept = 8;

    private const float LongSeconds = 15;

    // The long clips in memory, the least recently used first. The list isn't [PerRun], because the clips themselves stay in memory, too.
    private static readonly List<AudioClip> _kept = [];

    public static void NoteUse(AudioClip clip)
    {
        if (clip.Length < LongSeconds) return;
        _kept.Remove(clip);
        _kept.Add(clip);
        for (var i = 0; i < _kept.Count - 1 && _kept.Count > MaxKept; i++)
            if (!Voices.IsPlaying(_kept[i]) && _kept[i].TryUnload()) _kept.RemoveAt(i--);
    }
}

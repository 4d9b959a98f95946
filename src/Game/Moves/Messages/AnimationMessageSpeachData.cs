namespace CornerOffice.Moves;

/// <summary>
/// Phrases that are said one after another. All characters that use them share <see cref="TalkCount"/>, so that a crowd does not repeat
/// itself.
/// </summary>
public sealed class AnimationMessageSpeachData : DataAsset
{
    [TextKey] public string[] phrasesKey = [];

    /// <summary>
    /// The movement state that a character plays when it is to say a phrase. It is played even if the character stays silent because of
    /// <see cref="IsResting"/>.
    /// </summary>
    public CharacterMovementState? playMovementState;

    /// <summary>Seconds in which nobody repeats the last phrase.</summary>
    public float restSeconds;

    [PerRun] private int _talkCount;
    [PerRun] private float _restsUntil;

    /// <summary>The number of phrases that were said.</summary>
    public int TalkCount => _talkCount;

    /// <summary>Whether all phrases were said, and it is too soon to repeat the last one.</summary>
    public bool IsResting => _talkCount >= phrasesKey.Length && Time.Now < _restsUntil;

    /// <summary>Returns the key of the next phrase, or null when there is nothing to say. At the end, the last one is repeated.</summary>
    public string? GetNextPhrase()
    {
        if (phrasesKey.Length == 0) return null;
        _restsUntil = Time.Now + restSeconds;
        return phrasesKey[Math.Min(_talkCount++, phrasesKey.Length - 1)];
    }
}

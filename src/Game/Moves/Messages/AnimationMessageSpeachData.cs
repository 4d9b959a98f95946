namespace CornerOffice.Moves;

/// <summary>What is said in turn. All who speak from it share the turn, so that a crowd does not say the same.</summary>
public sealed class AnimationMessageSpeachData : DataAsset
{
    [TextKey] public string[] phrasesKey = [];

    /// <summary>Played while talking.</summary>
    public CharacterMovementState? playMovementState;

    [PerRun] private int _talkCount;

    /// <summary>How many phrases were taken.</summary>
    public int TalkCount => _talkCount;

    /// <summary>The key of the next phrase, in the end always that of the last; null when there is nothing to say.</summary>
    public string? GetNextPhrase() => phrasesKey.Length == 0 ? null : phrasesKey[Math.Min(_talkCount++, phrasesKey.Length - 1)];
}

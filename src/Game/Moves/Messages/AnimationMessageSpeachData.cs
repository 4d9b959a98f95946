namespace CornerOffice.Moves;

/// <summary>What is said in turn. All who speak from it share the turn, so that a crowd does not say the same.</summary>
public sealed class AnimationMessageSpeachData : DataAsset
{
    [TextKey] public string[] phrasesKey = [];

    /// <summary>Played while talking.</summary>
    public CharacterMovementState? playMovementState;

    /// <summary>For so long nobody says the last phrase again.</summary>
    public float restSeconds;

    [PerRun] private int _talkCount;
    [PerRun] private float _restsUntil;

    /// <summary>How many phrases were taken.</summary>
    public int TalkCount => _talkCount;

    /// <summary>Everything was said, and just now.</summary>
    public bool IsResting => _talkCount >= phrasesKey.Length && Time.Now < _restsUntil;

    /// <summary>The key of the next phrase, in the end always that of the last; null when there is nothing to say.</summary>
    public string? GetNextPhrase()
    {
        if (phrasesKey.Length == 0) return null;
        _restsUntil = Time.Now + restSeconds;
        return phrasesKey[Math.Min(_talkCount++, phrasesKey.Length - 1)];
    }
}

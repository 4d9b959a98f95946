namespace CornerOffice.Presentation;

/// <summary>
/// Does a press count? Once its player has had time to see what it does, and has paused since the press before. How long both take
/// depends on what is at stake.
/// </summary>
public sealed class SkippedPresses
{
    private const float LongestDeafSeconds = 4;

    private Stake _stake = Stake.Page;
    private float _until;
    private float _listensFrom;
    private float _staysUntil;
    private bool _endsWithMove;
    private float _pressedAt = float.NegativeInfinity;
    private float _pressedInVainAt = float.NegativeInfinity;

    /// <summary>The player presses all kinds of keys, and pauses only when none of them is pressed.</summary>
    private bool _isHammering;

    /// <summary>How much of the pause has passed since a press was skipped, from 0 to 1. At 1 the next press counts.</summary>
    public float PauseProgress { get; private set; } = 1;

    /// <summary>Something was pressed too early, and its player may take what does not answer for broken.</summary>
    public bool HasRefused { get; private set; }

    /// <summary>The next press is too early.</summary>
    public bool IsWaiting => SecondsLeft > 0;

    private float SecondsLeft => MathF.Min(_until, _listensFrom) - Time.RealNow;

    /// <summary>Each press before the screen came up: the pause begins with the last one.</summary>
    public void NotePress() => _pressedAt = Time.RealNow;

    /// <summary>A button or a direction while there was nothing to choose: the player is still fighting, or hammers on.</summary>
    public void NotePressInVain() => _pressedInVainAt = Time.RealNow;

    /// <summary>A page, cards or a question have come up.</summary>
    public void Begin(Stake stake, bool isHammering = false)
    {
        (_stake, _isHammering) = (stake, isHammering);
        _until = MathF.Max(Time.RealNow + stake.SecondsToSee, _pressedAt + stake.SecondsToPause);
        _listensFrom = stake.CanBeUndone ? Time.RealNow + LongestDeafSeconds : float.PositiveInfinity;
        _endsWithMove = stake.IsSeenByMoving && !isHammering && Time.RealNow - _pressedInVainAt >= stake.SecondsToPause;
        (_staysUntil, PauseProgress, HasRefused) = (0, 1, false);
    }

    /// <summary>
    /// Somebody else's choice has put the cursor where it is now: neither a press nor a direction was meant for that place. A player who
    /// was kept waiting before is still not heard for a mere direction.
    /// </summary>
    public void BeginAtNewPlace(Stake stake)
    {
        var wasWaiting = IsWaiting;
        Begin(stake);
        (_staysUntil, _endsWithMove) = (Time.RealNow + stake.SecondsToSee, _endsWithMove && !wasWaiting);
    }

    /// <summary>The press that was just made has only asked. It is shown at once that the next one waits.</summary>
    public void BeginAfterQuestion()
    {
        Begin(Stake.Answer);
        PauseProgress = 0;
    }

    /// <summary>The player has moved the cursor, and so has seen the screen; but not in a fight, or among hammered keys.</summary>
    public void EndWithMove()
    {
        if (_endsWithMove) _until = 0;
    }

    /// <summary>Whether a direction comes too early. The press that was to follow it asks for a pause.</summary>
    public bool SkipsMove()
    {
        if (Time.RealNow >= _staysUntil) return false;
        AwaitPause();
        (PauseProgress, HasRefused) = (0, true);
        return true;
    }

    /// <summary>Each press that comes too early asks for a pause of its own.</summary>
    public bool SkipsPress(bool isPressed)
    {
        if (!IsWaiting)
        {
            (PauseProgress, HasRefused) = (1, false);
            return false;
        }
        if (isPressed || (_isHammering && Input.WasAnythingPressed)) AwaitPause();
        if (isPressed) (PauseProgress, HasRefused, _endsWithMove) = (0, true, false);
        else if (PauseProgress < 1) PauseProgress = Mathf.Clamp01(1 - SecondsLeft / _stake.SecondsToPause);
        return true;
    }

    private void AwaitPause() => _until = MathF.Max(_until, Time.RealNow + _stake.SecondsToPause);
}

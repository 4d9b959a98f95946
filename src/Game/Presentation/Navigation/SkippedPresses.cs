namespace CornerOffice.Presentation;

/// <summary>
/// Decides which of a player's presses count. A press counts if the player has had time to see what it would do, and has let go of the
/// buttons for a moment. Both times depend on what is at stake.
/// </summary>
public sealed class SkippedPresses
{
    private const float MaxRefusalSeconds = 4;

    private Stake _stake = Stake.Page;
    private float _refusesPressesUntil;
    private float _acceptsAnyPressFrom;
    private float _refusesMovesUntil;
    private bool _endsWithMove;
    private float _pressedAt = float.NegativeInfinity;
    private float _pressedInVainAt = float.NegativeInfinity;

    /// <summary>
    /// Whether keys were being pressed at random when the page appeared. If so, the player must let go of all keys for a moment before a
    /// press counts, not only of the buttons that choose.
    /// </summary>
    private bool _isHammering;

    /// <summary>
    /// The progress of the pause in which the player must press nothing, from 0 to 1. It stays at 1 until a press or a direction is
    /// refused, except after <see cref="BeginAfterQuestion"/>.
    /// </summary>
    public float PauseProgress { get; private set; } = 1;

    /// <summary>Whether a press or a direction has been refused during the current waiting time.</summary>
    public bool HasRefused { get; private set; }

    /// <summary>Whether the next press would be refused.</summary>
    public bool IsWaiting => SecondsLeft > 0;

    private float SecondsLeft => MathF.Min(_refusesPressesUntil, _acceptsAnyPressFrom) - Time.RealNow;

    /// <summary>
    /// Must be called for each press, even while there is no page. When a page appears, the time in which the player must press nothing
    /// counts from the last press.
    /// </summary>
    public void NotePress() => _pressedAt = Time.RealNow;

    /// <summary>
    /// Must be called for each button or direction that is pressed while there is nothing to choose. It shows that the player is still
    /// fighting, or presses keys at random.
    /// </summary>
    public void NotePressInVain() => _pressedInVainAt = Time.RealNow;

    /// <summary>Starts the waiting time, because a page, some cards or a question have appeared.</summary>
    public void Begin(Stake stake, bool isHammering = false)
    {
        _stake = stake;
        _isHammering = isHammering;
        _refusesPressesUntil = MathF.Max(Time.RealNow + stake.SecondsToSee, _pressedAt + stake.SecondsToPause);
        _acceptsAnyPressFrom = stake.CanBeUndone ? Time.RealNow + MaxRefusalSeconds : float.PositiveInfinity;
        _endsWithMove = stake.IsSeenByMoving && !isHammering && Time.RealNow - _pressedInVainAt >= stake.SecondsToPause;
        (_refusesMovesUntil, PauseProgress, HasRefused) = (0, 1, false);
    }

    /// <summary>
    /// Starts the waiting time after somebody else's choice has moved the cursor. At first, both presses and directions are refused,
    /// because the player may have meant them for the old place. If the player had to wait before, moving the cursor doesn't end the wait.
    /// </summary>
    public void BeginAtNewPlace(Stake stake)
    {
        var wasWaiting = IsWaiting;
        Begin(stake);
        _refusesMovesUntil = Time.RealNow + stake.SecondsToSee;
        _endsWithMove &= !wasWaiting;
    }

    /// <summary>
    /// Starts the waiting time after a press that only showed a question. The cursor shows at once that the player has to wait.
    /// </summary>
    public void BeginAfterQuestion()
    {
        Begin(Stake.Answer);
        PauseProgress = 0;
    }

    /// <summary>
    /// Ends the waiting time, because a player who moves the cursor has seen the page. Ignored if the stake doesn't allow it
    /// (<see cref="Stake.IsSeenByMoving"/>), after a refused press, or if the player has pressed keys at random.
    /// </summary>
    public void EndWithMove()
    {
        if (_endsWithMove) _refusesPressesUntil = 0;
    }

    /// <summary>Returns whether a direction comes too early. If so, the player has to pause before the next press.</summary>
    public bool SkipsMove()
    {
        if (Time.RealNow >= _refusesMovesUntil) return false;
        AwaitPause();
        (PauseProgress, HasRefused) = (0, true);
        return true;
    }

    /// <summary>
    /// Returns whether a press is refused. After each refused press, the player has to pause again. Must be called in every frame.
    /// </summary>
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

    private void AwaitPause() => _refusesPressesUntil = MathF.Max(_refusesPressesUntil, Time.RealNow + _stake.SecondsToPause);
}

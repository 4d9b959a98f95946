namespace CornerOffice.Presentation;

/// <summary>
/// Ignores a player's presses on a page that has just opened, because they were meant for what was there before. A page listens to the
/// player half a second after the player has let go of what was held when it opened, such as the key to run. If a press was ignored, the
/// player must also have let go of everything for 0.3 seconds. From then on, every press counts, however fast. Each page that opens needs a
/// new guard.
/// </summary>
public sealed class PressGuard
{
    /// <summary>The least number of seconds for which something must be on the screen before it can be chosen.</summary>
    public const float SecondsToSee = 0.5f;

    private const float SecondsWithoutTouch = 0.3f;

    /// <summary>
    /// The number of seconds for which a control counts as held after the page has opened or the player has pressed something. It has a
    /// limit because a pad that was put down may lie on its stick.
    /// </summary>
    private const float SecondsOfHolding = 1;

    private float _secondsLeft = SecondsToSee;

    /// <summary>The time since the last press, or since the page opened.</summary>
    private float _secondsSincePress;

    private bool _isStillHolding = true;
    private bool _hasIgnoredPress;

    /// <summary>Whether the player's presses count.</summary>
    public bool IsListening => _secondsLeft <= 0;

    /// <summary>Must be called in every frame.</summary>
    /// <param name="isPressing">Whether the player has just pressed anything that could choose.</param>
    /// <param name="isTouching">Whether the player holds a control, such as the one to run.</param>
    public void Update(bool isPressing, bool isTouching)
    {
        if (IsListening) return;
        _secondsSincePress = isPressing ? 0 : _secondsSincePress + Time.RealDelta;
        var isHolding = isTouching && _secondsSincePress < SecondsOfHolding;
        _isStillHolding &= isHolding;
        _hasIgnoredPress |= isPressing;
        var mustLetGo = _isStillHolding || _hasIgnoredPress;
        if (isPressing || (isHolding && mustLetGo)) _secondsLeft = MathF.Max(_secondsLeft, SecondsWithoutTouch);
        else _secondsLeft -= Time.RealDelta;
    }
}

namespace CornerOffice.Presentation;

/// <summary>
/// Ignores a player's presses on a page that has just opened, because they were meant for what was there before. A page listens to the
/// player after half a second, once the last press was 0.4 seconds ago. From then on, every press counts, however fast. Each page that
/// opens needs a new guard.
/// </summary>
public sealed class PressGuard
{
    /// <summary>The least number of seconds for which something must be on the screen before it can be chosen.</summary>
    public const float SecondsToSee = 0.5f;

    private const float SecondsOfPause = 0.4f;

    /// <summary>The seconds after which a page listens even to a player who never pauses, and who can't know why nothing happens.</summary>
    private const float MaxSeconds = 2.5f;

    /// <summary>
    /// The seconds for which a direction that was held when the page opened counts as a press. They are few because a pad that was put down
    /// may lie on its stick.
    /// </summary>
    private const float SecondsOfRunning = 1;

    private float _secondsOpen;
    private float _secondsSincePress;
    private bool _isStillRunning = true;
    private bool _hasIgnoredPress;

    /// <summary>Whether the page never listens before the player has paused.</summary>
    public bool MustPause { get; init; }

    /// <summary>Whether the player's presses count.</summary>
    public bool IsListening { get; private set; }

    /// <summary>Must be called in every frame.</summary>
    /// <param name="isPressing">Whether the player has just pressed anything that could choose.</param>
    /// <param name="isSteering">
    /// Whether the player holds a direction. Once a press was ignored, this counts as a press, too, because the player is still running.
    /// </param>
    public void Update(bool isPressing, bool isSteering)
    {
        if (IsListening) return;
        _secondsOpen += Time.RealDelta;
        _isStillRunning &= isSteering && _secondsOpen < SecondsOfRunning;
        _hasIgnoredPress |= isPressing;
        var isBusy = isPressing || _isStillRunning || (isSteering && _hasIgnoredPress);
        _secondsSincePress = isBusy ? 0 : _secondsSincePress + Time.RealDelta;
        IsListening = (_secondsOpen >= SecondsToSee && _secondsSincePress >= SecondsOfPause) || (_secondsOpen >= MaxSeconds && !MustPause);
    }
}

namespace CornerOffice.Presentation;

/// <summary>
/// Ignores a player's presses on a page that has just opened, because they were meant for what was there before. A page listens to the
/// player once it has been there for half a second, and the player has pressed nothing for a third of a second. From then on, every press
/// counts, however fast. Each page that opens needs a new guard.
/// </summary>
public sealed class PressGuard
{
    /// <summary>The least number of seconds for which something must be on the screen before it can be chosen.</summary>
    public const float SecondsToSee = 0.5f;

    private const float SecondsWithoutPress = 0.33f;

    private float _secondsLeft = SecondsToSee;

    /// <summary>Whether the player's presses count.</summary>
    public bool IsListening => _secondsLeft <= 0;

    /// <summary>Must be called in every frame, with whether the player presses anything that could choose.</summary>
    public void Update(bool isPressing)
    {
        if (IsListening) return;
        if (isPressing) _secondsLeft = MathF.Max(_secondsLeft, SecondsWithoutPress);
        else _secondsLeft -= Time.RealDelta;
    }
}

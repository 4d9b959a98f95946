namespace CornerOffice.Presentation;

/// <summary>
/// Where the first press would spend something, or leave what nobody has read. Whoever still presses on through the screen before
/// is heard again after a pause, or in the end anyway: it must not look broken. What cannot be undone waits for the pause.
/// </summary>
public sealed class SkippedPresses
{
    private const float SecondsToStop = 0.75f;
    private const float LongestDeafSeconds = 4;
    private const float SecondsToSeeCards = 0.5f;

    private float _until;
    private float _listensFrom;
    private bool _endsWithMove;

    /// <summary>Somebody presses whatever lies under their hands, and stops only with all of it.</summary>
    private bool _isHammering;

    public void Begin(bool canBeUndone = true, bool isHammering = false)
    {
        (_endsWithMove, _isHammering) = (!isHammering, isHammering);
        _until = Time.RealNow + SecondsToStop;
        _listensFrom = canBeUndone ? Time.RealNow + LongestDeafSeconds : float.PositiveInfinity;
    }

    /// <summary>After cards have come up in a fight. Whoever stood still may pick as soon as they are seen.</summary>
    public void BeginAtCards() => (_until, _listensFrom, _endsWithMove, _isHammering) =
        (Time.RealNow + SecondsToSeeCards, float.PositiveInfinity, false, false);

    /// <summary>The player has moved the cursor, and so has seen the screen; but not in a fight, or among hammered keys.</summary>
    public void EndWithMove()
    {
        if (_endsWithMove) _until = 0;
    }

    /// <summary>Each press that comes too early asks for a pause of its own.</summary>
    public bool IsSkipping(bool isPressed)
    {
        if (Time.RealNow >= MathF.Min(_until, _listensFrom)) return false;
        if (isPressed || (_isHammering && Input.WasAnythingPressed)) _until = Time.RealNow + SecondsToStop;
        return true;
    }
}

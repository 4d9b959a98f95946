namespace CornerOffice.Presentation;

/// <summary>
/// Where the first press would spend something, or leave what nobody has read. Whoever still presses on through the screen before
/// is heard again after a pause, or in the end anyway: it must not look broken. What cannot be undone waits for the pause.
/// </summary>
public sealed class SkippedPresses(float secondsToStop)
{
    private const float SecondsToSeePage = 0.75f;
    private const float SecondsToSeeOffer = 1.25f;
    private const float SecondsToReadPage = 2.5f;
    private const float LongestDeafSeconds = 4;

    /// <summary>Whoever was asked knows what the next press does, and only has to be told from somebody who hammers.</summary>
    private const float SecondsToAnswer = 0.7f;

    /// <summary>The hand goes on for so long after the eye has seen the cursor elsewhere.</summary>
    private const float SecondsToNoticeNewPlace = 0.9f;

    /// <summary>What is taken there cannot be given back.</summary>
    private const float SecondsToNoticeNewOffer = 1.5f;

    private float _pause;
    private float _until;
    private float _listensFrom;
    private float _staysUntil;
    private bool _endsWithMove;
    private float _pressedAt = float.NegativeInfinity;
    private float _pressedInVainAt = float.NegativeInfinity;

    /// <summary>Somebody presses whatever lies under their hands, and stops only with all of it.</summary>
    private bool _isHammering;

    /// <summary>How much of the pause has passed since a press was skipped, from 0 to 1. At 1 the next press counts.</summary>
    public float Patience { get; private set; } = 1;

    /// <summary>Something was pressed too early, and its player may take what does not answer for broken.</summary>
    public bool HasRefused { get; private set; }

    /// <summary>The next press is too early.</summary>
    public bool IsWaiting => SecondsLeft > 0;

    private float SecondsLeft => MathF.Min(_until, _listensFrom) - Time.RealNow;

    /// <summary>Each press before the screen came up: the pause begins with the last one.</summary>
    public void NotePress() => _pressedAt = Time.RealNow;

    /// <summary>A button or a direction while there was nothing to choose: the hands are still in a fight, or hammer on.</summary>
    public void NotePressInVain() => _pressedInVainAt = Time.RealNow;

    public void Begin(bool canBeUndone = true, bool isHammering = false)
    {
        AwaitPause(SecondsToSeePage);
        (_endsWithMove, _isHammering) = (!isHammering && Time.RealNow - _pressedInVainAt >= secondsToStop, isHammering);
        ListenInTheEnd(canBeUndone);
    }

    /// <summary>A page on which the first press may spend something.</summary>
    public void BeginAtOffer(bool isHammering)
    {
        Begin(canBeUndone: false, isHammering);
        _until = MathF.Max(_until, Time.RealNow + SecondsToSeeOffer);
    }

    /// <summary>After cards or a menu have come up in a fight. Whoever stood still may pick as soon as they are seen.</summary>
    public void BeginAtCards()
    {
        AwaitPause(SecondsToSeeOffer);
        (_listensFrom, _endsWithMove, _isHammering) = (float.PositiveInfinity, false, false);
    }

    /// <summary>The press that was just made asked for something. It is shown at once that the answer waits.</summary>
    public void BeginToConfirm()
    {
        NotePress();
        Begin(canBeUndone: false);
        (_pause, _until, Patience) = (SecondsToAnswer, Time.RealNow + SecondsToAnswer, 0);
    }

    /// <summary>
    /// Somebody else's choice has put the cursor where it is now: neither a press nor a direction was meant for that place. Whoever
    /// was kept waiting before is still not heard for a mere direction.
    /// </summary>
    public void BeginAtNewPlace(bool isOffer)
    {
        var wasWaiting = IsWaiting;
        Begin(canBeUndone: false);
        _staysUntil = Time.RealNow + (isOffer ? SecondsToNoticeNewOffer : SecondsToNoticeNewPlace);
        (_until, _endsWithMove) = (MathF.Max(_until, _staysUntil), _endsWithMove && !wasWaiting);
    }

    /// <summary>Others read the page as well, and not all as fast.</summary>
    public void BeginToRead(bool canBeUndone)
    {
        AwaitPause(SecondsToReadPage);
        ListenInTheEnd(canBeUndone);
        (_endsWithMove, _isHammering) = (false, false);
    }

    /// <summary>The player has moved the cursor, and so has seen the screen; but not in a fight, or among hammered keys.</summary>
    public void EndWithMove()
    {
        if (_endsWithMove) _until = 0;
    }

    /// <summary>Whether a direction comes too early. The press that was to follow it asks for a pause.</summary>
    public bool IsSkippingMove()
    {
        if (Time.RealNow >= _staysUntil) return false;
        (_until, Patience, HasRefused) = (MathF.Max(_until, Time.RealNow + _pause), 0, true);
        return true;
    }

    /// <summary>Each press that comes too early asks for a pause of its own.</summary>
    public bool IsSkipping(bool isPressed)
    {
        if (!IsWaiting)
        {
            (Patience, HasRefused) = (1, false);
            return false;
        }
        if (isPressed || (_isHammering && Input.WasAnythingPressed)) _until = MathF.Max(_until, Time.RealNow + _pause);
        if (isPressed) (Patience, HasRefused, _endsWithMove) = (0, true, false);
        else if (Patience < 1) Patience = Mathf.Clamp01(1 - SecondsLeft / _pause);
        return true;
    }

    private void ListenInTheEnd(bool canBeUndone) =>
        _listensFrom = canBeUndone ? Time.RealNow + LongestDeafSeconds : float.PositiveInfinity;

    private void AwaitPause(float secondsToSee)
    {
        (_pause, _until) = (secondsToStop, MathF.Max(Time.RealNow + secondsToSee, _pressedAt + secondsToStop));
        (_staysUntil, Patience, HasRefused) = (0, 1, false);
    }
}

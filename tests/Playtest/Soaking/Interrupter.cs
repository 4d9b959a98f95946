namespace CornerOffice.Playtest;

/// <summary>
/// Disturbs the very moments in which a page, a question, a report or a scene changes. It goes back once, presses back, pause and submit
/// several times, or takes the focus from the window. Random input at other times seldom meets these moments.
/// </summary>
internal sealed class Interrupter(Stage stage, Guest[] guests, System.Random dice)
{
    private const float ChanceToInterrupt = 0.5f;

    /// <summary>
    /// The chance when a pause begins or ends, and on pages that a lone player leaves with "back". It is small, because one pause would
    /// follow the other, and the visit would end early.
    /// </summary>
    private const float SmallChanceToInterrupt = 0.08f;

    private const float LongestDelay = 1.2f;
    private const float PressesPerSecond = 8;
    private const float LongestLook = 3;

    private static readonly EControl[] _controls = [EControl.Secondary, EControl.Pause, EControl.Submit];

    private ScreenKind _screen;
    private float _hammersUntil;
    private float _goesBackAt = float.PositiveInfinity;
    private float _looksAwayAt = float.PositiveInfinity;

    private IEnumerable<Guest> Present => guests.Where(static guest => guest is { Player: not null, IsGone: false });

    /// <summary>Plays one frame.</summary>
    /// <param name="hasChanged">Whether another page has just appeared, and may be interrupted.</param>
    public void Act(Sight now, bool hasChanged)
    {
        if (hasChanged && dice.NextSingle() < ChanceOn(now.Screen)) Begin();
        _screen = now.Screen;
        if (Time.RealNow >= _goesBackAt) GoBack();
        if (Time.RealNow >= _looksAwayAt) LookAway();
        if (Time.RealNow < _hammersUntil)
            foreach (var guest in Present.Where(_ => dice.NextSingle() < PressesPerSecond * Time.RealDelta)) Hammer(guest);
    }

    private float ChanceOn(ScreenKind screen)
    {
        var isLeft = PlayerManager.PlayerCount == 1 && Monkey.IsLeftByBacking(screen);
        return isLeft || screen == ScreenKind.Pause || _screen == ScreenKind.Pause ? SmallChanceToInterrupt : ChanceToInterrupt;
    }

    private void Begin()
    {
        var delay = LongestDelay * dice.NextSingle();
        switch (dice.Next(4))
        {
            case 0: _looksAwayAt = Time.RealNow + delay; break;
            case 1: _goesBackAt = Time.RealNow + delay; break;
            case 2: _goesBackAt = Time.RealNow; break;
            default:
                _hammersUntil = Time.RealNow + delay;
                foreach (var guest in Present) Hammer(guest);
                break;
        }
    }

    private void Hammer(Guest guest) => guest.Tap([.. _controls.Where(_ => dice.Next(2) == 0)]);

    /// <summary>
    /// Lets one guest go back, and presses pause on the pads that nobody plays on. In town, somebody who wants to join asks for a place
    /// that way.
    /// </summary>
    private void GoBack()
    {
        _goesBackAt = float.PositiveInfinity;
        Present.MinBy(_ => dice.Next())?.GoBack();
        foreach (var pad in Gamepad.Attached.Where(static pad => !PlayerInput.IsAssigned(pad)))
            stage.Hands.Tap(pad, GameSettings.InputSettings.XboneGamePad.For(EControl.Pause)[0]);
    }

    private void LookAway()
    {
        _looksAwayAt = float.PositiveInfinity;
        stage.LookAway(LongestLook * dice.NextSingle());
    }
}

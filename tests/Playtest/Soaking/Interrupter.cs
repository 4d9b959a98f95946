namespace CornerOffice.Playtest;

/// <summary>
/// Presses back, pause and submit in the very frames in which a page, a question, a report or a scene changes, or takes the focus from the
/// window. Random input at other times seldom meets these moments.
/// </summary>
internal sealed class Interrupter(Stage stage, Guest[] guests, System.Random dice)
{
    private const float ChanceToInterrupt = 0.35f;

    /// <summary>
    /// The chance when a pause begins or ends, and on pages that a lone player leaves with "back". It is small, because one pause would
    /// follow the other, and the visit would end early.
    /// </summary>
    private const float SmallChanceToInterrupt = 0.08f;

    private const float LongestBurst = 1.2f;
    private const float PressesPerSecond = 8;
    private const float ChanceToLookAway = 0.25f;
    private const float LongestLook = 3;

    private static readonly EControl[] _controls = [EControl.Secondary, EControl.Pause, EControl.Submit];

    private ScreenKind _screen;
    private float _burstEnd;
    private float _looksAwayAt = float.PositiveInfinity;

    /// <summary>Plays one frame.</summary>
    /// <param name="hasChanged">Whether another page has just appeared, and may be interrupted.</param>
    public void Act(Sight now, bool hasChanged)
    {
        var begins = hasChanged && dice.NextSingle() < ChanceOn(now.Screen);
        _screen = now.Screen;
        if (begins) Begin();
        if (Time.RealNow > _looksAwayAt) LookAway();
        if (Time.RealNow > _burstEnd) return;
        if (begins) PressPauseOnFreePads();
        foreach (var guest in guests)
            if (guest is { Player: not null, IsGone: false } && (begins || dice.NextSingle() < PressesPerSecond * Time.RealDelta))
                guest.Tap([.. _controls.Where(_ => dice.Next(2) == 0)]);
    }

    private float ChanceOn(ScreenKind screen)
    {
        var isLeft = PlayerManager.PlayerCount == 1 && Monkey.IsLeftByBacking(screen);
        return isLeft || screen == ScreenKind.Pause || _screen == ScreenKind.Pause ? SmallChanceToInterrupt : ChanceToInterrupt;
    }

    private void Begin()
    {
        var seconds = LongestBurst * dice.NextSingle();
        if (dice.NextSingle() < ChanceToLookAway) _looksAwayAt = Time.RealNow + seconds;
        else _burstEnd = Time.RealNow + seconds;
    }

    /// <summary>Presses pause on the pads that nobody plays on. In town, somebody who wants to join asks for a place this way.</summary>
    private void PressPauseOnFreePads()
    {
        foreach (var pad in Gamepad.Attached.Where(static pad => !PlayerInput.IsAssigned(pad)))
            stage.Hands.Tap(pad, GameSettings.InputSettings.XboneGamePad.For(EControl.Pause)[0]);
    }

    private void LookAway()
    {
        _looksAwayAt = float.PositiveInfinity;
        stage.LookAway(LongestLook * dice.NextSingle());
    }
}

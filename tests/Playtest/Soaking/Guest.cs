namespace CornerOffice.Playtest;

/// <summary>
/// One player during a <see cref="Visit"/> of a soak. From time to time, a <see cref="Monkey"/> presses random controls for the player.
/// In between, the <see cref="IMind"/> for the current screen plays on. The <see cref="Conduct"/> can also tell the player to rest or to
/// leave the place. When the <see cref="Roster"/> sends the guest away from the controls, nothing is pressed until the guest is back.
/// </summary>
internal sealed class Guest(Seat seat, Destination place)
{
    private readonly Monkey _monkey = new(seat) { MayQuit = true };
    private (ScreenKind screen, Conduct conduct, Scene? scene) _situation;
    private IMind? _mind;
    private float? _leftAt;
    private bool _hasUnplugged;

    /// <summary>The guest's player; null until it has joined, and after it was sent home.</summary>
    public Player? Player => seat.Player;

    public bool IsGone => _leftAt is not null;
    public float SecondsGone => Time.RealNow - (_leftAt ?? Time.RealNow);

    /// <summary>Whether the guest can choose something on the current page.</summary>
    public bool HasCursor => seat.Player?.UIController is { Disabled: false, CurrentSelection.IsActiveAndEnabled: true };

    /// <summary>Puts the controls down.</summary>
    /// <param name="unplugs">Whether the guest's pad is disconnected at the same time, while its buttons are still held.</param>
    public void Leave(bool unplugs)
    {
        _leftAt = Time.RealNow;
        _hasUnplugged = unplugs && seat.Controller.Pad is not null;
        if (_hasUnplugged) seat.Hands.Detach(seat.Controller.Pad!);
        seat.Controller.LetGo();
        Console.WriteLine($"{seat.Player?.Name} leaves{(_hasUnplugged ? ", and the pad is disconnected" : "")}");
    }

    /// <summary>Takes up the controls again. A guest whose pad is gone mostly brings another, and otherwise plays on with keys.</summary>
    public void ComeBack()
    {
        if (!IsGone) return;
        _leftAt = null;
        if (_hasUnplugged && seat.Chance.Next(4) > 0) seat.Hands.Attach(seat.AnyOf(Enum.GetValues<GamepadStyle>()));
        _hasUnplugged = false;
        Console.WriteLine($"{seat.Player?.Name} is back");
    }

    /// <summary>Presses some controls at once, whatever the guest is doing.</summary>
    public void Tap(EControl[] controls) => Array.ForEach(controls, seat.Controller.Tap);

    /// <summary>Presses the button that goes back in menus.</summary>
    public void GoBack() => seat.Controller.Tap(seat.Controller.Pad is null ? EControl.Pause : EControl.Secondary);

    /// <summary>Plays one frame.</summary>
    public void Act(Sight sight, Conduct conduct)
    {
        if (IsGone) return;
        var situation = (sight.Screen, conduct, Scenes.Active);
        if (situation != _situation) (_situation, _mind) = (situation, MindFor(sight.Screen, conduct));
        _monkey.Stays = conduct == Conduct.Staying;
        // There are always four guests. Those without a player can only join in town. Elsewhere, they would press the keys of others.
        var plays = seat.Player is not null || (seat.Index < seat.PartySize && sight.Screen == ScreenKind.Town);
        if (plays && !(conduct is Conduct.Staying or Conduct.Restless && _monkey.TryRave(sight))) _mind?.Act(sight);
        seat.Controller.Apply();
    }

    /// <summary>
    /// Presses a direction, so that the game goes back to the first player's keys or pad. A random touch may have switched it to the
    /// touch controls.
    /// </summary>
    public void TakeUpController() => seat.Controller.Tap(EControl.Down);

    public void LetGo() => seat.Controller.LetGo();

    /// <summary>Returns the mind that plays while the monkey doesn't; null if nothing is pressed then.</summary>
    private IMind? MindFor(ScreenKind screen, Conduct conduct)
    {
        if (screen == ScreenKind.Title && conduct == Conduct.Staying) return null;
        if (screen is ScreenKind.Story or ScreenKind.Promotion or ScreenKind.Unlock or ScreenKind.Title or ScreenKind.Review
            or ScreenKind.Stocks or ScreenKind.Board or ScreenKind.JobHunt)
            return Tester.MindFor(seat, screen);
        if (conduct == Conduct.Resting) return screen.IsPause() ? new PauseMind(seat) : null;
        if (conduct == Conduct.Leaving) return new LeavingMind(seat);
        return screen switch
        {
            ScreenKind.Outings when place.Line is not null => new OutingsMind(seat, place.Line),
            ScreenKind.DrawingBoard => null,
            ScreenKind.Garage when place.Name == Destination.Garage => null,
            _ => Tester.MindFor(seat, screen),
        };
    }
}

namespace CornerOffice.Playtest;

/// <summary>
/// One player during a <see cref="Visit"/> of a soak. From time to time, a <see cref="Monkey"/> presses random controls for the player.
/// In between, the <see cref="IMind"/> for the current screen plays on. The <see cref="Conduct"/> can also tell the player to rest or to
/// leave.
/// </summary>
internal sealed class Guest(Seat seat, Destination place)
{
    private readonly Monkey _monkey = new(seat) { MayQuit = true };
    private (ScreenKind screen, Conduct conduct, Scene? scene) _situation;
    private IMind? _mind;

    /// <summary>Plays one frame.</summary>
    public void Act(Sight sight, Conduct conduct)
    {
        var situation = (sight.Screen, conduct, Scenes.Active);
        if (situation != _situation) (_situation, _mind) = (situation, MindFor(sight.Screen, conduct));
        _monkey.Stays = conduct == Conduct.Staying;
        // There are always four guests. Those beyond the number of players play only if a monkey has added their player.
        var plays = seat.Index < seat.Options.Players || seat.Player is not null;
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

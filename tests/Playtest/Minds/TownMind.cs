namespace CornerOffice.Playtest;

/// <summary>Joins the game, waits until all players have joined, and walks into the building of the mode that is to be played.</summary>
internal sealed class TownMind(Seat seat) : IMind
{
    private const int MaxJoiningInTown = 2;
    private const float LookingSeconds = 1.5f;
    private const float SecondsBetweenTries = 1;
    private const float JoiningSeconds = 0.7f;
    private const float StandingDistance = 1.4f;
    private const float NearEnough = 0.6f;
    private const float DoorRange = 2;
    private const float StuckSeconds = 2;
    private const float MoreBackingSeconds = 0.7f;

    private float _nextTry = Time.RealNow + LookingSeconds;
    private Vector3 _lastHeadway;
    private float _lastHeadwayTime = float.NegativeInfinity;
    private float _backingSeconds;

    /// <summary>
    /// Returns whether the number of players must be changed in the pause menu. Only there, the third and the fourth player can be added,
    /// and players who are away can be sent home.
    /// </summary>
    public static bool NeedsPauseMenu(Seat seat) => LevelManager.Level == LevelInfo.OpenWorld
        && (SendsPlayersHome(seat) || (seat.PartySize > MaxJoiningInTown && PlayerManager.PlayerCount < seat.PartySize));

    /// <summary>Returns whether the testers in town want to go on without some of the players.</summary>
    public static bool SendsPlayersHome(Seat seat) => LevelManager.Level == LevelInfo.OpenWorld
        && PlayerManager.PlayerCount > seat.PartyLimit;

    public void Act(Sight sight)
    {
        if (seat.Player is null)
        {
            if (seat.Index < MaxJoiningInTown) Join();
        }
        else if (seat.Errand == Errand.Quit || NeedsPauseMenu(seat))
        {
            if (seat.Leads) Try(EControl.Pause);
        }
        else if (PlayerManager.PlayerCount >= seat.PartySize) WalkIn();
    }

    /// <summary>Joins with a long press. The press is repeated, because the game ignores one that began during a story.</summary>
    private void Join()
    {
        var seconds = Time.RealNow - _nextTry;
        if (seconds >= 0 && seconds % SecondsBetweenTries < JoiningSeconds) seat.Controller.Hold(EControl.Submit);
    }

    private void WalkIn()
    {
        var mode = seat.Errand == Errand.SeeCredits ? LevelInfo.Credits : seat.Options.Level;
        var building = Scenes.FindAll<ModeSelect>().FirstOrDefault(building => building.GameMode == mode);
        if (building == null || seat.LivingHero is not { } hero) return;
        if (hero.CurrentMovementState is SitOnChairMovementState)
        {
            Try(EControl.Use);
            return;
        }
        var way = (building.Transform.Position + Vector3.Back * StandingDistance - hero.Position).WithY(0);
        if (way.Magnitude > DoorRange && UpdateBackingOut(hero.Position))
        {
            seat.Controller.HoldSide(-way.X);
            seat.Controller.Hold(EControl.Down);
            return;
        }
        if (MathF.Abs(way.X) > NearEnough) seat.Controller.HoldSide(way.X);
        if (MathF.Abs(way.Z) > NearEnough) seat.Controller.Hold(way.Z > 0 ? EControl.Up : EControl.Down);
        if (way.Magnitude < DoorRange) Try(EControl.Use);
    }

    /// <summary>
    /// Returns whether the hero should step back now to get out of a corner. The direct way may end in one, for example between a lamp
    /// and a wall. A deep corner, as between two houses, takes several tries, each of which goes further back than the last.
    /// </summary>
    private bool UpdateBackingOut(Vector3 position)
    {
        var seconds = Time.RealNow - _lastHeadwayTime;
        if (seconds > StuckSeconds && seconds < StuckSeconds + _backingSeconds) return true;
        if (seconds > StuckSeconds) _backingSeconds += MoreBackingSeconds;
        if (seconds > StuckSeconds || Vector3.Distance(position, _lastHeadway) > NearEnough)
            (_lastHeadway, _lastHeadwayTime) = (position, Time.RealNow);
        return false;
    }

    private void Try(EControl control)
    {
        if (Time.RealNow < _nextTry) return;
        seat.Controller.Tap(control);
        _nextTry = Time.RealNow + SecondsBetweenTries;
    }
}

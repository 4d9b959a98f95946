namespace CornerOffice.Playtest;

/// <summary>Joins, waits for the others, and walks into the building of the mode.</summary>
internal sealed class TownMind(Seat seat) : IMind
{
    private const int MostWhoJoinInTown = 2;
    private const float LookingSeconds = 1.5f;
    private const float SecondsBetweenTries = 1;
    private const float StandingDistance = 1.4f;
    private const float NearEnough = 0.6f;
    private const float DoorRange = 2;

    private float _nextTry = Time.RealNow + LookingSeconds;

    public static bool NeedsPauseMenu(Seat seat) => LevelManager.Level == LevelInfo.OpenWorld
        && seat.Options.Players > MostWhoJoinInTown && PlayerManager.PlayerCount < seat.Options.Players;

    public void Act(Sight sight)
    {
        if (seat.Player is null)
        {
            if (seat.Index < MostWhoJoinInTown) Try(EControl.Submit);
        }
        else if (seat.Errand == Errand.Quit)
        {
            if (seat.Leads) Try(EControl.Pause);
        }
        else if (PlayerManager.PlayerCount >= seat.Options.Players) WalkIn();
        else if (seat.Leads && NeedsPauseMenu(seat)) Try(EControl.Pause);
    }

    private void WalkIn()
    {
        var mode = seat.Errand == Errand.SeeCredits ? LevelInfo.Credits : seat.Options.Level;
        var building = Scenes.FindAll<ModeSelect>().FirstOrDefault(building => building.GameMode == mode);
        if (building == null || seat.LivingHero is not { } hero) return;
        var way = (building.Transform.Position + Vector3.Back * StandingDistance - hero.Position).WithY(0);
        if (MathF.Abs(way.X) > NearEnough) seat.Controller.HoldSide(way.X);
        if (MathF.Abs(way.Z) > NearEnough) seat.Controller.Hold(way.Z > 0 ? EControl.Up : EControl.Down);
        if (way.Magnitude < DoorRange) Try(EControl.Use);
    }

    private void Try(EControl control)
    {
        if (Time.RealNow < _nextTry) return;
        seat.Controller.Tap(control);
        _nextTry = Time.RealNow + SecondsBetweenTries;
    }
}

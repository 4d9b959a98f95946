namespace CornerOffice.Playtest;

/// <summary>Attacks the nearest rival, plays a second round, and then leaves by the pause menu.</summary>
internal sealed class ArenaMind(Seat seat) : IMind
{
    private const int Rounds = 2;
    private const float EdgeX = 6.5f;
    private const float JumpsPerSecond = 0.4f;

    /// <summary>Seconds between two presses after a round. The game ignores players who hammer.</summary>
    private const float SecondsBetweenPresses = 0.6f;

    [PerRun] private static int _roundsEnded;

    /// <summary>The id of the HUD of the last round that has ended. A reference to the HUD would keep its scene in memory.</summary>
    [PerRun] private static int? _lastEnded;

    private readonly Fighter _fighter = new(seat);
    private float _nextPress;

    public static bool IsOver => _roundsEnded >= Rounds && Scenes.Active.Name == SideModes.Arena;

    public static Sight Look(Sight sight) => sight with
    {
        Rivals = PlayerManager.GetAllAlivePlayers().ToDictionary(static one => one, static one => Figure.Of(one.VontelHero!.Unit)),
    };

    public void Act(Sight sight)
    {
        if (PVPBrawlHUD.HasInstance && PVPBrawlHUD.Instance.promptReveal.IsVisible) GoOn(PVPBrawlHUD.Instance);
        else if (seat.LivingHero is { } hero) Fight(hero, sight);
    }

    private void GoOn(PVPBrawlHUD round)
    {
        if (round.InstanceId != _lastEnded) _roundsEnded++;
        _lastEnded = round.InstanceId;
        if (!seat.Leads || Time.RealNow < _nextPress) return;
        seat.Controller.Tap(IsOver ? EControl.Pause : EControl.Submit);
        _nextPress = Time.RealNow + SecondsBetweenPresses;
    }

    private void Fight(CharacterMovement hero, Sight sight)
    {
        var rival = sight.Rivals.Where(other => other.Key != seat.Player).Select(static other => other.Value)
            .MinBy(figure => Walker.WayTo(hero, figure.Position));
        if (rival is null) return;
        if (seat.Chance.NextSingle() < JumpsPerSecond * Time.RealDelta) seat.Controller.Tap(EControl.Jump);
        if (MathF.Abs(hero.Position.X) > EdgeX) LeaveEdge(hero);
        else if (!_fighter.TryAttack(hero, rival)) seat.Controller.HoldSide(rival.Position.X - hero.Position.X);
        if (rival.Position.Y < hero.Position.Y - Walker.StepHeight) seat.Controller.Hold(EControl.Down);
    }

    private void LeaveEdge(CharacterMovement hero)
    {
        seat.Controller.HoldSide(-hero.Position.X);
        if (hero.IsNearGround()) return;
        seat.Controller.Hold(EControl.Up);
        seat.Controller.Tap(EControl.Jump);
    }
}

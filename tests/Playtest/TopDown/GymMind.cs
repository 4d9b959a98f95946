namespace CornerOffice.Playtest;

/// <summary>Works every machine until its counter is full, and then leaves.</summary>
internal sealed class GymMind(Seat seat) : IMind
{
    private const float NearEnough = 0.8f;

    private readonly TopDownFeet _feet = new(seat);
    private readonly PlayerMovementTrigger[] _spots = Scenes.FindAll<PlayerMovementTrigger>();

    public static int Repetitions => Scenes.FindAll<PlayerMovementTrigger>().Sum(static spot => spot.TriggerCount);

    public void Act(Sight sight)
    {
        if (seat.LivingHero is not { } hero || _spots is not [var first, ..] || first == null) return;
        var spot = Array.Find(_spots, static one => one.TriggerCount < GoalOf(one)) ?? _spots.First(static one => GoalOf(one) == 0);
        var (here, there) = (hero.Position.WithY(0), spot.Transform.Position);
        if (Vector3.Distance(here, there) > NearEnough) _feet.WalkTo(here, there);
        else seat.Controller.Hold(EControl.Use);
    }

    /// <summary>As its counter says. The way out has none.</summary>
    private static int GoalOf(PlayerMovementTrigger spot) => int.TryParse(spot.textSuffix.Trim(' ', '/'), out var goal) ? goal : 0;
}

namespace CornerOffice.Playtest;

/// <summary>Uses every machine until its counter is full, and then leaves with the other players.</summary>
internal sealed class GymMind(Seat seat) : IMind
{
    private const float NearEnough = 0.8f;

    private readonly TopDownFeet _feet = new(seat);
    private readonly PlayerMovementTrigger[] _spots = Scenes.FindAll<PlayerMovementTrigger>();
    private readonly WayOutTrigger _wayOut = Scenes.FindFirst<WayOutTrigger>()!;

    public static int Repetitions => Scenes.FindAll<PlayerMovementTrigger>().Sum(static spot => spot.TriggerCount);

    public void Act(Sight sight)
    {
        if (seat.LivingHero is not { } hero || _wayOut == null) return;
        Component spot = Array.Find(_spots, static one => one.TriggerCount < GoalOf(one)) is { } machine ? machine : _wayOut;
        var here = hero.Position.WithY(0);
        var there = spot.Transform.Position;
        if (Vector3.Distance(here, there) > NearEnough) _feet.WalkTo(here, there);
        else seat.Controller.Hold(EControl.Use);
    }

    /// <summary>Returns how often a machine must be used. Its counter shows this number after a slash, as in "3 / 10".</summary>
    private static int GoalOf(PlayerMovementTrigger spot) => int.TryParse(spot.textSuffix.Trim(' ', '/'), out var goal) ? goal : 0;
}

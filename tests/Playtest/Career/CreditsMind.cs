namespace CornerOffice.Playtest;

/// <summary>
/// Plays the credits: fights everybody who appears. Once a room is cleared, its floor collapses, and the hero falls into the next room.
/// </summary>
internal sealed class CreditsMind(Seat seat) : IMind
{
    private readonly Fighter _fighter = new(seat);
    private readonly Walker _walker = new(seat);

    public static Sight Look(Sight sight) => sight with
    {
        Staff = [.. Scenes.FindAll<Unit>().Where(IsCredited).Select(Figure.Of)],
    };

    public void Act(Sight sight)
    {
        if (seat.LivingHero is not { } hero || sight.Staff.MinBy(figure => Walker.WayTo(hero, figure.Position)) is not { } foe) return;
        if (!_fighter.TryAttack(hero, foe)) _walker.GoTo(hero, foe.Position, within: 1);
    }

    private static bool IsCredited(Unit unit) => unit is { Faction: FactionType.Enemy, Health.IsAlive: true };
}

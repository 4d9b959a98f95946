namespace CornerOffice.Playtest;

/// <summary>Climbs as in the tower, tries a gadget now and then on whoever stands before it, and walks out of the last door.</summary>
internal sealed class LabMind(Seat seat) : IMind
{
    private const float AimingSeconds = 0.5f;
    private const float SecondsBetweenGadgets = 4;
    private const float NearestTarget = 3;
    private const float FarthestTarget = 9;

    private readonly TowerMind _climbing = new(seat);
    private readonly Walker _walker = new(seat);
    private float _aimingEnd;

    public static bool IsAtWayOut =>
        OpenWayOut is { } door && UnitManager.Instance.IsHeroNearby(door.GetPosition(), 2 * door.CollectRange());

    private static TriggerDoor? OpenWayOut => UnitManager.Instance.NoOfEnemies == 0 ? Scenes.FindFirst<TriggerDoor>() : null;

    public void Act(Sight sight)
    {
        if (seat.LivingHero is not { } hero) return;
        if (Time.RealNow > _aimingEnd + SecondsBetweenGadgets && sight.Staff.Any(figure => IsInLineOfFire(hero, figure)))
            _aimingEnd = Time.RealNow + AimingSeconds;

        if (Time.RealNow < _aimingEnd) seat.Controller.Hold(EControl.Secondary);
        else if (OpenWayOut is { } door) _walker.GoTo(hero, door.GetPosition() + Vector3.Up, within: 0.2f);
        else _climbing.Act(sight);
    }

    private static bool IsInLineOfFire(CharacterMovement hero, Figure figure) => figure.IsHostile && !hero.IsInAnElevator
        && (figure.Position.X - hero.Position.X) * hero.FacingDirection is > NearestTarget and < FarthestTarget;
}

namespace CornerOffice.Playtest;

/// <summary>
/// Plays the laboratory. Its doors open for heroes only when no staff are left nearby, so a mug thrown at a closed door lures somebody to
/// open it. Staff are attacked with the laser or a hamster from a distance, and with blows when they are near. A hero who is cornered by
/// somebody with more health than the hero's maximum, such as the boss, swaps places with them. In the end, the hero leaves through the
/// last door.
/// </summary>
internal sealed class LabMind(Seat seat) : IMind
{
    private const string Mug = "Lab Mug", Laser = "Lab Laser", Swap = "Lab Swap", Hamster = "Lab Hamster";
    private const float AimingSeconds = 0.4f;
    private const float SecondsBetweenMugs = 6;
    private const float SecondsBetweenGadgets = 3;
    private const float ThrowingDistance = 2.6f;
    private const float NearestTarget = 2;
    private const float FarthestTarget = 9;
    private const float CornerX = 12;

    private readonly TowerMind _climbing = new(seat);
    private readonly Walker _walker = new(seat);
    private float _aimingEnd;
    private float _nextMug;
    private string _weapon = Laser;

    private static TriggerDoor? OpenWayOut =>
        Scenes.FindAll<TriggerDoor>().FirstOrDefault(static door => door.GetComponentInChildren<Collider>() != null);

    public void Act(Sight sight)
    {
        if (seat.LivingHero is not { IsInAnElevator: false } hero) return;
        if (Time.RealNow < _aimingEnd)
        {
            seat.Controller.Hold(EControl.Secondary);
            return;
        }
        if (hero.CurrentMovementState is HoldAndPointGunMovementState)
        {
            // When staff are about to strike, the hero puts the gun away to be able to evade.
            if (sight.Staff.Any(static figure => Tell.Of(figure) is not null)) seat.Controller.Tap(EControl.Secondary);
            return;
        }

        var door = FindShutDoor(hero);
        var reachable = sight with
        {
            Staff = [.. sight.Staff.Where(figure => IsBefore(door, hero, figure.Position))],
            Presents = [.. sight.Presents.Where(present => present != null && IsBefore(door, hero, present.Transform.Position))],
        };
        if (reachable.Staff.Length > 0) Fight(reachable, hero);
        else if (door != null && !reachable.PresentsFor(hero).Any()) Lure(hero, door.Position);
        else if (OpenWayOut is { } wayOut) _walker.GoTo(hero, wayOut.GetPosition() + Vector3.Up, within: 0.2f);
        else _climbing.Act(reachable);
    }

    /// <summary>Returns the nearest closed door; null if there is none. The leaf of an open door has moved out of the lane.</summary>
    private static Transform? FindShutDoor(CharacterMovement hero) => hero.CurrentFloorHolder
        ?.GetComponentsInChildren<EnemyScienceDoorTrigger>().Select(static door => door.Transform.Find("Leaf")!)
        .Where(static leaf => leaf.Position.Z < 1).MinBy(leaf => MathF.Abs(leaf.Position.X - hero.Position.X));

    private static bool IsBefore(Transform? door, CharacterMovement hero, Vector3 place) => FloorHolder.StoreyAt(place.Y) == hero.Floor
        && (door == null || (door.Position.X - place.X) * (door.Position.X - hero.Position.X) > 0);

    private static bool IsInLineOfFire(CharacterMovement hero, Figure figure) =>
        (figure.Position.X - hero.Position.X) * hero.FacingDirection is > NearestTarget and < FarthestTarget;

    private void Lure(CharacterMovement hero, Vector3 door)
    {
        if (Time.RealNow < _nextMug)
        {
            Choose(_weapon);
            return;
        }
        var way = door.X - hero.Position.X;
        if (MathF.Abs(way) > ThrowingDistance) _walker.GoTo(hero, door.WithY(hero.Position.Y), within: 0.2f);
        else if (Mathf.SideOf(way) != hero.FacingDirection) seat.Controller.HoldSide(way);
        else if (TryFire(Mug)) _nextMug = Time.RealNow + SecondsBetweenMugs;
    }

    private void Fight(Sight sight, CharacterMovement hero)
    {
        _nextMug = 0;
        if (TryLeaveCorner(sight, hero)) return;
        var isClear = Time.RealNow > _aimingEnd + SecondsBetweenGadgets && hero.IsNearGround()
            && sight.Staff.All(static figure => Tell.Of(figure) is null) && sight.Staff.Any(figure => IsInLineOfFire(hero, figure));
        if (Choose(_weapon) && isClear && TryFire(_weapon)) _weapon = seat.AnyOf([Laser, Laser, Hamster])!;
        else _climbing.Act(sight);
    }

    private bool TryLeaveCorner(Sight sight, CharacterMovement hero)
    {
        var wall = Mathf.SideOf(hero.Position.X);
        var isCornered = hero.Position.X * wall > CornerX
            && sight.Staff.Any(figure => figure.Health > hero.Health.MaxHealth && (hero.Position.X - figure.Position.X) * wall > 0);
        if (!isCornered) return false;
        if (hero.FacingDirection == wall) seat.Controller.HoldSide(-wall);
        else TryFire(Swap);
        return true;
    }

    private bool TryFire(string gadget)
    {
        if (!Choose(gadget)) return false;
        _aimingEnd = Time.RealNow + AimingSeconds;
        return true;
    }

    /// <summary>Selects a gadget. Returns true once it is selected.</summary>
    private bool Choose(string gadget)
    {
        if (seat.Player!.Abilities.SecondaryMoveList!.GetNextMovementState()!.Name == gadget) return true;
        seat.Controller.Tap(EControl.SwitchWeaponRight);
        return false;
    }
}

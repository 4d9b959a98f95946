namespace CornerOffice.Playtest;

/// <summary>
/// Climbs the tower. In order of importance: staff who are near, presents and promotions, the rest of the staff, amenities, and the way
/// out.
/// </summary>
internal sealed class TowerMind : IMind
{
    /// <summary>While an enemy is nearer than this, in units, the hero does nothing but fight.</summary>
    private const float ThreatDistance = 4;

    private const float ElevatorRange = 0.5f;
    private const float MeetingExitRange = 2;
    private const float TorsoHeight = 0.9f;

    private readonly Seat _seat;
    private readonly Walker _walker;
    private readonly Fighter _fighter;
    private readonly Visitor? _visitor;

    public TowerMind(Seat seat)
    {
        _seat = seat;
        _walker = new(seat);
        _fighter = seat.Options.Temper == Temper.Careful ? new CarefulFighter(seat) : new Fighter(seat);
        _visitor = seat.Options.Temper == Temper.Careful ? new(seat, _walker) : null;
    }

    public void Act(Sight sight)
    {
        if (_seat.LivingHero is not { IsInAnElevator: false, CurrentFloorHolder: { } floor } hero) return;
        if (hero.SittingOnChair != null)
        {
            _seat.Controller.Tap(EControl.Jump);
            return;
        }
        var foes = FindFoes(sight, floor);
        if (_fighter.TryEvade(hero, foes, sight.Hazards)) return;

        var foe = foes.MinBy(figure => Walker.WayTo(hero, figure.Position));
        var isThreatened = foe is not null && Walker.WayTo(hero, foe.Position) < ThreatDistance;
        if (!isThreatened && FindMeetingExit(floor) is { } spot) OpenRoom(hero, spot);
        else if (!isThreatened && FindErrand(sight, hero, floor) is { } errand) _walker.GoTo(hero, errand, within: 0.3f);
        else if (foe is not null) Hunt(hero, foe, sight.IsSpecialReady);
        else if (_visitor?.TryVisit(hero, sight.Amenities.Where(one => IsOn(floor, one.Position + Vector3.Up))) != true)
            Leave(sight, hero, floor);
    }

    /// <summary>
    /// Returns who to fight: the other heroes if they are rivals, otherwise the staff of the floor. Bystanders come last. They have to
    /// go, too, because the elevator opens only when nobody is left.
    /// </summary>
    private List<Figure> FindFoes(Sight sight, FloorHolder floor)
    {
        if (sight.Rivals.Count > 1) return [.. sight.Rivals.Where(rival => rival.Key != _seat.Player).Select(static rival => rival.Value)];
        var staff = sight.Staff.Where(figure => IsOn(floor, figure.Position)).ToList();
        return staff.Exists(static figure => figure.IsHostile) ? staff.FindAll(static figure => figure.IsHostile) : staff;
    }

    private static bool IsOn(FloorHolder floor, Vector3 place) => place.Y >= floor.Bottom && place.Y < floor.Bottom + floor.height;

    private static Vector3? FindErrand(Sight sight, CharacterMovement hero, FloorHolder floor)
    {
        var presents = sight.PresentsFor(hero).Where(present => IsOn(floor, present)).ToList();
        return presents.Count > 0 ? presents.MinBy(present => Walker.WayTo(hero, present)) : sight.OpenDoor + Vector3.Up * TorsoHeight;
    }

    /// <summary>
    /// Returns the spot beside the left door of a shut meeting room, where heroes can open the room. Null if no room is shut. Heroes who
    /// were shut out stand left of that door, and can reach only this spot.
    /// </summary>
    private static FloorEnterTrigger? FindMeetingExit(FloorHolder floor) => CameraFloorMovement.Instance.IsFollowingHeroes
        ? null
        : floor.GetComponentsInChildren<FloorEnterTrigger>().MinBy(static spot => spot.Transform.Position.X);

    private void OpenRoom(CharacterMovement hero, FloorEnterTrigger spot)
    {
        if (_walker.GoTo(hero, spot.Transform.Position, MeetingExitRange)) _seat.Controller.Tap(EControl.Use);
    }

    private void Hunt(CharacterMovement hero, Figure foe, bool isSpecialReady)
    {
        if (_fighter.TryAttackFromAfar(hero, foe, isSpecialReady) || _fighter.TryAttack(hero, foe)) return;
        _walker.GoTo(hero, foe.Position.WithX(foe.ExpectedX), within: 1);
    }

    private void Leave(Sight sight, CharacterMovement hero, FloorHolder floor)
    {
        if (floor is { HasElevatorUp: true, HighestElevator: { } exit })
        {
            var isThere = _walker.GoTo(hero, exit.FloorPosition + Vector3.Up * TorsoHeight, ElevatorRange);
            if (isThere && sight.OpenElevator == exit) _seat.Controller.Tap(EControl.Use);
        }
        else if (floor.FloorInfo is not { isVictoryFloor: true })
            _walker.GoTo(hero, hero.Position.WithY(floor.Bottom + floor.height + TorsoHeight), within: 1);
    }
}

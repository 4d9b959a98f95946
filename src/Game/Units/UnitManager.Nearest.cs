namespace CornerOffice.Units;

/// <content>
/// Queries that return one unit. A unit that is passed as <c>lookingUnit</c> is never returned. Queries whose names begin with Find leave
/// out units that are busy working, except for <see cref="FindNearestBoss"/>. Those that begin with Get include them.
/// </content>
public sealed partial class UnitManager
{
    /// <summary>A distance that some searches add to their range.</summary>
    private const float SightMargin = 0.2f;

    public Unit? FindNearestEnemyUnit(Unit lookingUnit, float sightDistance, float homingViewAngle) =>
        FindNearestEnemyUnit(lookingUnit, lookingUnit.Position, sightDistance, homingViewAngle);

    /// <summary>
    /// Returns the nearest enemy around a position, or null. Unless the angle is 360, the enemy must be within a cone of that many
    /// degrees in front of the unit.
    /// </summary>
    public Unit? FindNearestEnemyUnit(Unit lookingUnit, Vector3 pos, float sightDistance, float homingViewAngle)
    {
        var nearest = new Nearest(sightDistance + SightMargin);
        foreach (var unit in _allUnits)
        {
            if (!IsEnemy(lookingUnit, unit) || !IsFree(unit)) continue;
            var way = unit.Position - pos;
            if (homingViewAngle == 360 || Vector3.Angle(lookingUnit.Movement.XZFacingDirection, way) <= homingViewAngle / 2)
                nearest.Offer(unit, way.Magnitude);
        }
        return nearest.Unit;
    }

    public Unit? FindNearestEnemyUnit(Unit lookingUnit, Vector3 pos, float range, bool includeFriends)
    {
        var nearest = new Nearest(range);
        foreach (var unit in _allUnits)
            if (IsEnemyOrFriend(lookingUnit, unit, includeFriends) && IsFree(unit))
                nearest.Offer(unit, Vector3.Distance(unit.Position, pos));
        return nearest.Unit;
    }

    /// <summary>
    /// Returns the nearest enemy to the right (1) or to the left (-1), or null. The enemy must be within <paramref name="sightXDistance"/>
    /// sideways and <paramref name="sightYDistance"/> up or down. Its distance in a straight line must also be less than
    /// <paramref name="sightXDistance"/> plus <see cref="SightMargin"/>. With <paramref name="includeFriends"/>, friends count, too.
    /// </summary>
    public Unit? FindNearestEnemyUnit(Unit lookingUnit, int xDirection, float sightXDistance, float sightYDistance, bool includeFriends)
    {
        var nearest = new Nearest(sightXDistance + SightMargin);
        foreach (var unit in _allUnits)
        {
            if (!IsEnemyOrFriend(lookingUnit, unit, includeFriends) || !IsFree(unit)) continue;
            var way = unit.Position - lookingUnit.Position;
            if (Mathf.SideOf(way.X) == xDirection && MathF.Abs(way.X) < sightXDistance && MathF.Abs(way.Y) < sightYDistance)
                nearest.Offer(unit, way.Magnitude);
        }
        return nearest.Unit;
    }

    /// <summary>Returns the nearest enemy on a storey, to the right (1), to the left (-1) or on either side (0), or null.</summary>
    public Unit? FindNearestEnemyUnit(Unit lookingUnit, int xDirection, int floorNumber)
    {
        var nearest = new Nearest(200);
        foreach (var unit in _allUnits)
            if (unit.Floor == floorNumber) OfferEnemy(ref nearest, lookingUnit, unit, xDirection);
        return nearest.Unit;
    }

    /// <summary>Returns the nearest enemy to the right (1), to the left (-1) or on either side (0), or null.</summary>
    public Unit? FindNearestEnemyUnitInDirection(Unit lookingUnit, int xDirection)
    {
        var nearest = new Nearest(400);
        foreach (var unit in _allUnits) OfferEnemy(ref nearest, lookingUnit, unit, xDirection);
        return nearest.Unit;
    }

    /// <summary>
    /// Returns the target of a homing shot: the nearest enemy ahead on the unit's storey, or else behind. Null if there is none.
    /// </summary>
    public Unit? FindHomingTarget(Unit lookingUnit) =>
        FindNearestEnemyUnit(lookingUnit, lookingUnit.Movement.FacingDirection, lookingUnit.Floor)
        ?? FindNearestEnemyUnit(lookingUnit, 0, lookingUnit.Floor);

    public Unit? FindNearestUnitOfFaction(FactionType faction, Vector3 pos, int xDirection, int floorNumber)
    {
        var nearest = new Nearest(100);
        foreach (var unit in _allUnits)
        {
            if (unit.Faction != faction || !IsFree(unit) || unit.Floor != floorNumber) continue;
            var way = unit.Position - pos;
            if (IsOnSide(way, xDirection)) nearest.Offer(unit, way.Magnitude);
        }
        return nearest.Unit;
    }

    /// <summary>Returns the nearest living boss, even one that is busy working, or null.</summary>
    public Unit? FindNearestBoss(Unit lookingUnit, float range)
    {
        var nearest = new Nearest(range);
        foreach (var unit in _allUnits)
            if (unit != lookingUnit && unit.IsBoss && unit.Health.IsAlive)
                nearest.Offer(unit, Vector3.Distance(unit.Position, lookingUnit.Position));
        return nearest.Unit;
    }

    public Unit? FindNearestAlly(Unit lookingUnit, Vector3 pos, float sightDistance)
    {
        var nearest = new Nearest(sightDistance + SightMargin);
        foreach (var unit in _allUnits)
            if (unit != lookingUnit && IsAlly(lookingUnit.Faction, unit.Faction) && IsFree(unit))
                nearest.Offer(unit, Vector3.Distance(unit.Position, pos));
        return nearest.Unit;
    }

    /// <summary>Returns the nearest enemy of a side, or null. Enemies who are busy working count, but not those behind a ceiling.</summary>
    public Unit? GetClosestEnemyFromObjectXZ(Transform objectTransform, FactionType faction)
    {
        var nearest = new Nearest(60);
        foreach (var unit in _allUnits)
            if (IsEnemy(faction, unit.Faction) && unit.Health.IsAlive
                && !FloorHolder.IsCeilingBetween(objectTransform.Position, unit.Position))
                nearest.Offer(unit, Vector3.Distance(unit.Position, objectTransform.Position));
        return nearest.Unit;
    }

    /// <summary>
    /// Returns the nearest enemy on the unit's storey, to the right (1) or to the left (-1), even one that is busy working, or null.
    /// </summary>
    public Unit? GetClosestEnemyOnFloor(Unit lookingUnit, int direction)
    {
        var nearest = new Nearest(60);
        foreach (var unit in _allUnits)
        {
            var way = unit.Position.X - lookingUnit.Position.X;
            if (IsLivingEnemyOnFloor(lookingUnit, unit) && Mathf.SideOf(way) == direction) nearest.Offer(unit, MathF.Abs(way));
        }
        return nearest.Unit;
    }

    /// <summary>
    /// Returns the furthest enemy on the unit's storey, to the right (1) or to the left (-1), even one that is busy working, or null.
    /// </summary>
    public Unit? GetFurthestEnemyOnFloor(Unit lookingUnit, int direction)
    {
        // The distances are offered as negative numbers, so the furthest unit has the smallest one.
        var furthest = new Nearest(0);
        foreach (var unit in _allUnits)
        {
            var way = unit.Position.X - lookingUnit.Position.X;
            if (IsLivingEnemyOnFloor(lookingUnit, unit) && Mathf.SideOf(way) == direction) furthest.Offer(unit, -MathF.Abs(way));
        }
        return furthest.Unit;
    }

    /// <summary>
    /// Returns the nearest living unit of another side on <paramref name="floorCount"/> storeys, beginning with <paramref name="floor"/>,
    /// or null.
    /// </summary>
    public Unit? GetNearestOther(Vector3 place, int floor, int floorCount, FactionType lookingFaction)
    {
        var nearest = new Nearest(FarAway);
        foreach (var unit in _allUnits)
            if (unit.Faction != lookingFaction && IsAliveWithin(unit, floor, floorCount))
                nearest.Offer(unit, Vector3.Distance(unit.Position, place));
        return nearest.Unit;
    }

    /// <summary>
    /// Returns the nearest living unit of another side on <paramref name="floorCount"/> storeys, beginning with <paramref name="floor"/>.
    /// Null if there is none, or if any of them is on the screen.
    /// </summary>
    public Unit? GetNearestOtherOutOfPicture(Vector3 place, int floor, int floorCount, FactionType lookingFaction)
    {
        foreach (var unit in _allUnits)
            if (unit.Faction != lookingFaction && IsAliveWithin(unit, floor, floorCount)
                && CameraManager.Instance.IsOnScreen(unit.Position, xBuffer: 0, yBuffer: 0)) return null;
        return GetNearestOther(place, floor, floorCount, lookingFaction);
    }

    /// <summary>Returns the nearest living unit of any side on the unit's storey, to the right (1) or to the left (-1), or null.</summary>
    public Unit? GetClosestUnitOnFloor(Unit lookingUnit, float maxXRange, float maxYRange, int direction)
    {
        var nearest = new Nearest(maxXRange);
        foreach (var unit in _allUnits)
        {
            if (unit == lookingUnit || !unit.Health.IsAlive || unit.Floor != lookingUnit.Floor) continue;
            var way = unit.Position - lookingUnit.Position;
            if (Mathf.SideOf(way.X) == direction && MathF.Abs(way.Y) < maxYRange) nearest.Offer(unit, MathF.Abs(way.X));
        }
        return nearest.Unit;
    }

    /// <summary>Returns any enemy on the unit's storey within reach, not necessarily the nearest, or null.</summary>
    public Unit? GetNearbyEnemy(Unit lookingUnit, float xRange, bool includeDead)
    {
        foreach (var unit in _allUnits)
            if (IsEnemyOnFloor(lookingUnit, unit, includeDead) && MathF.Abs(unit.Position.X - lookingUnit.Position.X) < xRange) return unit;
        return null;
    }

    private static void OfferEnemy(ref Nearest nearest, Unit lookingUnit, Unit unit, int xDirection)
    {
        if (!IsEnemy(lookingUnit, unit) || !IsFree(unit)) return;
        var way = unit.Position - lookingUnit.Position;
        if (IsOnSide(way, xDirection)) nearest.Offer(unit, way.Magnitude);
    }

    private static bool IsEnemy(Unit lookingUnit, Unit unit) => unit != lookingUnit && IsEnemy(lookingUnit.Faction, unit.Faction);

    private static bool IsEnemyOrFriend(Unit lookingUnit, Unit unit, bool includeFriends) =>
        includeFriends ? unit != lookingUnit : IsEnemy(lookingUnit, unit);

    private static bool IsEnemyOnFloor(Unit lookingUnit, Unit unit, bool includeDead) =>
        IsEnemy(lookingUnit, unit) && (includeDead || unit.Health.IsAlive) && unit.Floor == lookingUnit.Floor;

    private static bool IsLivingEnemyOnFloor(Unit lookingUnit, Unit unit) => IsEnemyOnFloor(lookingUnit, unit, includeDead: false);

    /// <summary>Returns whether a unit can be a target: alive, not busy working, and not in an elevator.</summary>
    internal static bool IsFree(Unit unit) =>
        unit.Health.IsAlive && !unit.Movement.IsBusyWorking() && !unit.Movement.IsInAnElevator;

    /// <summary>
    /// Returns whether a unit is on the right (1) or left (-1) side. 0 accepts both sides, and a unit straight above counts as on the
    /// right.
    /// </summary>
    private static bool IsOnSide(Vector3 way, int xDirection) => xDirection == 0 || Mathf.SideOf(way.X) == xDirection;
}

namespace CornerOffice.Units;

/// <content>Queries about several units. Callers may change the returned lists, which are new unless the caller has passed one.</content>
public sealed partial class UnitManager
{
    /// <summary>Returns all enemies around a position, the nearest first. Enemies who are busy working are left out.</summary>
    public List<Unit> FindNearestEnemyUnits(Unit lookingUnit, Vector3 pos, float sightDistance, bool includeDead) =>
        FindNearestEnemyUnits(lookingUnit, pos, sightDistance, includeDead, found: []);

    /// <summary>
    /// Finds all enemies around a position, the nearest first, and puts them into <paramref name="found"/>, so that no new list is
    /// needed. Enemies who are busy working are left out.
    /// </summary>
    public List<Unit> FindNearestEnemyUnits(Unit lookingUnit, Vector3 pos, float sightDistance, bool includeDead, List<Unit> found)
    {
        found.Clear();
        foreach (var unit in _allUnits)
        {
            if (!IsEnemy(lookingUnit, unit) || !(includeDead || unit.Health.IsAlive) || unit.Movement.IsBusyWorking()) continue;
            var distance = Vector3.Distance(unit.Position, pos);
            if (distance >= sightDistance + SightMargin) continue;
            var place = 0;
            while (place < found.Count && Vector3.Distance(found[place].Position, pos) <= distance) place++;
            found.Insert(place, unit);
        }
        return found;
    }

    /// <summary>
    /// Returns the enemies of a side on a storey. The side need not be that of <paramref name="lookingUnit"/>, which is left out.
    /// </summary>
    public List<Unit> GetAllEnemiesOnFloor(Unit? lookingUnit, int floor, FactionType lookingFaction, bool includeDead) =>
        _allUnits.FindAll(unit => unit != lookingUnit && IsEnemy(lookingFaction, unit.Faction) && IsThere(unit, floor, includeDead));

    public List<Unit> GetAllEnemiesOnFloor(Unit lookingUnit, bool includeDead) =>
        GetAllEnemiesOnFloor(lookingUnit, lookingUnit.Floor, lookingUnit.Faction, includeDead);

    public List<Unit> GetNearbyEnemiesOnFloor(Unit lookingUnit, float xRange, bool includeDead)
    {
        var found = GetAllEnemiesOnFloor(lookingUnit, includeDead);
        found.RemoveAll(unit => MathF.Abs(unit.Position.X - lookingUnit.Position.X) > xRange);
        return found;
    }

    /// <summary>
    /// Returns the enemies on the unit's storey who can be targets, to the right (1), to the left (-1) or on both sides (0).
    /// </summary>
    public List<Unit> GetAllEnemiesOnFloorInDirection(Unit lookingUnit, int direction) => _allUnits.FindAll(unit =>
        IsLivingEnemyOnFloor(lookingUnit, unit) && IsFree(unit) && IsOnSide(unit.Position - lookingUnit.Position, direction));

    /// <summary>Returns all units that heroes attack.</summary>
    public List<Unit> GetAllEnemies(bool includeDead) =>
        _allUnits.FindAll(unit => IsEnemy(FactionType.Hero, unit.Faction) && (includeDead || unit.Health.IsAlive));

    public List<Unit> GetAllOtherUnitsOnFloor(int floor, Unit? searchingUnit, bool includeDead) =>
        _allUnits.FindAll(unit => unit != searchingUnit && IsThere(unit, floor, includeDead));

    /// <summary>
    /// Puts the other living units of a storey into <paramref name="found"/>, so that a caller in every frame needs no new list.
    /// </summary>
    public void GetOtherLivingUnitsOnFloor(int floor, Unit searchingUnit, List<Unit> found)
    {
        found.Clear();
        foreach (var unit in _allUnits)
            if (unit != searchingUnit && IsThere(unit, floor, includeDead: false)) found.Add(unit);
    }

    /// <summary>Returns all units of the unit's own side on a storey, itself included.</summary>
    public List<Unit> GetAllSameUnitsOnFloor(int floor, Unit searchingUnit, bool includeDead) =>
        _allUnits.FindAll(unit => unit.Faction == searchingUnit.Faction && IsThere(unit, floor, includeDead));

    public List<Unit> FindEnemiesInRange(Unit lookingUnit, float maxDistance, bool includeDead, bool includeNeutrals) =>
        _allUnits.FindAll(unit => IsWanted(lookingUnit, unit, includeDead, includeNeutrals)
            && Vector3.Distance(unit.HeadPosition, lookingUnit.HeadPosition) < maxDistance);

    /// <summary>
    /// Returns the number of living enemies of a side on <paramref name="floorCount"/> storeys, beginning with <paramref name="floor"/>.
    /// The unit itself isn't counted.
    /// </summary>
    public int NumberOfEnemiesOnFloor(Unit? lookingUnit, int floor, int floorCount, FactionType lookingFaction)
    {
        var count = 0;
        foreach (var unit in _allUnits)
            if (unit != lookingUnit && IsEnemy(lookingFaction, unit.Faction) && IsAliveWithin(unit, floor, floorCount)) count++;
        return count;
    }

    /// <summary>
    /// Returns the number of living units of other sides on <paramref name="floorCount"/> storeys, beginning with
    /// <paramref name="floor"/>.
    /// </summary>
    public int NumberOfOthersOnFloor(int floor, int floorCount, FactionType lookingFaction)
    {
        var count = 0;
        foreach (var unit in _allUnits)
            if (unit.Faction != lookingFaction && IsAliveWithin(unit, floor, floorCount)) count++;
        return count;
    }

    /// <summary>
    /// Returns the number of living enemies on <paramref name="floorCount"/> storeys, beginning with <paramref name="floor"/>. Enemies who
    /// are on another side for a while count, too.
    /// </summary>
    public int CountEnemiesWithin(int floor, int floorCount)
    {
        var count = 0;
        foreach (var unit in _allUnits)
        {
            var isEnemy = unit.Faction == FactionType.Enemy || unit.OriginalFaction == FactionType.Enemy;
            if (isEnemy && IsAliveWithin(unit, floor, floorCount)) count++;
        }
        return count;
    }

    /// <summary>
    /// Returns whether a living boss is on one of <paramref name="floorCount"/> storeys, beginning with <paramref name="floor"/>.
    /// </summary>
    public bool HasBossWithin(int floor, int floorCount)
    {
        foreach (var unit in _allUnits)
            if (unit.IsBoss && IsAliveWithin(unit, floor, floorCount)) return true;
        return false;
    }

    /// <summary>Sorts a list of units in place, the nearest first.</summary>
    public static void SortUnitsByDistance(Vector3 center, List<Unit> units) => units.Sort((a, b) =>
        (a.Position - center).SqrMagnitude.CompareTo((b.Position - center).SqrMagnitude));

    /// <summary>Returns the living enemies to whom the colliders belong, without those behind a ceiling.</summary>
    public List<Unit> GetAllEnemyUnitsInColliders(IReadOnlyList<Collider> colliders, Unit searchingUnit)
    {
        var found = new List<Unit>();
        foreach (var collider in colliders)
        {
            var unit = collider.GetComponentInParent<Unit>();
            if (unit != null && unit.Health.IsAlive && IsHitBy(searchingUnit, unit)) found.AddIfNotContained(unit);
        }
        return found;
    }

    /// <summary>
    /// Returns the health of the enemies to whom the colliders belong, even of dead ones, without those behind a ceiling.
    /// </summary>
    public List<Health> GetAllEnemyHealthsInColliders(IReadOnlyList<Collider> colliders, Unit searchingUnit)
    {
        var found = new List<Health>();
        foreach (var collider in colliders)
        {
            var health = collider.GetComponentInParent<Health>();
            if (health != null && IsHitBy(searchingUnit, health.Unit)) found.AddIfNotContained(health);
        }
        return found;
    }

    // The order of the arguments of IsEnemy matters: a unit is hit if it would attack the searching unit. Units of FactionType.None attack
    // nobody, so they are hit only with friendly fire.
    private static bool IsHitBy(Unit searchingUnit, Unit unit) =>
        IsEnemy(unit, searchingUnit) && !FloorHolder.IsCeilingBetween(searchingUnit.Position, unit.Position);

    private static bool IsThere(Unit unit, int floor, bool includeDead) => (includeDead || unit.Health.IsAlive) && unit.Floor == floor;

    private static bool IsAliveWithin(Unit unit, int floor, int floorCount) =>
        unit.Health.IsAlive && unit.Floor >= floor && unit.Floor < floor + floorCount;

    private static bool IsWanted(Unit lookingUnit, Unit unit, bool includeDead, bool includeNeutrals) =>
        IsEnemy(lookingUnit, unit) && (includeDead || unit.Health.IsAlive) && (includeNeutrals || unit.Faction != FactionType.Neutral);
}

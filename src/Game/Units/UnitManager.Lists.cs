namespace CornerOffice.Units;

/// <content>Several units at once. Every answer is a list of the caller's own.</content>
public sealed partial class UnitManager
{
    /// <summary>All enemies around a place who are not busy, the nearest first.</summary>
    public List<Unit> FindNearestEnemyUnits(Unit lookingUnit, Vector3 pos, float sightDistance, bool includeDead) =>
        FindNearestEnemyUnits(lookingUnit, pos, sightDistance, includeDead, found: []);

    /// <summary>The same into a list that is used again.</summary>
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

    /// <summary>Those on a storey who fight a side that need not be the unit's own.</summary>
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

    /// <summary>Enemies on the unit's storey who are not busy, to the right (1), to the left (-1) or anywhere (0).</summary>
    public List<Unit> GetAllEnemiesOnFloorInDirection(Unit lookingUnit, int direction) => _allUnits.FindAll(unit =>
        IsLivingEnemyOnFloor(lookingUnit, unit) && IsFree(unit) && IsOnSide(unit.Position - lookingUnit.Position, direction));

    /// <summary>All who fight the heroes.</summary>
    public List<Unit> GetAllEnemies(bool includeDead) =>
        _allUnits.FindAll(unit => IsEnemy(FactionType.Hero, unit.Faction) && (includeDead || unit.Health.IsAlive));

    public List<Unit> GetAllOtherUnitsOnFloor(int floor, Unit? searchingUnit, bool includeDead) =>
        _allUnits.FindAll(unit => unit != searchingUnit && IsThere(unit, floor, includeDead));

    /// <summary>Into a list that is used again, for a caller that asks every frame.</summary>
    public void GetOtherLivingUnitsOnFloor(int floor, Unit searchingUnit, List<Unit> found)
    {
        found.Clear();
        foreach (var unit in _allUnits)
            if (unit != searchingUnit && IsThere(unit, floor, includeDead: false)) found.Add(unit);
    }

    /// <summary>All of the unit's own side, itself included.</summary>
    public List<Unit> GetAllSameUnitsOnFloor(int floor, Unit searchingUnit, bool includeDead) =>
        _allUnits.FindAll(unit => unit.Faction == searchingUnit.Faction && IsThere(unit, floor, includeDead));

    public List<Unit> FindEnemiesInRange(Unit lookingUnit, float maxDistance, bool includeDead, bool includeNeutrals) =>
        _allUnits.FindAll(unit => IsWanted(lookingUnit, unit, includeDead, includeNeutrals)
            && Vector3.Distance(unit.HeadPosition, lookingUnit.HeadPosition) < maxDistance);

    /// <summary>How many living enemies of a side there are on some storeys, without the unit itself.</summary>
    public int NumberOfEnemiesOnFloor(Unit? lookingUnit, int floor, int floorCount, FactionType lookingFaction)
    {
        var count = 0;
        foreach (var unit in _allUnits)
            if (unit != lookingUnit && IsEnemy(lookingFaction, unit.Faction) && IsAliveWithin(unit, floor, floorCount)) count++;
        return count;
    }

    /// <summary>How many living units of other sides there are on some storeys.</summary>
    public int NumberOfOthersOnFloor(int floor, int floorCount, FactionType lookingFaction)
    {
        var count = 0;
        foreach (var unit in _allUnits)
            if (unit.Faction != lookingFaction && IsAliveWithin(unit, floor, floorCount)) count++;
        return count;
    }

    /// <summary>Whether a living boss is on one of some storeys, counted from the lowest.</summary>
    public bool HasBossWithin(int floor, int floorCount)
    {
        foreach (var unit in _allUnits)
            if (unit.IsBoss && IsAliveWithin(unit, floor, floorCount)) return true;
        return false;
    }

    /// <summary>Sorts the list itself, the nearest first.</summary>
    public static void SortUnitsByDistance(Vector3 center, List<Unit> units) => units.Sort((a, b) =>
        (a.Position - center).SqrMagnitude.CompareTo((b.Position - center).SqrMagnitude));

    /// <summary>The enemies to whom some colliders belong, on the unit's storey; a move hands over what it touches.</summary>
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

    /// <summary>The same for their health; the dead count too.</summary>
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

    // Asked of the one who is hit: the hostility of two sides is not always mutual.
    private static bool IsHitBy(Unit searchingUnit, Unit unit) =>
        IsEnemy(unit, searchingUnit) && !FloorHolder.IsCeilingBetween(searchingUnit.Position, unit.Position);

    private static bool IsThere(Unit unit, int floor, bool includeDead) => (includeDead || unit.Health.IsAlive) && unit.Floor == floor;

    private static bool IsAliveWithin(Unit unit, int floor, int floorCount) =>
        unit.Health.IsAlive && unit.Floor >= floor && unit.Floor < floor + floorCount;

    private static bool IsWanted(Unit lookingUnit, Unit unit, bool includeDead, bool includeNeutrals) =>
        IsEnemy(lookingUnit, unit) && (includeDead || unit.Health.IsAlive) && (includeNeutrals || unit.Faction != FactionType.Neutral);
}

namespace CornerOffice.Units;

/// <content>
/// Queries for what units see. Only things on the layer Ground block the view: walls, floors and some furniture, such as server racks.
/// </content>
public sealed partial class UnitManager
{
    private const float GlanceWidth = 0.15f;

    /// <summary>
    /// Returns the enemies that the unit sees, within an angle in degrees of the direction in which it faces. That direction is only known
    /// in levels seen from above. In levels seen from the side, pass 360 to find the enemies on both sides.
    /// </summary>
    public List<Unit> FindEnemiesInSight(Unit lookingUnit, float maxAngle, float maxDistance, bool includeDead, bool includeNeutrals) =>
        FindEnemiesInSight(lookingUnit, lookingUnit.Movement.XZFacingDirection, maxAngle, maxDistance, includeDead, includeNeutrals);

    /// <summary>Returns the enemies that the unit sees, within an angle in degrees of a direction.</summary>
    public List<Unit> FindEnemiesInSight(
        Unit lookingUnit, Vector3 lookingDirection, float maxAngle, float maxDistance, bool includeDead, bool includeNeutrals) =>
        _allUnits.FindAll(unit => IsWanted(lookingUnit, unit, includeDead, includeNeutrals)
            && IsInView(lookingUnit, unit, lookingDirection, maxAngle, maxDistance));

    /// <summary>
    /// Returns the nearest living enemy that the unit sees within an angle in degrees of a direction, neutrals included, or null. It
    /// allocates nothing, so it may be called in every frame.
    /// </summary>
    public Unit? FindNearestLivingInSight(Unit lookingUnit, Vector3 lookingDirection, float maxAngle, float maxDistance)
    {
        var nearest = new Nearest(float.MaxValue);
        foreach (var unit in _allUnits)
        {
            if (!IsWanted(lookingUnit, unit, includeDead: false, includeNeutrals: true)) continue;
            if (IsInView(lookingUnit, unit, lookingDirection, maxAngle, maxDistance))
                nearest.Offer(unit, Vector3.Distance(unit.Position, lookingUnit.Position));
        }
        return nearest.Unit;
    }

    public Unit? FindClosestEnemyInSight(Unit lookingUnit, float maxAngle, float maxDistance, bool includeDead)
    {
        var looker = lookingUnit.Movement;
        var facing = LevelManager.MovingOnXZ ? looker.XZFacingDirection : Vector3.Right * looker.FacingDirection;
        var nearest = new Nearest(maxDistance + 20);
        foreach (var unit in _allUnits)
            if (IsWanted(lookingUnit, unit, includeDead, includeNeutrals: true)
                && IsInView(lookingUnit, unit, facing, maxAngle, maxDistance) && CanSeeBody(lookingUnit, unit))
                nearest.Offer(unit, HeadDistance(lookingUnit, unit));
        return nearest.Unit;
    }

    /// <summary>
    /// Returns any living unit, of any side, that the given unit sees, or null. Only for levels seen from above, which have a single
    /// storey.
    /// </summary>
    public Unit? FindEnemyInSight(Unit lookingUnit, float maxAngle, float maxDistance)
    {
        var facing = lookingUnit.Movement.XZFacingDirection;
        foreach (var unit in _allUnits)
            if (unit != lookingUnit && IsThere(unit, 0, includeDead: false) && IsInView(lookingUnit, unit, facing, maxAngle, maxDistance))
                return unit;
        return null;
    }

    /// <summary>Returns the units of any side that are in view in front of an object.</summary>
    /// <param name="found">The list that is filled and returned. Passing the same list in every frame avoids new ones.</param>
    public List<Unit> FindAllUnitsInSightOfObjectXZ(
        Transform lookingObject, float maxAngle, float maxDistance, bool includeDead, List<Unit> found)
    {
        found.Clear();
        var eye = lookingObject.Position.WithY(0);
        var forward = lookingObject.Forward.WithY(0);
        foreach (var unit in _allUnits)
        {
            var way = unit.HeadPosition.WithY(0) - eye;
            if (!(includeDead || unit.Health.IsAlive) || way.Magnitude >= maxDistance) continue;
            if (Vector3.Angle(forward, unit.Position.WithY(0) - eye) >= maxAngle) continue;
            if (IsClear(eye, way, 0.33f, way.Magnitude - 0.4f)) found.Add(unit);
        }
        return found;
    }

    /// <summary>
    /// Returns a living unit of the same side and storey that is more than <paramref name="xRange"/> units away, or null. Despite the
    /// name, walls between the two don't matter.
    /// </summary>
    public Unit? FindSameUnitsInSight(Unit lookingUnit, float xRange) =>
        GetAllSameUnitsOnFloor(lookingUnit.Floor, lookingUnit, includeDead: false)
            .FindLast(unit => MathF.Abs(unit.Position.X - lookingUnit.Position.X) > xRange);

    /// <summary>
    /// Returns a member of staff nearby who has been charging at somebody for at least half a second, or null. Idle staff use this to
    /// join the charge.
    /// </summary>
    public Unit? FindEnemyAttackingUnitInSightXZ(Unit lookingUnit, float distance)
    {
        foreach (var unit in _allUnits)
        {
            if (unit == lookingUnit || !IsEnemy(FactionType.Hero, unit.Faction) || !unit.Health.IsAlive || unit.AI == null) continue;
            var isAttacking = unit.AI.LastChargeTime > 0 && Time.Now - unit.AI.LastChargeTime > 0.5f && unit.AI.HasPlayerInSight;
            if (isAttacking && Vector3.Distance(unit.Position, lookingUnit.Position) < distance) return unit;
        }
        return null;
    }

    /// <summary>
    /// Finds an enemy at which the unit can aim, and the point of the enemy that the unit sees: the body, else the head, else a point
    /// between body and legs. Returns false if there is none.
    /// </summary>
    public bool FindEnemyAITarget(out EnemyAITarget target, Unit lookingUnit, Vector3 direction, float range, float sightWidth)
    {
        EnemyAITarget? seen = null;
        var eye = lookingUnit.HeadPosition;
        foreach (var unit in _allUnits)
        {
            if (!IsEnemy(lookingUnit, unit) || !IsFree(unit)) continue;
            var distance = (unit.Position - eye).WithZ(0).Magnitude;
            if (distance >= range + 1 || Vector3.Distance(unit.Position, eye + direction * distance) >= sightWidth) continue;
            var hips = Vector3.Lerp(unit.Position, unit.Movement.BetweenLegsPosition, 0.66f);
            seen = AimAt(unit, eye, unit.Position) ?? AimAt(unit, eye, unit.HeadPosition) ?? AimAt(unit, eye, hips) ?? seen;
        }
        target = seen.GetValueOrDefault();
        return seen.HasValue;
    }

    public static bool CanSee(Unit unit, Unit targetUnit) => unit == targetUnit || CanSeePoint(unit, targetUnit.HeadPosition);

    public static bool CanSeePoint(Unit unitLooking, Vector3 pointToTrySee)
    {
        var way = pointToTrySee - unitLooking.HeadPosition;
        return IsClear(unitLooking.HeadPosition + way.Normalized * GlanceWidth, way, GlanceWidth, way.Magnitude - GlanceWidth);
    }

    private static EnemyAITarget? AimAt(Unit unit, Vector3 eye, Vector3 point)
    {
        var way = (point - eye).WithZ(0);
        return IsClear(eye, way, 0.4f, way.Magnitude - 0.2f) ? new(unit, point, way.Normalized) : null;
    }

    /// <summary>Returns whether a unit is near enough, within the angle, and not hidden by a wall between the two heads.</summary>
    private static bool IsInView(Unit lookingUnit, Unit unit, Vector3 direction, float maxAngle, float maxDistance)
    {
        var distance = HeadDistance(lookingUnit, unit);
        if (distance >= maxDistance || Vector3.Angle(direction, unit.Position - lookingUnit.Position) >= maxAngle) return false;
        return IsClear(lookingUnit.HeadPosition, (unit.HeadPosition - lookingUnit.HeadPosition).WithY(0), 0.33f, distance - 0.4f);
    }

    private static bool CanSeeBody(Unit lookingUnit, Unit unit) => IsClear(lookingUnit.HeadPosition,
        unit.Position - lookingUnit.HeadPosition, GlanceWidth, HeadDistance(lookingUnit, unit) - GlanceWidth);

    private static float HeadDistance(Unit a, Unit b) => Vector3.Distance(a.HeadPosition, b.HeadPosition);

    internal static bool IsClear(Vector3 from, Vector3 direction, float radius, float length) =>
        length <= 0 || !Physics.SphereCast(from, radius, direction, out _, length, LayerMasks.Ground);
}

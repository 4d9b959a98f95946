namespace CornerOffice.States;

/// <summary>Finds the place at which a teleport ends.</summary>
internal static class TeleportDestination
{
    private const float ShortOfEnemy = 1.1f;
    private const float ForesightSeconds = 0.05f;
    private const float BodyRadius = 0.5f;

    /// <summary>The greatest height of the hips above the ground, even in a jump.</summary>
    private const float HighestStand = 2.5f;

    /// <summary>Ground that is higher than this above the floor of its storey is a ceiling, not a hill.</summary>
    private const float HighestHill = 2.5f;
    private const float GapRadius = 2;
    private const float GapHeight = 2.5f;
    private const float GapArrivalHeight = 1.4f;
    private const int GapRetries = 20;
    private const float GapAngleStep = 15;
    private const float AbovePartitions = 2.3f;
    private const int OuterWalls = LayerMasks.Ground | LayerMasks.Barrier;

    // The distances that are tried in levels seen from the side: the wanted one, then a little further, then shorter and shorter, and at
    // last 0, which only lifts the character to the height of the arrival.
    private static readonly (float fraction, float extra)[] _distances =
        [(1, 0), (1, 0.33f), (1, 0.66f), (1, 0.99f), (0.82f, 0), (0.66f, 0), (0.5f, 0), (0.33f, 0), (0, 0)];

    public static Vector3 Choose(TeleportMovementState state, CharacterMovement character)
    {
        var unit = character.Unit;
        var isTopDown = LevelManager.MovingOnXZ;
        var start = unit.Position.WithY(state.raiseFromGround + (isTopDown ? 0 : FindFloorHeight(unit)));
        if (state.teleportToEnemy && UnitManager.Instance.FindNearestEnemyUnit(unit, character.FacingDirection, unit.Floor) is { } enemy)
            return BeforeEnemy(state, character, start, enemy);
        if (!isTopDown) return FindRoomAhead(character, start, state.teleportDistance);
        if (state.avoidHero && FindTarget(character.AI) is { } target) return FindGapAround(character, target, state.teleportDistance);
        return StayInRoom(start, character.XZFacingDirection, state.teleportDistance);
    }

    /// <summary>Returns the height at which a unit stands. It may be on a platform.</summary>
    private static float FindFloorHeight(Unit unit) =>
        Physics.Raycast(unit.Position, Vector3.Down, out var platform, HighestStand, LayerMasks.OneWayPlatform)
            ? platform.Point.Y
            : unit.Floor * FloorHolder.StoreyHeight;

    /// <summary>
    /// Returns a place in the same room. A teleport passes partitions and other low walls, but not outer walls, because there is no floor
    /// beyond them.
    /// </summary>
    private static Vector3 StayInRoom(Vector3 start, Vector3 direction, float distance)
    {
        if (Physics.Raycast(start.WithY(AbovePartitions), direction, out var wall, distance + BodyRadius, OuterWalls))
            distance = MathF.Max(0, wall.Distance - BodyRadius);
        return start + direction * distance;
    }

    private static Vector3 BeforeEnemy(TeleportMovementState state, CharacterMovement character, Vector3 start, Unit enemy)
    {
        var foreseenX = enemy.X + enemy.Movement.Torso.Velocity.X * ForesightSeconds;
        var way = foreseenX - ShortOfEnemy * character.FacingDirection - character.Unit.X;
        if (LevelManager.MovingOnXZ)
        {
            Log.Error("Not working right ", character);
            return start + character.XZFacingDirection * way;
        }
        var point = start.PlusX(way);
        var above = point.WithY(character.Floor * FloorHolder.StoreyHeight + HighestHill);
        if (Physics.Raycast(above, Vector3.Down, out var hill, HighestHill, LayerMasks.Ground))
            point.Y = MathF.Max(point.Y, hill.Point.Y + state.raiseFromGround);

        // A boss who has run off the roof is not followed.
        return MayArriveAt(point, character, start) ? point : character.Unit.Position;
    }

    private static Vector3 FindRoomAhead(CharacterMovement character, Vector3 start, float distance)
    {
        foreach (var (fraction, extra) in _distances)
        {
            var point = start.PlusX(character.FacingDirection * (distance * fraction + extra));
            if (MayArriveAt(point, character, start) && !Surroundings.HasAny(point, BodyRadius, LayerMasks.Solid)) return point;
        }
        return character.Unit.Position;
    }

    /// <summary>
    /// Returns whether a character may arrive at a point. Beyond the outer wall, or beyond doors that keep everybody in, there may be
    /// room, but the character would be lost.
    /// </summary>
    private static bool MayArriveAt(Vector3 point, CharacterMovement character, Vector3 start) => !character.WouldBeLostAt(point)
        && !Physics.Raycast(start, (point - start).Normalized, Vector3.Distance(start, point), LayerMasks.Door);

    private static Unit? FindTarget(EnemyAI? ai)
    {
        if (ai == null) return null;
        if (ai.TargetUnit == null) ai.LookForEnemy();
        return ai.TargetUnit;
    }

    /// <summary>
    /// Returns a free place on the circle around the target, and turns the character so that it will face the target from that place.
    /// Both sides of the circle are tried in turn. If no place is free, returns the middle of the level.
    /// </summary>
    private static Vector3 FindGapAround(CharacterMovement character, Unit target, float distance)
    {
        var center = target.Position.WithY(0);
        var firstAngle = Vector3.Angle(center - character.Position.WithY(0), Vector3.Forward);
        for (var retry = 0; ; retry++)
        {
            var offset = retry * GapAngleStep;
            var heading = MathUtils.AngleToVector(firstAngle + (retry % 2 == 0 ? offset : -offset));
            var outward = new Vector3(-heading.X, 0, heading.Y);
            var point = center + outward * distance;
            var isFree = !Surroundings.HasAny(point.WithY(GapHeight), GapRadius, LayerMasks.Ground | LayerMasks.Player);
            if (!isFree && retry < GapRetries) continue;

            character.ForceFacingDirection(-outward);
            Log.Info($"Found gap {GapRetries - retry}  angleInc {offset}");
            return (isFree ? point : Vector3.Zero).WithY(GapArrivalHeight);
        }
    }
}

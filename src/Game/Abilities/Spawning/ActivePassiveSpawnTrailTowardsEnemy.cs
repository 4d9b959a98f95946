/*
 * Each action picks one enemy and fixes the start and heading of a line. RunUpdate then lays
 * projectiles along it at intervals, until the duration runs out or the target becomes null. The
 * heading isn't updated, so the line doesn't follow an enemy who moves.
 */
namespace CornerOffice.Abilities;

/// <summary>
/// An ability that spawns a line of projectiles along the floor, from the hero toward the farthest enemy in range. Bosses are left out.
/// </summary>
public sealed class ActivePassiveSpawnTrailTowardsEnemy : ActivePassiveActOnCooldown
{
    private const float Range = 5;

    [Template] public Projectile projectilePrefab = null!;
    /// <summary>
    /// With 0.5 here, 0.25 between projectiles, no wait left over and updates of 0.1 seconds,
    /// projectiles appear in the first and fourth updates.
    /// </summary>
    public float duration = 0.5f;

    /// <summary>Seconds between two projectiles.</summary>
    public float delaySpawnDuration = 0.25f;

    public float spacing = 0.3f;
    public Vector3 spawnOffset;

    private Unit? _enemyTarget;
    private Vector3 _direction;
    private Vector3 _lastPosition;
    private float _spawningTime;
    private float _delaySpawning;

    public override bool PerformPassiveAction(Unit unit)
    {
        _spawningTime = duration;
        _enemyTarget = FindFarthestStaff(unit, Range, count: 1) is [var farthest] ? farthest : null;
        if (_enemyTarget == null) return false;
        _direction = (_enemyTarget.Position - unit.Position).Normalized;
        _lastPosition = unit.Position.WithY(0) + _direction + spawnOffset;
        return true;
    }

    public override void RunUpdate(Unit unit, float t)
    {
        base.RunUpdate(unit, t);
        if (_enemyTarget == null || _spawningTime <= 0) return;
        _spawningTime -= t;
        _delaySpawning -= t;
        if (_delaySpawning > 0) return;
        // The wait restarts before the ground check, so an airborne hero uses up a turn. The line
        // doesn't advance then, so it has no gap afterwards.
        _delaySpawning = delaySpawnDuration;
        if (!unit.Movement.IsNearGround() || _lastPosition == _enemyTarget.Position.WithY(0)) return;
        SpawnedProjectiles.Place(projectilePrefab, unit, _lastPosition.WithY(0) + spawnOffset, SpawnedProjectiles.AnyHeading);
        _lastPosition += _direction * spacing;
    }

    public override void ExitPassiveAction() => _enemyTarget = null;
}

namespace CornerOffice.Abilities;

/// <summary>An ability that spawns a projectile above each of the farthest enemies in range. Bosses are left out.</summary>
public sealed class ActivePassiveSpawnProjectileOnTopOfEnemy : ActivePassiveActOnCooldown
{
    private const float Range = 5;

    [Template] public Projectile projectile = null!;
    public int count = 2;

    /// <summary>The projectile's position, relative to the floor below the enemy.</summary>
    public Vector3 spawnOffset;

    public override bool PerformPassiveAction(Unit unit)
    {
        var victims = FindFarthestStaff(unit, Range, count);
        foreach (var victim in victims)
            SpawnedProjectiles.Place(projectile, unit, victim.Position.WithY(0) + spawnOffset, Quaternion.Identity);
        return victims.Count > 0;
    }
}

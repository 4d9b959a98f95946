namespace CornerOffice.Abilities;

/// <summary>Puts a projectile over each of the farthest enemies in range. Bosses get none.</summary>
public sealed class ActivePassiveSpawnProjectileOnTopOfEnemy : ActivePassiveActOnCooldown
{
    private const float Range = 5;

    [Template] public Projectile projectile = null!;
    public int count = 2;

    /// <summary>From the floor under the enemy.</summary>
    public Vector3 spawnOffset;

    public override bool PerformPassiveAction(Unit unit)
    {
        var victims = FindFarthestStaff(unit, Range, count);
        foreach (var victim in victims)
            SpawnedProjectiles.Place(projectile, unit, victim.Position.WithY(0) + spawnOffset, Quaternion.Identity);
        return victims.Count > 0;
    }
}

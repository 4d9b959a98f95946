namespace CornerOffice.Abilities;

/// <summary>Helpers that set up new projectiles for the hero whose ability spawned them.</summary>
internal static class SpawnedProjectiles
{
    public static Quaternion AnyHeading => Quaternion.Euler(0, Random.Range(0f, 360f), 0);

    /// <summary>Spawns a projectile that deals its damage where it is placed.</summary>
    public static void Place(Projectile template, Unit hero, Vector3 position, Quaternion rotation)
    {
        var projectile = EngineObject.Instantiate(template, position, rotation);
        projectile.Setup(hero.Movement);
        projectile.GetComponent<DamageZone>()?.Setup(hero);
    }

    /// <summary>
    /// Makes a projectile follow a target if any player has the passive for it. If the target is null, the projectile finds one by
    /// itself.
    /// </summary>
    public static void ApplyHomingPassives(Projectile projectile, Unit? target)
    {
        if (PassiveManager.Current.ProjectilesCanHome) projectile.SetUpHomingProjectile(target);
        if (PassiveManager.Current.ProjectilesBetterHoming) projectile.IncreaseHoming();
    }
}

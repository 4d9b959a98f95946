namespace CornerOffice.Abilities;

/// <summary>How abilities hand the parts of a new projectile to their hero.</summary>
internal static class SpawnedProjectiles
{
    public static Quaternion AnyHeading => Quaternion.Euler(0, Random.Range(0f, 360f), 0);

    /// <summary>One that does its harm where it is put.</summary>
    public static void Place(Projectile template, Unit hero, Vector3 position, Quaternion rotation)
    {
        var projectile = EngineObject.Instantiate(template, position, rotation);
        projectile.Setup(hero.Movement);
        projectile.GetComponent<DamageZone>()?.Setup(hero);
    }

    /// <summary>Without a target it looks for one.</summary>
    public static void ApplyHomingPassives(Projectile projectile, Unit? target)
    {
        if (PassiveManager.Current.ProjectilesCanHome) projectile.SetUpHomingProjectile(target);
        if (PassiveManager.Current.ProjectilesBetterHoming) projectile.IncreaseHoming();
    }
}

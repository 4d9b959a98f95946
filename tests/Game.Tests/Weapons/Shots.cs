namespace CornerOffice.Tests.Weapons;

/// <summary>Fires projectiles without a gun.</summary>
internal static class Shots
{
    public const float ChestHeight = 1.2f;

    /// <summary>Fires a projectile for a unit, to the right unless a direction is given.</summary>
    public static Projectile Fire(this Unit firer, string template, Vector3 from, Vector3? direction = null)
    {
        var rotation = Quaternion.LookRotation(direction ?? Vector3.Right);
        var shot = EngineObject.Instantiate(Assets.Find<Projectile>(template)!, from, rotation);
        shot.Setup(firer.Movement);
        return shot;
    }

    public static ProjectileDamageDealer Dealer(this Projectile shot) => shot.RequireComponent<ProjectileDamageDealer>();
}

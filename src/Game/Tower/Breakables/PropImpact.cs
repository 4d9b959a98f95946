namespace CornerOffice.Tower;

/// <summary>Creates the damage that a flying prop causes.</summary>
public static class PropImpact
{
    /// <summary>
    /// Returns the damage of a flying prop. Without damage data, the damage is 1. Without a thrower, no hero gets the credit.
    /// </summary>
    public static Damage CreateDamage(
        Rigidbody prop, Vector3 velocity, float momentumM, DamageData? data, Hero? thrower, Health health, Rigidbody victim, Vector3 point)
    {
        var push = velocity * (prop.Mass * momentumM);
        if (data is not null) push += data.extraForce.WithX(MathF.Abs(data.extraForce.X) * (velocity.X < 0 ? -1 : 1));
        return new(thrower == null ? null : thrower.Unit, data?.GetDamage(thrower, health) ?? 1, DamageType.Force, point, push, data)
        {
            damagedRigidbody = victim,
            damagingRigidbody = prop,
            explosionForce = 0.1f * velocity.Magnitude,
        };
    }
}

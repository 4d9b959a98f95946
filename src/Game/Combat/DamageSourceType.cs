namespace CornerOffice.Combat;

/// <summary>What a hit is struck with.</summary>
public enum DamageSourceType
{
    None,
    Arm,
    Leg,
    Projectile,
    Weapon,
    Head,
}

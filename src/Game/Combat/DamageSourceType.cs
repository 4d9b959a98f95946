namespace CornerOffice.Combat;

/// <summary>The part of the body, or the kind of weapon, that hits.</summary>
public enum DamageSourceType
{
    None,
    Arm,
    Leg,
    Projectile,
    Weapon,
    Head,
}

namespace CornerOffice.Combat;

/// <summary>The kind of damage, which decides how a victim reacts.</summary>
public enum DamageType
{
    None,
    Melee,
    OutOfBounds,
    Bullet,
    Electric,
    Panic,
    Force,
    Slap,
    Fire,
    Strangle,
    Slice,
    Agony,
    Groin,
}

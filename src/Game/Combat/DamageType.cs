namespace CornerOffice.Combat;

/// <summary>What kind of harm a hit does, which decides how its victim takes it.</summary>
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

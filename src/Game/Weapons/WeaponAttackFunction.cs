namespace CornerOffice.Weapons;

/// <summary>What a special weapon does when it is fired, beside or instead of shooting. Stands on the weapon's object.</summary>
public abstract class WeaponAttackFunction : Behaviour
{
    public abstract void Attack(CharacterMovement character, Weapon weapon);
}

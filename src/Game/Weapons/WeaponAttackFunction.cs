namespace CornerOffice.Weapons;

/// <summary>
/// The effect of a special weapon when it is fired, in addition to its shots or instead of them. It belongs on the weapon's object.
/// </summary>
public abstract class WeaponAttackFunction : Behaviour
{
    public abstract void Attack(CharacterMovement character, Weapon weapon);
}

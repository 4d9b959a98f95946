namespace CornerOffice.Weapons;

/// <summary>The weapons in a character's hands.</summary>
public class CharacterWeaponVisibility : Behaviour
{
    public void ShowWeapon(WeaponType? type) { }
    public void HideAllWeapons() { }

    /// <summary>Back to the weapon that is always in hand.</summary>
    public void HasExittedMovementState() { }

    public void HideWeapon(WeaponType type) { }
}

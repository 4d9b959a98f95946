namespace CornerOffice.Weapons;

/// <summary>The weapons in a character's hands.</summary>
public class CharacterWeaponVisibility : Behaviour
{
    public void ShowWeapon(WeaponType? type) { }
    public void HideAllWeapons() { }
    public void HideWeapon(WeaponType type) { }
}

namespace CornerOffice.Weapons;

/// <summary>The weapons in a character's hands.</summary>
public class CharacterWeaponVisibility : Behaviour
{
    public void ShowWeapon(WeaponType? type) => throw new NotImplementedException();
    public void HideWeapon(WeaponType type) => throw new NotImplementedException();
}

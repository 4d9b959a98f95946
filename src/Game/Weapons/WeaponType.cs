namespace CornerOffice.Weapons;

/// <summary>What a character can hold in its hands.</summary>
public class WeaponType : ScriptableEnum
{
    public static WeaponType None => GetValue<WeaponType>("None");
    public static WeaponType HideWeapons => GetValue<WeaponType>("Hide Weapons");
}

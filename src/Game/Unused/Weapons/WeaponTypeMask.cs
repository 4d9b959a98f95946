namespace CornerOffice.Weapons;

/// <summary>A selection of weapon types.</summary>
public sealed class WeaponTypeMask : ScriptableEnumMask<WeaponType>;

namespace CornerOffice.Weapons;

/// <summary>The ammunition of an object. The ammunition of heroes is in their <see cref="MoveObject"/>s instead.</summary>
public sealed class Ammo : Behaviour
{
    public int currentAmmo;

    /// <summary>The most rounds that the object holds, or 0 for unlimited ammunition.</summary>
    public int maxAmmo;

    public bool isGun;

    public bool HasAmmo() => maxAmmo == 0 || (currentAmmo > 0 && maxAmmo > 0);
}

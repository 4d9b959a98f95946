namespace CornerOffice.Weapons;

/// <summary>A counter of rounds on an object. The ammunition of heroes is not here, but in their <see cref="MoveObject"/>s.</summary>
public sealed class Ammo : Behaviour
{
    public int currentAmmo;

    /// <summary>0 is unlimited.</summary>
    public int maxAmmo;

    public bool isGun;

    public bool HasAmmo() => maxAmmo == 0 || (currentAmmo > 0 && maxAmmo > 0);
}

namespace CornerOffice.Weapons;

/// <summary>The <see cref="Ammo"/> components of a player.</summary>
public sealed class PlayerAmmoManager : Behaviour
{
    public List<Ammo> moveAmmo = [];

    /// <summary>Does nothing, since the slots of moves fill themselves.</summary>
    public void SetUpPlayerAmmo() { }
}

namespace CornerOffice.Weapons;

/// <summary>The <see cref="Ammo"/> components of a player.</summary>
public sealed class PlayerAmmoManager : Behaviour
{
    public List<Ammo> moveAmmo = [];

    /// <summary>Does nothing, because each <c>MoveObject</c> fills its own ammunition.</summary>
    public void SetUpPlayerAmmo() { }
}

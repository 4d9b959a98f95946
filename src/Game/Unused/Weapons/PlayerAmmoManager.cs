namespace CornerOffice.Weapons;

/// <summary>A player's <see cref="Ammo"/> counters.</summary>
public sealed class PlayerAmmoManager : Behaviour
{
    public List<Ammo> moveAmmo = [];

    /// <summary>There is nothing to set up: a move's slot fills itself.</summary>
    public void SetUpPlayerAmmo() { }
}

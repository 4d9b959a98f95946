namespace CornerOffice.Character;

/// <summary>All that has the colours of one player.</summary>
public sealed class VontelColorConfig
{
    public Material bodyMaterial = null!;

    /// <summary>The tie, and what upgrades add to the hero.</summary>
    public Material tieMaterial = null!;

    public Material weaponMaterial = null!;
    public Material? healthBarMaterial;
    public Material? healthBarGlowMaterial;

    /// <summary>The player's pointer and menus.</summary>
    public Color playerUIColor = Color.White;

    public Color attackTrailsColor = Color.White;

    /// <summary>The numbers that rise from the hero when it is hurt.</summary>
    public Color damageTextColor = Color.White;

    public Material? damageEffectMaterial;
    public Material? bloodMaterial;
}

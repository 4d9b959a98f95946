namespace CornerOffice.Character;

/// <summary>The colours and materials of one player.</summary>
public sealed class VontelColorConfig
{
    public Material bodyMaterial = null!;

    /// <summary>The material of the tie, and of items from a shop that the hero wears.</summary>
    public Material tieMaterial = null!;

    public Material weaponMaterial = null!;
    public Material? healthBarMaterial;
    public Material? healthBarGlowMaterial;

    /// <summary>The colour of the player's cursor and menus.</summary>
    public Color playerUIColor = Color.White;

    public Color attackTrailsColor = Color.White;

    /// <summary>The colour of the numbers for the hero's damage. No such numbers are drawn.</summary>
    public Color damageTextColor = Color.White;

    /// <summary>Has no effect, because <c>EffectsController</c> draws no effects of hits.</summary>
    public Material? damageEffectMaterial;

    /// <summary>Has no effect, because <c>EffectsController</c> draws no blood.</summary>
    public Material? bloodMaterial;
}

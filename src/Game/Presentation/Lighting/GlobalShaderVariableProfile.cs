namespace CornerOffice.Presentation;

/// <summary>The values that a colour profile sets for all materials.</summary>
public sealed class GlobalShaderVariableProfile
{
    /// <summary>The tint of everything that is lit, except characters.</summary>
    public Color levelColor = Color.White;

    /// <summary>The colour of the fog, which gets thicker toward the back wall.</summary>
    public Color fogColor = Color.White;

    /// <summary>A colour that is added to surfaces that face up, except those of characters.</summary>
    public Color upwardSurfaceColor = Color.Black;

    public Color posterEmissionColor = Color.Black;

    /// <summary>The z position at which the fog begins.</summary>
    public float fogStart = -5;

    /// <summary>The distance from <see cref="fogStart"/> to where the fog is thickest.</summary>
    public float fogDistance = 6;

    /// <summary>How much the fog hides where it is thickest, from 0 to 1.</summary>
    public float fogMultiplier;
}

namespace CornerOffice.Presentation;

/// <summary>The values of one colour profile that all materials use.</summary>
public sealed class GlobalShaderVariableProfile
{
    /// <summary>The colour with which everything lit is tinted.</summary>
    public Color levelColor = Color.White;

    /// <summary>The colour of the haze, which gets thicker toward the back wall.</summary>
    public Color fogColor = Color.White;

    /// <summary>A colour that is added to surfaces that face up.</summary>
    public Color upwardSurfaceColor = Color.Black;

    public Color posterEmissionColor = Color.Black;

    /// <summary>The z position at which the haze begins.</summary>
    public float fogStart = -5;

    /// <summary>The distance from there to where the haze is thickest.</summary>
    public float fogDistance = 6;

    /// <summary>How much the haze hides where it is thickest, from 0 to 1.</summary>
    public float fogMultiplier;
}

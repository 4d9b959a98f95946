namespace CornerOffice.Presentation;

/// <summary>The values that all materials read, as one look has them.</summary>
public sealed class GlobalShaderVariableProfile
{
    /// <summary>Tints everything that is lit.</summary>
    public Color levelColor = Color.White;

    /// <summary>The haze that thickens toward the back wall.</summary>
    public Color fogColor = Color.White;

    /// <summary>Added to surfaces that look up.</summary>
    public Color upwardSurfaceColor = Color.Black;

    public Color posterEmissionColor = Color.Black;

    /// <summary>The depth at which the haze begins.</summary>
    public float fogStart = -5;

    /// <summary>Over how much depth it thickens.</summary>
    public float fogDistance = 6;

    /// <summary>How much it hides where it is thickest, 0 to 1.</summary>
    public float fogMultiplier;
}

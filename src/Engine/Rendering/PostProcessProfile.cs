namespace CornerOffice.Engine;

/// <summary>What happens to the finished picture.</summary>
public sealed class PostProcessProfile : DataAsset
{
    public float exposure = 1;

    /// <summary>How much bright things shine beyond their edges.</summary>
    public float bloom = 0.6f;

    /// <summary>How dark the corners are.</summary>
    public float vignette = 1;

    public float contrast = 1;
    public float saturation = 1;

    /// <summary>Everything is seen through a glass of this colour.</summary>
    public Color tint = Color.White;
}

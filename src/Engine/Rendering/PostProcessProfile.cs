namespace CornerOffice.Engine;

/// <summary>Changes that are made to the finished picture.</summary>
public sealed class PostProcessProfile : DataAsset
{
    public float exposure = 1;

    /// <summary>The strength of the glow around bright things.</summary>
    public float bloom = 0.6f;

    /// <summary>How much the corners of the picture are darkened.</summary>
    public float vignette = 1;

    public float contrast = 1;
    public float saturation = 1;

    /// <summary>A colour by which the whole picture is multiplied.</summary>
    public Color tint = Color.White;
}

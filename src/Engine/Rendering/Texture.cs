namespace CornerOffice.Engine;

/// <summary>An image for surfaces.</summary>
public sealed class Texture : DataAsset
{
    /// <summary>Makes an empty image in memory.</summary>
    public static Texture Create(int width, int height) => throw new NotImplementedException();

    public int Width { get; private set; }
    public int Height { get; private set; }

    /// <summary>Row by row from the bottom.</summary>
    public void SetPixels(ReadOnlySpan<Color> pixels) => throw new NotImplementedException();
}

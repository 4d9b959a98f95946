namespace CornerOffice.Engine;

/// <summary>An image for lines and surfaces, made in code.</summary>
public sealed class Texture : DataAsset
{
    private Color[] _pixels = [];

    public int Width { get; private set; }
    public int Height { get; private set; }

    /// <summary>Row by row from the bottom.</summary>
    public ReadOnlySpan<Color> Pixels => _pixels;

    /// <summary>Counts the changes, so that the graphics card's copy can follow.</summary>
    internal int Version { get; private set; }

    public void SetPixels(int width, int height, ReadOnlySpan<Color> pixels)
    {
        if (pixels.Length != width * height) throw new ArgumentException($"{width} × {height} pixels are not {pixels.Length}");
        (Width, Height, _pixels) = (width, height, pixels.ToArray());
        Version++;
    }

    /// <summary>The pixels as the shaders want them: each colour times its opacity.</summary>
    internal ReadOnlySpan<Color> Premultiplied() =>
        Array.ConvertAll(_pixels, static c => new Color(c.R * c.A, c.G * c.A, c.B * c.A, c.A));
}

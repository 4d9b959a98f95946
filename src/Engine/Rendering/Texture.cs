using SkiaSharp;

namespace CornerOffice.Engine;

/// <summary>An image for lines and surfaces. It repeats beyond its edges, and is drawn from a sprite or made in code.</summary>
public sealed class Texture : DataAsset
{
    public Sprite? sprite;

    /// <summary>The height in pixels at which the sprite is drawn.</summary>
    public int height = 64;

    private Color[] _pixels = [];

    public int Width { get; private set; }
    public int Height { get; private set; }

    /// <summary>The pixels, row by row from the bottom.</summary>
    public ReadOnlySpan<Color> Pixels => _pixels;

    /// <summary>The number of changes so far. The graphics card's copy is updated when it differs.</summary>
    internal int Version { get; private set; }

    public void SetPixels(int width, int height, ReadOnlySpan<Color> pixels)
    {
        if (pixels.Length != width * height) throw new ArgumentException($"{width} × {height} pixels are not {pixels.Length}");
        (Width, Height, _pixels) = (width, height, pixels.ToArray());
        Version++;
    }

    protected override void OnLoad()
    {
        if (sprite != null) Draw(sprite);
    }

    private void Draw(IPicture picture)
    {
        using var bitmap =
            new SKBitmap(new SKImageInfo((int)MathF.Ceiling(height * picture.Aspect), height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        canvas.Scale(1, -1, 0, height / 2f);
        picture.Draw(canvas, height);
        SetPixels(bitmap.Width, height, Array.ConvertAll(bitmap.Pixels, ToColor));
    }

    private static Color ToColor(SKColor pixel) => new(pixel.Red / 255f, pixel.Green / 255f, pixel.Blue / 255f, pixel.Alpha / 255f);

    /// <summary>Returns the pixels as shaders need them: each colour is multiplied by its opacity.</summary>
    internal ReadOnlySpan<Color> Premultiplied() =>
        Array.ConvertAll(_pixels, static c => new Color(c.R * c.A, c.G * c.A, c.B * c.A, c.A));
}

using SkiaSharp;

namespace CornerOffice.Engine;

/// <summary>A vector image, which is sharp at every size. Texts show it with <c>&lt;sprite=Name&gt;</c>.</summary>
public sealed class Sprite : DataAsset, IPicture
{
    private static readonly SKPaint _ink = new() { IsAntialias = true };

    /// <summary>The width and height of the grid on which the outlines are drawn. y points down.</summary>
    public Vector2 size = new(24, 24);

    /// <summary>An SVG path. It is drawn in white, so that the sprite can have any colour where it is used.</summary>
    public string path = "";

    /// <summary>Further paths with their own colours. Later ones are drawn over earlier ones.</summary>
    public List<SpriteShape> shapes = [];

    float IPicture.Aspect => size.X / size.Y;
    bool IPicture.IsPlain => shapes.Count == 0;

    void IPicture.Draw(SKCanvas canvas, float height)
    {
        canvas.Scale(height / size.Y);
        Fill(canvas, path, Color.White);
        foreach (var shape in shapes) Fill(canvas, shape.path, shape.color);
    }

    protected internal override IEnumerable<string> FindFaults()
    {
        foreach (var outline in shapes.Select(shape => shape.path).Prepend(path))
            if (outline.Length > 0 && SKPath.ParseSvgPathData(outline) is null) yield return $"this is no path: {outline}";
    }

    private void Fill(SKCanvas canvas, string outline, Color color)
    {
        if (outline.Length == 0) return;
        using var shape = SKPath.ParseSvgPathData(outline);
        if (shape is null) return;
        _ink.ColorF = new(color.R, color.G, color.B, color.A);
        canvas.DrawPath(shape, _ink);
    }
}

public sealed class SpriteShape
{
    public string path = "";
    public Color color = Color.White;
}

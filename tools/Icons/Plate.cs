using SkiaSharp;

namespace CornerOffice.Icons;

/// <summary>
/// The bitmap on which one icon is drawn, with ink and an eraser. It is so fine that the outlines can be traced afterwards.
/// </summary>
internal sealed class Plate : IDisposable
{
    public const int Size = 24;
    public const int PixelsPerUnit = 16;
    public const int Pixels = Size * PixelsPerUnit;

    private readonly SKBitmap _bitmap = new(Pixels, Pixels, SKColorType.Alpha8, SKAlphaType.Premul);
    private readonly SKPaint _paint = new() { IsAntialias = true, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };
    private readonly SKCanvas _canvas;

    public Plate()
    {
        _canvas = new(_bitmap);
        _canvas.Clear();
        _canvas.Scale(PixelsPerUnit);
    }

    /// <summary>The bitmap, with a byte for each pixel, row by row.</summary>
    public byte[] Coverage => _bitmap.Bytes;

    /// <param name="margin">Units by which the shape grows on every side.</param>
    public void Fill(string path, Pen pen, float margin = 0) =>
        Draw(path, pen, margin > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill, 2 * margin);

    public void Stroke(string path, float width, Pen pen) => Draw(path, pen, SKPaintStyle.Stroke, width);

    public void Line(Vector2 from, Vector2 to, float width, Pen pen) =>
        _canvas.DrawLine(from.X, from.Y, to.X, to.Y, PaintFor(pen, SKPaintStyle.Stroke, width));

    public void Dot(Vector2 center, float radius, Pen pen) =>
        _canvas.DrawCircle(center.X, center.Y, radius, PaintFor(pen, SKPaintStyle.Fill, width: 0));

    /// <summary>
    /// Draws something in a square of the given size. The drawing uses the coordinates of a whole icon, from 0 to <see cref="Size"/>, and
    /// is scaled to fit the square.
    /// </summary>
    public void Within(Vector2 center, float size, Action draw)
    {
        _canvas.Save();
        _canvas.Translate(center.X - size / 2, center.Y - size / 2);
        _canvas.Scale(size / Size);
        draw();
        _canvas.Restore();
    }

    public void Dispose()
    {
        _canvas.Dispose();
        _paint.Dispose();
        _bitmap.Dispose();
    }

    private void Draw(string path, Pen pen, SKPaintStyle style, float width)
    {
        if (path.Length == 0) return;
        using var shape = SKPath.ParseSvgPathData(path) ?? throw new FormatException($"This is no path: {path}");
        _canvas.DrawPath(shape, PaintFor(pen, style, width));
    }

    private SKPaint PaintFor(Pen pen, SKPaintStyle style, float width)
    {
        _paint.BlendMode = pen == Pen.Ink ? SKBlendMode.SrcOver : SKBlendMode.DstOut;
        _paint.Style = style;
        _paint.StrokeWidth = width;
        return _paint;
    }
}

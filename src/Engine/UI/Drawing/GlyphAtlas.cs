using SkiaSharp;

namespace CornerOffice.Engine;

/// <summary>
/// One large image of all letters and pictures in use, at the sizes in which they are drawn. Cells must be looked up again in each frame:
/// when the image is full it is cleared, but only between frames.
/// </summary>
internal static class GlyphAtlas
{
    public const int Width = 2048;
    private const int FirstHeight = 2048;
    private const int LargestHeight = 8192;

    /// <summary>Empty pixels between cells. Without them, the edge of a cell would show its neighbour.</summary>
    private const int Gap = 1;

    private static readonly Dictionary<Key, AtlasCell> _cells = [];

    /// <summary>For each column of pixels, how many are taken from the top.</summary>
    private static readonly int[] _taken = new int[Width];

    private static SKSurface _surface = CreateSurface(FirstHeight);
    private static SKRectI _changed;
    private static int _framesSinceClear;

    public static int Height { get; private set; } = FirstHeight;

    /// <summary>Returns the area that has changed since the last call. After the image has grown, that is all of it.</summary>
    public static SKRectI TakeChanges()
    {
        var changed = _changed;
        _changed = SKRectI.Empty;
        return changed;
    }

    /// <summary>Marks everything as changed, for a new texture that has no content yet.</summary>
    public static void MarkAllChanged() => _changed = new(0, 0, Width, Height);

    public static SKPixmap Pixels => _surface.PeekPixels();

    /// <summary>
    /// Makes room for the next frame if the image is nearly full. It is cleared, or enlarged if it was cleared only a short time ago.
    /// </summary>
    public static void BeginFrame()
    {
        _framesSinceClear++;
        if (FreeHeight >= Height / 4) return;
        if (_framesSinceClear > 100 || !Grow()) Clear();
    }

    /// <summary>
    /// Returns the cell of a letter at a size in pixels. The letter may be moved by a fraction of a pixel, have a rim, or be blurred.
    /// </summary>
    public static AtlasCell Find(FontFace face, ushort glyph, float pixels, float fraction = 0, bool rim = false, float softness = 0)
    {
        var key = new Key(face, glyph, (ushort)(pixels * 4), (byte)(fraction * 4), rim, (byte)(softness * 8));
        return _cells.TryGetValue(key, out var cell) ? cell : DrawGlyph(key, face);
    }

    /// <summary>Returns the cell of a picture with this height in pixels.</summary>
    public static AtlasCell Find(IPicture picture, float pixels)
    {
        var key = new Key(picture, 0, (ushort)MathF.Round(pixels), 0, false, 0);
        return _cells.TryGetValue(key, out var cell) ? cell : DrawPicture(key, picture);
    }

    private static AtlasCell DrawGlyph(in Key key, FontFace face)
    {
        using var font = new SKFont(face.Typeface, key.Size / 4f) { Subpixel = true, Hinting = SKFontHinting.None };
        using var ink = new SKPaint { IsAntialias = true, Color = SKColors.White };
        using var white = SKColorFilter.CreateBlendMode(SKColors.White, SKBlendMode.SrcIn);

        // Only an emoji itself has colours. Its rim and its glow take the colour that the text gives them.
        if (key.HasRim || key.Softness > 0) ink.ColorFilter = white;
        var reach = 1f;
        if (key.HasRim)
        {
            (ink.Style, ink.StrokeWidth, ink.StrokeJoin) = (SKPaintStyle.StrokeAndFill, font.Size * 0.14f, SKStrokeJoin.Round);
            reach += font.Size * 0.07f;
        }
        if (key.Softness > 0)
        {
            var blur = font.Size * key.Softness / 8 * 0.12f;
            ink.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
            reach += blur * 3;
        }
        Span<ushort> glyphs = [key.Glyph];
        Span<float> widths = [0];
        Span<SKRect> bounds = [default];
        font.GetGlyphWidths(glyphs, widths, bounds);
        if (bounds[0].IsEmpty) return _cells[key] = default;

        var box = bounds[0];
        box.Offset(key.Fraction / 4f, 0);
        box.Inflate(reach, reach);
        using var outline = new SKTextBlobBuilder();
        outline.AddRun(glyphs, font, new SKPoint(key.Fraction / 4f, 0));
        using var blob = outline.Build();
        var cell = Draw(key, SKRectI.Ceiling(box, true), canvas => canvas.DrawText(blob, 0, 0, ink));
        return HasColors(cell) ? _cells[key] = cell with { HasOwnColors = true } : cell;
    }

    /// <summary>Returns whether not all pixels of a cell are white. The ink is white, so the colours are the letter's own.</summary>
    private static bool HasColors(in AtlasCell cell)
    {
        var pixels = Pixels.GetPixelSpan<uint>();
        for (var y = cell.Y; y < cell.Y + cell.Height; y++)
            foreach (var pixel in pixels.Slice(y * Width + cell.X, cell.Width))
                if (pixel != (pixel & 0xff) * 0x01010101) return true;
        return false;
    }

    private static AtlasCell DrawPicture(in Key key, IPicture picture)
    {
        float height = key.Size;
        return Draw(key, SKRectI.Ceiling(new(0, 0, picture.Aspect * height, height)), canvas => picture.Draw(canvas, height));
    }

    private static AtlasCell Draw(in Key key, SKRectI box, Action<SKCanvas> draw)
    {
        if (!TryPlace(box.Width + Gap, box.Height + Gap, out var x, out var y)) return default;
        var canvas = _surface.Canvas;
        canvas.Save();
        canvas.ClipRect(new(x, y, x + box.Width, y + box.Height));
        canvas.Translate(x - box.Left, y - box.Top);
        draw(canvas);
        canvas.Restore();
        var place = SKRectI.Create(x, y, box.Width, box.Height);
        _changed = _changed.IsEmpty ? place : SKRectI.Union(_changed, place);
        return _cells[key] = new(x, y, box.Width, box.Height, box.Left, box.Top);
    }

    /// <summary>
    /// Finds the highest free place for a cell. Returns false if the atlas is full. Cells of different heights can stand side by side, so
    /// the many sizes of a growing picture take little room.
    /// </summary>
    private static bool TryPlace(int width, int height, out int x, out int y)
    {
        width = Math.Min(width, Width);
        (x, y) = (0, int.MaxValue);
        for (var left = 0; left + width <= Width; left++)
        {
            // If neighbouring columns are equally full, only the first of them is tried.
            if (left > 0 && _taken[left] == _taken[left - 1]) continue;
            var top = TakenAt(left, width);
            if (top < y) (x, y) = (left, top);
        }
        while (y + height > Height)
            if (!Grow()) return false;
        Array.Fill(_taken, y + height, x, width);
        return true;
    }

    /// <summary>Returns how many pixels are taken in the fullest of these columns.</summary>
    private static int TakenAt(int left, int width)
    {
        var taken = 0;
        foreach (var height in _taken.AsSpan(left, width)) taken = Math.Max(taken, height);
        return taken;
    }

    private static int FreeHeight => Height - TakenAt(0, Width);

    private static bool Grow()
    {
        if (Height == LargestHeight) return false;
        var larger = CreateSurface(Height * 2);
        using (var image = _surface.Snapshot()) larger.Canvas.DrawImage(image, 0, 0, SKSamplingOptions.Default);
        _surface.Dispose();
        _surface = larger;
        Height *= 2;
        MarkAllChanged();
        return true;
    }

    /// <summary>Removes all cells, so that the whole image is free again.</summary>
    public static void Clear()
    {
        _cells.Clear();
        Array.Clear(_taken);
        _surface.Canvas.Clear();
        _framesSinceClear = 0;
        MarkAllChanged();
    }

    private static SKSurface CreateSurface(int height) =>
        SKSurface.Create(new SKImageInfo(Width, height, SKColorType.Rgba8888, SKAlphaType.Premul));

    /// <summary>Identifies a cell. Sizes of letters are in quarters of a pixel.</summary>
    private readonly record struct Key(object Source, ushort Glyph, ushort Size, byte Fraction, bool HasRim, byte Softness);
}

/// <summary>
/// A rectangle in the atlas, in pixels. <c>Left</c> and <c>Top</c> say where it is drawn relative to the letter's origin, with y down.
/// </summary>
internal readonly record struct AtlasCell(int X, int Y, int Width, int Height, int Left, int Top)
{
    /// <summary>Whether this is a letter that isn't drawn in the colour of its text, such as an emoji.</summary>
    public bool HasOwnColors { get; init; }

    /// <summary>Returns the colour by which the cell must be multiplied in a text of the given colour.</summary>
    public Color Tint(Color text) => HasOwnColors ? Color.White.WithAlpha(text.A) : text;
}

namespace CornerOffice.Engine;

/// <summary>Draws letters and pictures from the atlas onto a flat surface in the scene.</summary>
internal readonly struct LetterPen
{
    private const float SmallestCell = 16;
    private const float LargestCell = 256;

    private readonly Effects _effects;
    private readonly Matrix4x4 _matrix;
    private readonly Vector2 _topLeft;
    private readonly float _pixelsPerUnit;

    /// <summary>Starts to draw on an object. The upper left corner is in the object's own space.</summary>
    public LetterPen(Effects effects, Transform at, Vector2 topLeft, float pixelsPerUnit)
    {
        _effects = effects;
        _matrix = at.LocalToWorldMatrix;
        _topLeft = topLeft;
        _pixelsPerUnit = pixelsPerUnit * at.LossyScale.Y;
        effects.Begin(at.Position);
    }

    /// <summary>Starts to draw words that belong to no object.</summary>
    public LetterPen(Effects effects, in Matrix4x4 matrix, Vector2 topLeft, float pixelsPerUnit)
    {
        _effects = effects;
        _matrix = matrix;
        _topLeft = topLeft;
        _pixelsPerUnit = pixelsPerUnit;
        effects.Begin((Vector3)matrix.Column3);
    }

    public void Draw(in PlacedGlyph glyph, Color color, bool isRim)
    {
        color = glyph.Color is { } own ? own * color : color;
        if (glyph.Picture is { } picture)
        {
            if (isRim) return;
            var height = glyph.Size * TextLayout.PictureHeight;
            var middle = glyph.Position.Y + glyph.Size * FontFace.CapHeight / 2;
            Draw(picture, new(glyph.Position.X, middle + height / 2), new(height * picture.Aspect, height), color);
            return;
        }
        var pixels = CellSizeFor(glyph.Size);
        DrawCell(GlyphAtlas.Find(glyph.Face, glyph.Glyph, pixels, 0, isRim), glyph.Position + glyph.Offset, glyph.Size / pixels, color);
    }

    /// <summary>Draws a picture whose upper left corner is that of the surface.</summary>
    public void Draw(IPicture picture, Vector2 size, Color color) => Draw(picture, Vector2.Zero, size, color);

    /// <summary>Draws a filled rectangle, for a <see cref="SpriteRenderer"/> without a sprite.</summary>
    public void DrawRectangle(Vector2 size, SpriteFill fill, Color color)
    {
        var shape = fill switch
        {
            SpriteFill.Fade => EffectShape.Fade,
            SpriteFill.Dot => EffectShape.Dot,
            _ => EffectShape.Plain,
        };
        Quad(Vector2.Zero, size, new(-1, -1, 1, 1), shape, color);
    }

    private void Draw(IPicture picture, Vector2 corner, Vector2 size, Color color)
    {
        var cell = GlyphAtlas.Find(picture, CellSizeFor(size.Y));
        Quad(corner, size, RangeOf(cell), EffectShape.Cell, picture.IsPlain ? color : Color.White.WithAlpha(color.A));
    }

    private void DrawCell(in AtlasCell cell, Vector2 origin, float scale, Color color)
    {
        if (cell.Width == 0) return;
        var corner = origin + new Vector2(cell.Left, -cell.Top) * scale;
        Quad(corner, new Vector2(cell.Width, cell.Height) * scale, RangeOf(cell), EffectShape.Cell, cell.Tint(color));
    }

    private void Quad(Vector2 corner, Vector2 size, Vector4 range, EffectShape shape, Color color)
    {
        var (left, top) = (_topLeft.X + corner.X, _topLeft.Y + corner.Y);
        var (right, bottom) = (left + size.X, top - size.Y);
        _effects.Quad(At(left, bottom), At(right, bottom), At(right, top), At(left, top), range, shape, color, color, addsLight: false);
    }

    private Vector3 At(float x, float y) => _matrix.MultiplyPoint3x4(new(x, y, 0));

    /// <summary>
    /// Returns the size at which to ask the atlas for something. Sizes go in steps, so that a moving camera does not fill the atlas. They
    /// are rounded up, since a shrunk letter looks better than an enlarged one.
    /// </summary>
    private float CellSizeFor(float height)
    {
        var pixels = SmallestCell;
        while (pixels < height * _pixelsPerUnit && pixels < LargestCell) pixels *= 1.5f;
        return pixels;
    }

    /// <summary>Returns the left, lower, right and upper edge of a cell. On the atlas, y points down.</summary>
    private static Vector4 RangeOf(in AtlasCell cell) => new(cell.X, cell.Y + cell.Height, cell.X + cell.Width, cell.Y);
}

namespace CornerOffice.Engine;

public enum FillMethod
{
    /// <summary>From left to right.</summary>
    Horizontal,

    /// <summary>From bottom to top.</summary>
    Vertical,

    /// <summary>Clockwise from the top.</summary>
    Radial,
}

/// <summary>Draws a sprite, as large as fits into the rectangle, or a panel if there is no sprite.</summary>
public sealed class Image : Graphic, ISized
{
    private const float GlowReach = 28;

    [Authored] private Sprite? _sprite;
    [Authored] private Color? _shade;
    [Authored] private float _corner;
    [Authored] private float _border;
    [Authored] private Color _borderColor = Color.White;
    [Authored] private Shadow? _shadow;
    [Authored] private FillMethod _fillMethod;
    [Authored] private float _fill = 1;

    public Sprite? Sprite { get => _sprite; set => _sprite = value; }

    /// <summary>The panel's colour at the bottom, or null for the same colour as at the top.</summary>
    public Color? Shade { get => _shade; set => _shade = value; }

    /// <summary>The radius of the panel's corners.</summary>
    public float Corner { get => _corner; set => _corner = value; }

    /// <summary>The width of the line along the panel's edge.</summary>
    public float Border { get => _border; set => _border = value; }

    public Color BorderColor { get => _borderColor; set => _borderColor = value; }

    /// <summary>The shadow of the panel, or null for none.</summary>
    public Shadow? Shadow { get => _shadow; set => _shadow = value; }

    public FillMethod FillMethod { get => _fillMethod; set => _fillMethod = value; }

    /// <summary>The share of the image that is shown, 0 to 1.</summary>
    public float FillAmount { get => _fill; set => _fill = Mathf.Clamp01(value); }

    Vector2 ISized.NaturalSize => _sprite == null ? default : _sprite.size;

    internal override void Paint(UIBatch batch, in DrawSpace space)
    {
        var rect = RectTransform.Rect;
        if (_fill == 0 || rect.Width <= 0 || rect.Height <= 0) return;
        if (_sprite != null) PaintSprite(batch, space, rect, _sprite);
        else PaintPanel(batch, space, rect);
    }

    private void PaintPanel(UIBatch batch, in DrawSpace space, Rect rect)
    {
        var color = ShownColor;
        if (_shadow is not null) PaintShadow(batch, space, rect, _shadow, color.A);
        if (Material != null && Material.emission != Color.Black)
            batch.AddPanel(space, rect, rect, new(Material.emission.WithAlpha(color.A)) { Corner = _corner, Blur = GlowReach });

        batch.AddPanel(space, rect, Visible(rect), new(color, _shade is { } shade ? Shown(shade) : color)
        {
            Corner = _corner,
            Border = _border,
            BorderColor = Shown(_borderColor),
            Fill = _fillMethod == FillMethod.Radial ? _fill : 1,
        });
    }

    private void PaintShadow(UIBatch batch, in DrawSpace space, Rect rect, Shadow shadow, float alpha)
    {
        rect.Position += shadow.offset;
        batch.AddPanel(space, rect, rect, new(shadow.color.WithAlpha(shadow.color.A * alpha)) { Corner = _corner, Blur = shadow.blur });
    }

    private void PaintSprite(UIBatch batch, in DrawSpace space, Rect rect, Sprite sprite)
    {
        var place = FitInto(rect, sprite.size.X / sprite.size.Y);
        var pixels = place.Height * space.PixelsPerUnit;
        var cell = GlyphAtlas.Find(sprite, AtlasSize(pixels));
        if (!space.IsUpright || cell.Height != MathF.Round(pixels))
        {
            PaintCell(batch, space, place, cell);
            return;
        }
        // While its size doesn't change, the sprite is placed on whole pixels and stays sharp.
        var corner = space.ToPixels(place.Min);
        PaintCell(batch, space.Pixels, new(MathF.Round(corner.X), MathF.Round(corner.Y), cell.Width, cell.Height), cell);
    }

    private void PaintCell(UIBatch batch, in DrawSpace space, Rect place, in AtlasCell cell)
    {
        var visible = Visible(place);
        var (width, height) = (cell.Width * visible.Width / place.Width, cell.Height * visible.Height / place.Height);
        var texels = new Rect(cell.X, cell.Y + cell.Height, width, -height);
        batch.AddCell(space, visible, texels, new(ShownColor) { Fill = _fillMethod == FillMethod.Radial ? _fill : 1 });
    }

    private Rect Visible(Rect rect) => _fillMethod switch
    {
        FillMethod.Horizontal => new(rect.X, rect.Y, rect.Width * _fill, rect.Height),
        FillMethod.Vertical => new(rect.X, rect.Y, rect.Width, rect.Height * _fill),
        _ => rect,
    };

    private static Rect FitInto(Rect rect, float aspect)
    {
        var size = rect.Width > rect.Height * aspect
            ? new Vector2(rect.Height * aspect, rect.Height)
            : new(rect.Width, rect.Width / aspect);
        return new(rect.Center - size / 2, size);
    }
}

/// <summary>A blurred copy of a panel behind it. With a bright colour it is a glow.</summary>
public sealed class Shadow
{
    public Color color = new(0, 0, 0, 0.5f);
    public float blur = 16;
    public Vector2 offset;
}

namespace CornerOffice.Engine;

/// <summary>How a sprite renderer without a sprite fills its rectangle.</summary>
public enum SpriteFill
{
    Plain,

    /// <summary>Opaque at the lower edge, transparent at the upper one, for skies.</summary>
    Fade,

    /// <summary>Opaque in the middle, transparent at the rim.</summary>
    Dot,
}

/// <summary>
/// Draws a flat sprite in the scene, or a rectangle if there is none. It is the right way round for a camera that looks in the object's
/// forward direction.
/// </summary>
public sealed class SpriteRenderer : Renderer
{
    [Authored] private Sprite? _sprite;
    [Authored] private SpriteFill _fill;
    [Authored] private Color _color = Color.White;
    [Authored] private Vector2 _size = Vector2.One;

    public Sprite? Sprite { get => _sprite; set => _sprite = value; }
    public SpriteFill Fill { get => _fill; set => _fill = value; }
    public Color Color { get => _color; set => _color = value; }

    /// <summary>The width and height in units, before the object's scale is applied.</summary>
    public Vector2 Size { get => _size; set => _size = value; }

    public override Bounds Bounds => new Bounds(Vector3.Zero, new(_size.X, _size.Y, 0)).Transformed(Transform.LocalToWorldMatrix);

    internal override void Draw(FrameData frame)
    {
        if (_color.A <= 0 || !frame.Sees(Bounds)) return;
        var pen = new LetterPen(frame.Effects, Transform, new(-_size.X / 2, _size.Y / 2), frame.PixelsPerUnitAt(Transform.Position));
        if (_sprite == null) pen.DrawRectangle(_size, _fill, _color);
        else pen.Draw(_sprite, _size, _color);
    }
}

namespace CornerOffice.Engine;

/// <summary>Shows a flat picture in the scene, seen by who looks along the object's forward; without one, a soft dot.</summary>
public sealed class SpriteRenderer : Renderer
{
    [Authored] private Sprite? _sprite;
    [Authored] private Color _color = Color.White;
    [Authored] private Vector2 _size = Vector2.One;

    public Sprite? Sprite { get => _sprite; set => _sprite = value; }
    public Color Color { get => _color; set => _color = value; }

    /// <summary>Width and height before the object's scale.</summary>
    public Vector2 Size { get => _size; set => _size = value; }

    public override Bounds Bounds => new Bounds(Vector3.Zero, new(_size.X, _size.Y, 0)).Transformed(Transform.LocalToWorldMatrix);

    internal override void Draw(FrameData frame)
    {
        if (_color.A <= 0 || !frame.Sees(Bounds)) return;
        var pen = new LetterPen(frame.Effects, Transform, new(-_size.X / 2, _size.Y / 2), frame.PixelsPerUnitAt(Transform.Position));
        if (_sprite == null) pen.DrawDot(_size, _color);
        else pen.Draw(_sprite, _size, _color);
    }
}

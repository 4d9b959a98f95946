namespace CornerOffice.Engine;

/// <summary>Shows a flat image in the scene.</summary>
public sealed class SpriteRenderer : Renderer
{
    [Authored] private Color _color = Color.White;
    [Authored] private Vector2 _size = Vector2.One;

    public Color Color { get => _color; set => _color = value; }

    /// <summary>Width and height before the object's scale.</summary>
    public Vector2 Size { get => _size; set => _size = value; }

    public override Bounds Bounds => throw new NotImplementedException();

    internal override void Draw(FrameData frame) => throw new NotImplementedException();
}

namespace CornerOffice.Engine;

/// <summary>Draws a texture, stretched over the rectangle. Without a texture, it draws nothing.</summary>
public sealed class RawImage : Graphic
{
    [Authored] private Texture? _texture;

    public Texture? Texture { get => _texture; set => _texture = value; }

    internal override void Paint(UIBatch batch, in DrawSpace space)
    {
        if (_texture != null) batch.AddTexture(space, RectTransform.Rect, _texture, new(ShownColor));
    }
}

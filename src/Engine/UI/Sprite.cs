namespace CornerOffice.Engine;

/// <summary>A picture made of filled outlines, sharp at every size. Texts show it with <c>&lt;sprite=Name&gt;</c>.</summary>
public sealed class Sprite : DataAsset
{
    /// <summary>Width and height of the grid on which the outlines are drawn; y points down.</summary>
    public Vector2 size = new(24, 24);

    /// <summary>An SVG path, white unless <see cref="shapes"/> says more.</summary>
    public string path = "";

    /// <summary>Outlines with colours of their own, the first one undermost.</summary>
    public List<SpriteShape> shapes = [];
}

public sealed class SpriteShape
{
    public string path = "";
    public Color color = Color.White;
}

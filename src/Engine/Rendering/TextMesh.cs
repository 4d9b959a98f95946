namespace CornerOffice.Engine;

public enum TextAlignment
{
    Left,
    Center,
    Right,
}

/// <summary>Shows text in the scene.</summary>
public sealed class TextMesh : Renderer
{
    [Authored] private string _text = "";
    [Authored] private float _size = 0.3f;
    [Authored] private Color _color = Color.White;
    [Authored] private Color _outline = Color.Clear;
    [Authored] private TextAlignment _alignment = TextAlignment.Center;

    public string Text { get => _text; set => _text = value; }

    /// <summary>The height of a line.</summary>
    public float Size { get => _size; set => _size = value; }

    public Color Color { get => _color; set => _color = value; }

    /// <summary>The rim that keeps it readable before bright things; clear for none.</summary>
    public Color Outline { get => _outline; set => _outline = value; }

    public TextAlignment Alignment { get => _alignment; set => _alignment = value; }

    /// <summary>Width and height of the whole text.</summary>
    public Vector2 Dimensions => throw new NotImplementedException();

    public override Bounds Bounds => throw new NotImplementedException();

    internal override void Draw(FrameData frame) => throw new NotImplementedException();
}

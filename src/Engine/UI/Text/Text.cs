namespace CornerOffice.Engine;

public enum VerticalAlignment
{
    Top,
    Middle,
    Bottom,
}

/// <summary>
/// Words on a canvas. Marks within them: <c>&lt;color=#ff5050&gt;</c> or <c>&lt;#ff5050&gt;</c>, <c>&lt;size=70%&gt;</c>,
/// <c>&lt;b&gt;</c>, <c>&lt;sprite=Name&gt;</c>, and <c>&lt;button=Submit&gt;</c> for what the player has to press.
/// </summary>
public sealed class Text : Graphic
{
    [Authored] private string _text = "";
    [Authored] private float _size = 32;
    [Authored] private bool _bold;
    [Authored] private TextAlignment _align = TextAlignment.Center;
    [Authored] private VerticalAlignment _verticalAlign = VerticalAlignment.Middle;
    [Authored] private bool _wrap = true;

    /// <summary>The words, with marks.</summary>
    public string Value { get => _text; set => _text = value; }

    public float FontSize { get => _size; set => _size = value; }
    public bool Bold { get => _bold; set => _bold = value; }
    public TextAlignment Alignment { get => _align; set => _align = value; }
    public VerticalAlignment VerticalAlignment { get => _verticalAlign; set => _verticalAlign = value; }

    /// <summary>Whether long lines are broken at the rectangle's edge.</summary>
    public bool Wrap { get => _wrap; set => _wrap = value; }

    /// <summary>The space that the words take, at once after a change.</summary>
    public Vector2 MeasuredSize => throw new NotImplementedException();
}

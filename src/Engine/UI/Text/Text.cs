namespace CornerOffice.Engine;

public enum VerticalAlignment
{
    Top,
    Middle,
    Bottom,
}

/// <summary>
/// Words on a canvas. Marks within them: <c>&lt;color=#ff5050&gt;</c> or <c>&lt;#ff5050&gt;</c>, <c>&lt;size=70%&gt;</c>,
/// <c>&lt;b&gt;</c>, <c>&lt;sprite=Name&gt;</c>, and <c>&lt;button=Submit&gt;</c> for what the player has to press; with
/// <c>&lt;button=Submit| or &gt;</c>, "or" stands between the buttons of several.
/// </summary>
public sealed class Text : Graphic, ISized
{
    [Authored, TextKey] private string _text = "";
    [Authored] private float _size = 32;
    [Authored] private bool _bold;
    [Authored] private TextAlignment _align = TextAlignment.Center;
    [Authored] private VerticalAlignment _verticalAlign = VerticalAlignment.Middle;
    [Authored] private bool _wrap = true;
    [Authored] private Color _outline = Color.Clear;

    private readonly TextLayout _layout = new();

    /// <summary>The players whose buttons are shown in texts that address nobody.</summary>
    [PerRun] public static readonly List<ActionSet> Players = [];

    /// <summary>Those of them who could act on what a sign in the scene says. While it is empty, signs address everybody.</summary>
    [PerRun] public static readonly List<ActionSet> PlayersInScene = [];

    /// <summary>The words in the player's language, with marks. Set either words or the key of a text.</summary>
    public string Value { get => IsPlain ? _text : Texts.Get(_text); set => _text = value; }

    public float FontSize { get => _size; set => _size = value; }
    public bool Bold { get => _bold; set => _bold = value; }
    public TextAlignment Alignment { get => _align; set => _align = value; }
    public VerticalAlignment VerticalAlignment { get => _verticalAlign; set => _verticalAlign = value; }

    /// <summary>Whether lines are broken at the rectangle's edge, where it has a width of its own.</summary>
    public bool Wrap { get => _wrap; set => _wrap = value; }

    /// <summary>The rim that keeps it readable before bright things; clear for none.</summary>
    public Color Outline { get => _outline; set => _outline = value; }

    /// <summary>Blurs the letters, 0 to 1.</summary>
    public float Softness { get; set; }

    /// <summary>The player whose buttons it shows; everybody's unless set.</summary>
    public ActionSet? Player { get; set; }

    /// <summary>The same for several of the players.</summary>
    public IReadOnlyList<ActionSet>? Readers { get; set; }

    /// <summary>The space that the words take, at once after a change.</summary>
    public Vector2 MeasuredSize => Layout.Size;

    /// <summary>The box around the words, in the rectangle's own space.</summary>
    public Rect WordsRect => new(TopLeft - new Vector2(0, MeasuredSize.Y), MeasuredSize);

    Vector2 ISized.NaturalSize => MeasuredSize;

    /// <summary>Written by a player: neither the key of a text nor with marks.</summary>
    public bool IsPlain { get; set; }

    /// <summary>The letters in their places.</summary>
    internal TextLayout Layout
    {
        get
        {
            var width = _wrap && RectTransform.HasOwnWidth ? RectTransform.Rect.Width : float.PositiveInfinity;
            _layout.Place(Value, new(_size, _bold, _align, width) { IsPlain = IsPlain }, Player?.Offers ?? Readers);
            return _layout;
        }
    }

    /// <summary>Where the upper left corner of the words stands in the rectangle's own space.</summary>
    internal Vector2 TopLeft
    {
        get
        {
            var (rect, size) = (RectTransform.Rect, Layout.Size);
            var x = rect.XMin + (rect.Width - size.X) * _align.SpaceBefore();
            var y = _verticalAlign switch
            {
                VerticalAlignment.Top => rect.YMax,
                VerticalAlignment.Bottom => rect.YMin + size.Y,
                _ => rect.Center.Y + size.Y / 2,
            };
            return new(x, y);
        }
    }

    internal override void Paint(UIBatch batch, in DrawSpace space)
    {
        if (_text.Length == 0 || _size <= 0) return;
        var exact = _size * space.PixelsPerUnit;
        var pen = new TextPen(batch, space, TopLeft, AtlasSize(exact) / _size) { Softness = Softness };
        if (_outline.A > 0) pen.DrawRims(Layout.Glyphs, _outline.WithAlpha(_outline.A * Color.A));
        pen.Draw(Layout.Glyphs, ShownColor);
    }
}

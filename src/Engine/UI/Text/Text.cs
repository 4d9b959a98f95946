namespace CornerOffice.Engine;

public enum VerticalAlignment
{
    Top,
    Middle,
    Bottom,
}

/// <summary>
/// Draws a text on a canvas. The text may contain markup: <c>&lt;color=#ff5050&gt;</c> or <c>&lt;#ff5050&gt;</c>,
/// <c>&lt;size=70%&gt;</c>, <c>&lt;b&gt;</c>, <c>&lt;nobr&gt;</c> for words that stay on one line, <c>&lt;sprite=Name&gt;</c>, and
/// <c>&lt;button=Submit&gt;</c> for the button that the player has to press. With <c>&lt;button=Submit| or &gt;</c>, "or" is written
/// between the buttons of several players.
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

    /// <summary>The players whose buttons are shown in texts that have no players of their own.</summary>
    [PerRun] public static readonly List<ActionSet> Players = [];

    /// <summary>
    /// The players whose buttons are shown on signs in the scene, because these players can do what the signs say. While the list is
    /// empty, signs show the buttons of all players.
    /// </summary>
    [PerRun] public static readonly List<ActionSet> PlayersInScene = [];

    /// <summary>The text in the player's language, with its markup. It can be set to a text or to the key of a shared text.</summary>
    public string Value { get => IsPlain ? _text : Texts.Get(_text); set => _text = value; }

    public float FontSize { get => _size; set => _size = value; }
    public bool Bold { get => _bold; set => _bold = value; }
    public TextAlignment Alignment { get => _align; set => _align = value; }
    public VerticalAlignment VerticalAlignment { get => _verticalAlign; set => _verticalAlign = value; }

    /// <summary>
    /// Whether lines are broken at the edge of the rectangle. This needs a rectangle whose width is set, or given by its anchors.
    /// </summary>
    public bool Wrap { get => _wrap; set => _wrap = value; }

    /// <summary>The colour of the letters' outline, which keeps them readable in front of bright things. Clear draws none.</summary>
    public Color Outline { get => _outline; set => _outline = value; }

    /// <summary>How much the letters are blurred, 0 to 1.</summary>
    public float Softness { get; set; }

    /// <summary>The player whose buttons are shown in the text. If it is null, <see cref="Readers"/> decides.</summary>
    public ActionSet? Player { get; set; }

    /// <summary>The players whose buttons are shown in the text if <see cref="Player"/> is null. Null stands for all players.</summary>
    public IReadOnlyList<ActionSet>? Readers { get; set; }

    /// <summary>The size of the words. It is up to date at once after a change.</summary>
    public Vector2 MeasuredSize => Layout.Size;

    /// <summary>The rectangle around the words, in the element's own space.</summary>
    public Rect WordsRect => new(TopLeft - new Vector2(0, MeasuredSize.Y), MeasuredSize);

    Vector2 ISized.NaturalSize => MeasuredSize;

    /// <summary>Whether the text was written by a player. It is then shown as it is: it is no key, and markup is ignored.</summary>
    public bool IsPlain { get; set; }

    /// <summary>The letters with their positions.</summary>
    internal TextLayout Layout
    {
        get
        {
            var width = _wrap && RectTransform.HasOwnWidth ? RectTransform.Rect.Width : float.PositiveInfinity;
            _layout.Place(Value, new(_size, _bold, _align, width) { IsPlain = IsPlain }, Player?.Offers ?? Readers);
            return _layout;
        }
    }

    /// <summary>The upper left corner of the words, in the element's own space.</summary>
    internal Vector2 TopLeft
    {
        get
        {
            var rect = RectTransform.Rect;
            var size = Layout.Size;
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

using System.Runtime.InteropServices;

namespace CornerOffice.Engine;

/// <summary>
/// Draws a text in the scene, with the same markup as <see cref="Engine.Text"/>. It is the right way round for a camera that looks in the
/// object's forward direction.
/// </summary>
public sealed class TextMesh : Renderer
{
    [Authored, TextKey] private string _text = "";
    [Authored] private float _size = 0.3f;
    [Authored] private bool _bold = true;
    [Authored] private Color _color = Color.White;
    [Authored] private Color _outline = Color.Clear;
    [Authored] private TextAlignment _align = TextAlignment.Center;

    /// <summary>How many units above the object the words are.</summary>
    [Authored] private float _rise;

    private readonly TextLayout _layout = new();

    /// <summary>The text, or the key of a shared text.</summary>
    public string Text { get => _text; set => _text = value; }

    /// <summary>The font size in units.</summary>
    public float Size { get => _size; set => _size = value; }

    /// <summary>How many units above the object the words are.</summary>
    public float Rise { get => _rise; set => _rise = value; }

    public bool Bold { get => _bold; set => _bold = value; }

    /// <summary>The weight of the letters as the name of a font file. Setting an unknown name chooses the regular weight.</summary>
    public string FontFile { get => _bold ? FontFace.BoldFile : FontFace.RegularFile; set => _bold = value == FontFace.BoldFile; }

    /// <summary>The player whose buttons are shown in the text. If it is null, <see cref="Readers"/> decides.</summary>
    public ActionSet? Player { get; set; }

    /// <summary>
    /// The players whose buttons are shown in the text if <see cref="Player"/> is null. Null stands for all players in the scene.
    /// </summary>
    public IReadOnlyList<ActionSet>? Readers { get; set; }

    /// <summary>The colour of the words. Values above 1 make them glow.</summary>
    public Color Color { get => _color; set => _color = value; }

    /// <summary>The colour of the letters' outline, which keeps them readable in front of bright things. Clear draws none.</summary>
    public Color Outline { get => _outline; set => _outline = value; }

    /// <summary>Whether the words begin at the object, end there, or have their middle there.</summary>
    public TextAlignment Alignment { get => _align; set => _align = value; }

    /// <summary>Whether the text was written by a player. It is then shown as it is: it is no key, and markup is ignored.</summary>
    public bool IsPlain { get; set; }

    /// <summary>The width and height of the whole text in units.</summary>
    public Vector2 Dimensions => Layout.Size;

    public override Bounds Bounds
    {
        get
        {
            var size = Layout.Size;
            var corner = TopLeft;
            return new Bounds(new(corner.X + size.X / 2, _rise, 0), new(size.X, size.Y, 0)).Transformed(Transform.LocalToWorldMatrix);
        }
    }

    private TextLayout Layout
    {
        get
        {
            var readers = Player?.Offers ?? Readers ?? (Engine.Text.PlayersInScene.Count > 0 ? Engine.Text.PlayersInScene : null);
            var style = new TextStyle(_size, _bold, _align) { IsPlain = IsPlain };
            _layout.Place(IsPlain ? _text : Texts.Get(_text), style, readers);
            return _layout;
        }
    }

    private Vector2 TopLeft => new(-Layout.Size.X * _align.SpaceBefore(), Layout.Size.Y / 2 + _rise);

    internal override void Draw(FrameData frame)
    {
        if (_text.Length == 0 || !frame.Sees(Bounds)) return;
        var pen = new LetterPen(frame.Effects, Transform, TopLeft, frame.PixelsPerUnitAt(Transform.Position));
        var glyphs = CollectionsMarshal.AsSpan(_layout.Glyphs);
        if (_outline.A > 0)
            foreach (ref readonly var glyph in glyphs) pen.Draw(glyph, _outline, isRim: true);
        foreach (ref readonly var glyph in glyphs) pen.Draw(glyph, _color, isRim: false);
    }
}

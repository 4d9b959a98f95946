using System.Runtime.InteropServices;

namespace CornerOffice.Engine;

/// <summary>
/// A letter or picture of a text. Its position is the left end of its baseline, measured from the upper left corner of the text, with y
/// up.
/// </summary>
internal struct PlacedGlyph
{
    public ushort Glyph;
    public FontFace Face;

    /// <summary>The picture that is drawn instead of a letter, or null.</summary>
    public IPicture? Picture;

    /// <summary>The index of the first character that the glyph stands for.</summary>
    public int Character;

    public Vector2 Position;

    /// <summary>How far the glyph is drawn from its position. An accent is moved back over its letter.</summary>
    public Vector2 Offset;

    public float Size;
    public float Advance;

    /// <summary>
    /// The direction in which the character is read: 0 is from the left, 1 from the right, and 2 is a number within text that is read from
    /// the right. <see cref="ReadingOrder"/> calls this the character's level.
    /// </summary>
    public byte Level;

    /// <summary>
    /// Whether the glyph belongs to a part that markup keeps on one line. The part is broken only if it is too long for a whole line.
    /// </summary>
    public bool IsOnOneLine;

    /// <summary>The colour that markup gives to the glyph, or null for the text's own.</summary>
    public Color? Color;

    /// <summary>
    /// The end of the baseline where a reader begins with the glyph: the left end, or the right end in Arabic and Hebrew.
    /// </summary>
    public readonly Vector2 Start => Level % 2 == 0 ? Position : Position + new Vector2(Advance, 0);

    /// <summary>The end of the baseline where a reader leaves the glyph: the right end, or the left end in Arabic and Hebrew.</summary>
    public readonly Vector2 End => Level % 2 == 0 ? Position + new Vector2(Advance, 0) : Position;
}

/// <summary>The style of a text. Lines longer than the width are broken.</summary>
internal readonly record struct TextStyle(float Size, bool Bold, TextAlignment Alignment, float Width = float.PositiveInfinity)
{
    /// <summary>Whether the text was written by a player, so that markup is ignored.</summary>
    public bool IsPlain { get; init; }
}

/// <summary>
/// The letters of a text with their positions, broken into lines. They are calculated again only when something has changed.
/// </summary>
internal sealed class TextLayout
{
    /// <summary>The distance between two baselines, for a font size of 1.</summary>
    private const float LineHeight = 1.3f;

    /// <summary>The height of a picture among letters, for a font size of 1.</summary>
    public const float PictureHeight = 1.2f;

    /// <summary>How far a line may exceed the width. Without it, a text might not fit into the width that was measured for it.</summary>
    private const float Tolerance = 0.01f;

    private static readonly List<ShapedGlyph> _shaped = [];
    private static readonly List<int> _leftToRight = [];

    private readonly MarkedText _marked = new();
    private readonly List<PlacedGlyph> _glyphs = [];
    private readonly List<Line> _lines = [];
    private TextStyle _style;
    private int _controls;

    public List<PlacedGlyph> Glyphs => _glyphs;

    /// <summary>The width of the longest line, and the height of all lines.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>Places a text and breaks long lines. It shows the buttons of these players, or of all players for null.</summary>
    public void Place(string text, in TextStyle style, IReadOnlyList<ActionSet>? players = null)
    {
        players ??= Text.Players;
        var controls = _marked.HasButtons || text != _marked.Text ? HashControls(players) : _controls;
        var isRead = text == _marked.Text && controls == _controls;
        if (isRead && style == _style) return;

        if (style.IsPlain) _marked.ReadPlain(text);
        else if (!isRead) _marked.Read(text, players);
        _style = style;
        _controls = controls;
        _glyphs.Clear();
        foreach (var run in _marked.Runs) Shape(run);
        BreakLines();
    }

    /// <summary>
    /// Returns the position on the baseline in front of a character. For an index after the last character, returns the end of the text.
    /// </summary>
    public Vector2 PlaceOf(int character)
    {
        foreach (var glyph in _glyphs)
            if (glyph.Character >= character) return glyph.Start;
        return _glyphs.Count == 0
            ? new(0, -_style.Size * (LineHeight + FontFace.CapHeight) / 2)
            : _glyphs[^1].End;
    }

    /// <summary>Returns a number that changes when a player joins, uses another device, or has other keys.</summary>
    private static int HashControls(IReadOnlyList<ActionSet> players)
    {
        var all = HashCode.Combine(KeyLabels.Layout, Text.Players.Count);
        for (var i = 0; i < players.Count; i++)
            all = HashCode.Combine(all, players[i], players[i].Layout, players[i].ShownInput, players[i].ShownPad?.Style, players[i].Color);
        return all;
    }

    private void Shape(TextRun run)
    {
        var size = _style.Size * run.Look.Size;
        if (run.Picture is not null)
        {
            var advance = run.Picture.Aspect * size * PictureHeight;
            _glyphs.Add(new() { Picture = run.Picture, Character = run.Start, Size = size, Advance = advance, Color = run.Look.Color });
            return;
        }
        _shaped.Clear();
        Typesetter.Set(_marked.Text, run.Start, run.Length, _style.Bold || run.Look.Bold, _shaped);
        foreach (var shaped in _shaped)
            _glyphs.Add(new()
            {
                Glyph = shaped.Glyph, Face = shaped.Face, Character = shaped.Character, Level = shaped.Level,
                Size = size, Advance = shaped.Advance * size, Offset = shaped.Offset * size, Color = run.Look.Color,
                IsOnOneLine = run.Look.IsOnOneLine,
            });
    }

    private void BreakLines()
    {
        _lines.Clear();
        for (var first = 0; first < _glyphs.Count;)
        {
            var end = BeforeLoneCharacter(first, EndOfLine(first));
            _lines.Add(new(first, end, WidthOf(first, end)));
            first = end;
        }

        var top = 0f;
        var longest = 0f;
        foreach (var line in _lines) longest = MathF.Max(longest, line.Width);
        foreach (var line in _lines) top = Place(line, top, (longest - line.Width) * _style.Alignment.SpaceBefore());
        Size = new(longest, _lines.Count == 0 ? _style.Size * LineHeight : -top);
    }

    private int EndOfLine(int first)
    {
        var x = 0f;
        var (lastBreak, lastResort) = (-1, -1);
        for (var i = first; i < _glyphs.Count; i++)
        {
            var character = CharacterAt(i);
            if (character == '\n') return i + 1;
            if (i > first && LineBreaks.AllowedBetween(CharacterAt(i - 1), character))
            {
                lastResort = i;
                if (!BelongTogether(i)) lastBreak = i;
            }
            x += _glyphs[i].Advance;
            if (x > _style.Width + Tolerance && character != ' ' && i > first)
            {
                if (lastBreak > 0) return lastBreak;
                return lastResort > 0 ? lastResort : i;
            }
        }
        return _glyphs.Count;
    }

    /// <summary>
    /// Returns the end of a line. If only a single Chinese character would be left for the last line, this line ends earlier, so that the
    /// character before it moves down, too: the two are usually halves of one word.
    /// </summary>
    private int BeforeLoneCharacter(int first, int end)
    {
        if (end == _glyphs.Count || CharacterAt(end - 1) == '\n' || !LineBreaks.IsChinese(CharacterAt(end))) return end;
        if (_glyphs[end].IsOnOneLine) return end;
        var next = end + 1;
        while (next < _glyphs.Count && CharacterAt(next) != '\n' && !MayBreakBefore(next)) next++;
        if (next < _glyphs.Count && CharacterAt(next) != '\n') return end;

        var before = end - 1;
        while (before > first && !MayBreakBefore(before)) before--;
        return before > first ? before : end;
    }

    private bool MayBreakBefore(int glyph) =>
        !BelongTogether(glyph) && LineBreaks.AllowedBetween(CharacterAt(glyph - 1), CharacterAt(glyph));

    /// <summary>Returns whether a line may be broken before this glyph only if there is no better place.</summary>
    private bool BelongTogether(int glyph) => (_glyphs[glyph - 1].IsOnOneLine && _glyphs[glyph].IsOnOneLine) || IsUnitOfNumber(glyph);

    /// <summary>Returns whether a word follows a number and a space. It is then usually the number's unit.</summary>
    private bool IsUnitOfNumber(int glyph) => glyph > 1 && char.IsLetter(CharacterAt(glyph))
        && CharacterAt(glyph - 1) == ' ' && char.IsAsciiDigit(CharacterAt(glyph - 2));

    /// <summary>Returns the width of a line without the spaces at its end.</summary>
    private float WidthOf(int first, int end)
    {
        end = EndOfWords(first, end);
        var width = 0f;
        for (var i = first; i < end; i++) width += _glyphs[i].Advance;
        return width;
    }

    private int EndOfWords(int first, int end)
    {
        while (end > first && CharacterAt(end - 1) is ' ' or '\n') end--;
        return end;
    }

    /// <summary>Places a line below the earlier ones. Returns the top of the next line.</summary>
    private float Place(Line line, float top, float x)
    {
        var size = 0f;
        for (var i = line.First; i < line.End; i++) size = MathF.Max(size, _glyphs[i].Size);
        var baseline = top - size * (LineHeight + FontFace.CapHeight) / 2;
        _leftToRight.Clear();
        for (var i = line.First; i < line.End; i++) _leftToRight.Add(i);
        var glyphs = CollectionsMarshal.AsSpan(_glyphs);
        ReadingOrder.Arrange(CollectionsMarshal.AsSpan(_leftToRight)[..(EndOfWords(line.First, line.End) - line.First)], glyphs);
        foreach (var i in _leftToRight)
        {
            glyphs[i].Position = new(x, baseline);
            x += glyphs[i].Advance;
        }
        return top - size * LineHeight;
    }

    private char CharacterAt(int glyph) => _marked.Text[_glyphs[glyph].Character];

    private readonly record struct Line(int First, int End, float Width);
}

using System.Globalization;

namespace CornerOffice.Engine;

/// <summary>A part of a text that looks the same throughout, or a picture in its place.</summary>
internal readonly record struct TextRun(int Start, int Length, TextLook Look, IPicture? Picture = null);

/// <summary>The look that markup gives to a part of a text.</summary>
internal readonly record struct TextLook(float Size, bool Bold, Color? Color)
{
    /// <summary>Whether the part stays on one line if it fits there.</summary>
    public bool IsOnOneLine { get; init; }
}

/// <summary>Splits a text with markup into runs that each have one look.</summary>
internal sealed class MarkedText
{
    private readonly List<TextRun> _runs = [];
    private readonly Stack<TextLook> _outer = new();
    private TextLook _look;

    /// <summary>The names of button tags that directly follow each other. All are shown at the position of the first.</summary>
    private readonly List<string> _buttons = [];
    private int _buttonsStart;

    /// <summary>
    /// The position of the words that are shown between the buttons of two players, such as "or" in <c>&lt;button=Submit| or &gt;</c>.
    /// Empty if there are none.
    /// </summary>
    private Range _parting;

    private IReadOnlyList<ActionSet> _players = [];

    public string Text { get; private set; } = "";
    public List<TextRun> Runs => _runs;

    /// <summary>Whether the text contains buttons, so that it looks different on another pad.</summary>
    public bool HasButtons { get; private set; }

    /// <summary>Reads a text without interpreting markup.</summary>
    public void ReadPlain(string text)
    {
        Begin(text, []);
        if (text.Length > 0) _runs.Add(new(0, text.Length, _look));
    }

    /// <summary>Reads a text with markup. Unknown markup is shown as it is written.</summary>
    public void Read(string text, IReadOnlyList<ActionSet> players)
    {
        Begin(text, players);

        var start = 0;
        for (var at = text.IndexOf('<'); at >= 0; at = text.IndexOf('<', at + 1))
        {
            var end = text.IndexOf('>', at);
            if (end < 0) break;
            var before = _look;
            var mark = text.AsSpan(at + 1, end - at - 1);
            if (mark.StartsWith("button="))
            {
                AddWords(start, at, before);
                if (_buttons.Count == 0) _buttonsStart = at;
                AddButton(mark["button=".Length..], at + 1 + "button=".Length);
            }
            else
            {
                if (!Apply(mark, out var picture)) continue;
                AddWords(start, at, before);
                AddButtons(before);
                if (picture is not null) _runs.Add(new(at, end + 1 - at, before, picture));
            }
            start = end + 1;
            at = end;
        }
        AddWords(start, text.Length, _look);
        AddButtons(_look);
    }

    private void AddWords(int start, int end, TextLook look)
    {
        if (end <= start) return;
        AddButtons(look);
        _runs.Add(new(start, end - start, look));
    }

    private void AddButton(ReadOnlySpan<char> mark, int start)
    {
        var bar = mark.IndexOf('|');
        if (bar >= 0) _parting = (start + bar + 1)..(start + mark.Length);
        _buttons.Add((bar < 0 ? mark : mark[..bar]).Trim('"').ToString());
    }

    /// <summary>
    /// Adds the buttons of each player in turn. If several play, the buttons have a rim in the player's colour. Buttons that are the same
    /// for several players are shown once, without a rim.
    /// </summary>
    private void AddButtons(TextLook look)
    {
        if (_buttons.Count == 0) return;
        HasButtons = true;
        var hands = _players.DefaultIfEmpty()
            .Select(player => (player, caps: _buttons.ConvertAll(name => ButtonCap.Find(name, player)))).ToList();
        foreach (var (player, caps) in hands)
        {
            var alike = hands.FindAll(other => other.caps.SequenceEqual(caps));
            if (alike[0].player != player) continue;
            var isOwn = alike.Count == 1 && player is not null && Engine.Text.Players.Count > 1;
            if (player != hands[0].player) AddParting(look);
            foreach (var cap in caps) _runs.Add(new(_buttonsStart, 0, look, isOwn ? cap.In(player!.Color) : cap));
        }
        _buttons.Clear();
        _parting = default;
    }

    private void AddParting(TextLook look)
    {
        var (start, length) = _parting.GetOffsetAndLength(Text.Length);
        if (length > 0) _runs.Add(new(start, length, look));
    }

    private void Begin(string text, IReadOnlyList<ActionSet> players)
    {
        Text = text;
        _players = players;
        HasButtons = false;
        _runs.Clear();
        _outer.Clear();
        _look = new(1, false, null);
    }

    private bool Apply(ReadOnlySpan<char> mark, out IPicture? picture)
    {
        picture = null;

        // The game shows descriptions of moves in capitals, which also changes their markup. So the tags that they use are accepted in
        // capitals, too.
        if (mark is "/color" or "/COLOR" or "/size" or "/b" or "/nobr" or "/NOBR") return Close();
        if (mark is "b") return Open(_look with { Bold = true });
        if (mark is "nobr" or "NOBR") return Open(_look with { IsOnOneLine = true });
        if (mark.StartsWith("#")) return OpenColor(mark);

        var sign = mark.IndexOf('=');
        if (sign < 0) return false;
        var value = mark[(sign + 1)..].Trim('"');
        switch (mark[..sign])
        {
            case "color": return OpenColor(value);
            case "size": return OpenSize(value);
            case "sprite" or "sprite name": picture = Assets.Find<Sprite>(value.ToString()); break;
        }
        return picture is not null;
    }

    private bool OpenColor(ReadOnlySpan<char> value) =>
        Color.TryParse(value.ToString(), out var color) && Open(_look with { Color = color });

    /// <summary>Changes the size to a percentage of the surrounding text's size.</summary>
    private bool OpenSize(ReadOnlySpan<char> value) =>
        float.TryParse(value.TrimEnd('%'), NumberStyles.Float, CultureInfo.InvariantCulture, out var percent)
        && Open(_look with { Size = _look.Size * percent / 100 });

    private bool Open(TextLook look)
    {
        _outer.Push(_look);
        _look = look;
        return true;
    }

    private bool Close()
    {
        if (_outer.Count > 0) _look = _outer.Pop();
        return true;
    }
}

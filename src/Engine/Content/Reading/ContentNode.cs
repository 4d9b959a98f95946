namespace CornerOffice.Engine;

/// <summary>A piece of a content file: a text, a list or a map. It has no type; the field that reads it decides that.</summary>
internal sealed class ContentNode
{
    private ContentNode(string file, int line) => (File, Line) = (file, line);

    public string File { get; }
    public int Line { get; }

    public string? Text { get; private init; }
    public bool IsQuoted { get; private init; }
    public IReadOnlyList<ContentNode>? Items { get; private init; }
    public OrderedDictionary<string, ContentNode>? Map { get; private init; }

    /// <summary>Whether nothing is written after the key.</summary>
    public bool IsEmpty => Text == "" && !IsQuoted;

    /// <summary>Whether the value is the word <c>null</c>, which removes an inherited key.</summary>
    public bool IsNull => Text == "null" && !IsQuoted;

    public static ContentNode OfText(string file, int line, string text, bool isQuoted = false) =>
        new(file, line) { Text = text, IsQuoted = isQuoted };

    public static ContentNode OfList(string file, int line, IReadOnlyList<ContentNode> items) => new(file, line) { Items = items };

    public static ContentNode OfMap(string file, int line, OrderedDictionary<string, ContentNode> map) => new(file, line) { Map = map };

    /// <summary>Returns a node with another text, and with this one's file and line.</summary>
    public ContentNode With(string text) => OfText(File, Line, text, IsQuoted);

    public ContentNode With(IReadOnlyList<ContentNode> items) => OfList(File, Line, items);
    public ContentNode With(OrderedDictionary<string, ContentNode> map) => OfMap(File, Line, map);

    public ContentNode? this[string key] => Map is not null && Map.TryGetValue(key, out var value) ? value : null;

    /// <summary>The items of a list. Any other value counts as a list with one item, and an empty value as an empty list.</summary>
    public IReadOnlyList<ContentNode> AsList => Items ?? (IsEmpty ? [] : [this]);

    public override string ToString()
    {
        if (Text is not null) return Text;
        if (Items is not null) return $"[{string.Join(", ", Items)}]";
        return $"{{ {string.Join(", ", Map!.Select(pair => $"{pair.Key}: {pair.Value}"))} }}";
    }
}

namespace CornerOffice.Engine;

/// <summary>A piece of a content file: a text, a list or a map. It has no type until a field asks for one.</summary>
internal sealed class ContentNode
{
    private ContentNode(string file, int line) => (File, Line) = (file, line);

    public string File { get; }
    public int Line { get; }

    public string? Text { get; private init; }
    public bool IsQuoted { get; private init; }
    public IReadOnlyList<ContentNode>? Items { get; private init; }
    public OrderedDictionary<string, ContentNode>? Map { get; private init; }

    /// <summary>A key with nothing after it.</summary>
    public bool IsEmpty => Text == "" && !IsQuoted;

    /// <summary>The word that takes an inherited key away.</summary>
    public bool IsNull => Text == "null" && !IsQuoted;

    public static ContentNode OfText(string file, int line, string text, bool isQuoted = false) =>
        new(file, line) { Text = text, IsQuoted = isQuoted };

    public static ContentNode OfList(string file, int line, IReadOnlyList<ContentNode> items) => new(file, line) { Items = items };

    public static ContentNode OfMap(string file, int line, OrderedDictionary<string, ContentNode> map) => new(file, line) { Map = map };

    /// <summary>Another text in the same place.</summary>
    public ContentNode With(string text) => OfText(File, Line, text, IsQuoted);

    public ContentNode With(IReadOnlyList<ContentNode> items) => OfList(File, Line, items);
    public ContentNode With(OrderedDictionary<string, ContentNode> map) => OfMap(File, Line, map);

    public ContentNode? this[string key] => Map is not null && Map.TryGetValue(key, out var value) ? value : null;

    /// <summary>The items of a list; anything else is a list of itself.</summary>
    public IReadOnlyList<ContentNode> AsList => Items ?? (IsEmpty ? [] : [this]);

    public override string ToString()
    {
        if (Text is not null) return Text;
        if (Items is not null) return $"[{string.Join(", ", Items)}]";
        return $"{{ {string.Join(", ", Map!.Select(pair => $"{pair.Key}: {pair.Value}"))} }}";
    }
}

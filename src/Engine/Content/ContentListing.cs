namespace CornerOffice.Engine;

/// <summary>Lists content with all that it inherits. Each value is followed by the file and the line that it comes from.</summary>
internal static class ContentListing
{
    private const int SourceColumn = 90;

    public static IEnumerable<string> Of(ObjectOutline thing, string mark = "", int depth = 0)
    {
        yield return Indented($"{mark}{thing.Name}:", depth);
        foreach (var (key, node) in thing.Properties.Concat(thing.Components))
            foreach (var line in Of(key, node, depth + 1)) yield return line;
        foreach (var child in thing.Children)
            foreach (var line in Of(child, "/", depth + 1)) yield return line;
    }

    public static IEnumerable<string> Of(string key, ContentNode node, int depth = 0)
    {
        if (PartsOf(node) is not { } parts)
            return [$"{Indented($"{key}: {node}", depth).PadRight(SourceColumn)} # {node.File}:{node.Line}"];
        return parts.SelectMany(part => Of(part.key, part.value, depth + 1)).Prepend(Indented($"{key}:", depth));
    }

    /// <summary>Returns the parts that get lines of their own, or null for texts and lists of texts.</summary>
    private static IEnumerable<(string key, ContentNode value)>? PartsOf(ContentNode node)
    {
        if (node.Map is not null) return node.Map.Select(static pair => (pair.Key, pair.Value));
        return node.Items?.Any(static item => item.Map is not null) == true
            ? node.Items.Select(static (item, index) => ($"{index + 1}", item))
            : null;
    }

    private static string Indented(string words, int depth) => new string(' ', 2 * depth) + words;
}

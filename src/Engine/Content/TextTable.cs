namespace CornerOffice.Engine;

/// <summary>A text for players in each language, and the place where it is written.</summary>
internal sealed record Translations(ContentNode Source, string English, string Chinese)
{
    public string In(int language) => language == 0 ? English : Chinese;
}

/// <summary>
/// The table in which each text for players has a key. Some texts are shared, and have a key of their own. The others are written out
/// where content uses them, and get their key here.
/// </summary>
internal sealed class TextTable(Mistakes mistakes)
{
    private readonly Dictionary<string, Translations> _texts = [];

    public IReadOnlyDictionary<string, Translations> All => _texts;

    /// <summary>Adds the shared texts of a file: categories, and below each its keys.</summary>
    public void Add(ContentFile file)
    {
        foreach (var (category, texts) in file.Root.Map ?? [])
        {
            if (texts.Map is null) mistakes.Add(texts, $"{category} should be followed by keys, each with its text in all languages");
            foreach (var (key, node) in texts.Map ?? [])
                if (Read(node) is { } translations) _texts[$"{category}/{key}"] = translations;
        }
    }

    /// <summary>
    /// Returns the key of the text in a node of a content file: a key that is already known, or a new one for a text that is written out
    /// in both languages. A quoted text without letters, such as a number, is its own key. Null after a mistake.
    /// </summary>
    public string? KeyOf(ContentNode node)
    {
        if (node.Text is { } key && (_texts.ContainsKey(key) || IsSameInAllLanguages(node))) return key;
        if (node is { Text: not null, IsQuoted: false })
        {
            mistakes.Add(node, $"no shared text has the key {node}", node.Text, _texts.Keys);
            return null;
        }
        if (Read(node) is not { } translations) return null;
        var made = $"{translations.English}|{translations.Chinese}";
        _texts.TryAdd(made, translations);
        return made;
    }

    private Translations? Read(ContentNode node)
    {
        if (node.Items is [{ Text.Length: > 0 } english, { Text.Length: > 0 } chinese]) return new(node, english.Text, chinese.Text);
        mistakes.Add(node, $"`{node}` should be the text in both languages: [\"English\", \"中文\"]");
        return null;
    }

    private static bool IsSameInAllLanguages(ContentNode node) => node.IsQuoted && Texts.IsSameInAllLanguages(node.Text!);
}

namespace CornerOffice.Engine;

/// <summary>Finds data assets by their names. Also lists them in the order of their files.</summary>
internal sealed class AssetIndex(Mistakes mistakes)
{
    private readonly List<AssetEntry> _all = [];
    private readonly Dictionary<string, List<AssetEntry>> _byName = [];

    /// <summary>The assets whose inherited values are being collected now, to find one that inherits from itself.</summary>
    private readonly HashSet<AssetEntry> _open = [];

    /// <summary>
    /// Adds the assets of a file, which holds classes and, below each class, its assets by name. A file in the usual layout is parsed
    /// only when one of its assets is used.
    /// </summary>
    public void Add(ContentFile file)
    {
        if (file.Skim() is { } names && names.TrueForAll(static entry => ContentTypes.Assets.ContainsKey(entry.word)))
            foreach (var (word, name) in names) Add(new AssetEntry(ContentTypes.Assets[word], name, () => FindSource(file, word, name)));
        else AddWhole(file);
    }

    /// <summary>Returns the values of an asset, or an empty node if the file is broken there.</summary>
    private ContentNode FindSource(ContentFile file, string word, string name)
    {
        file.ReportProblems(mistakes);
        return file.Root[word]?[name] ?? ContentNode.OfText(file.Path, 1, "");
    }

    private void AddWhole(ContentFile file)
    {
        file.ReportProblems(mistakes);
        if (file.Root.Map is null && !file.Root.IsEmpty)
            mistakes.Add(file.Root, "a data file holds classes, and below each its assets by name");
        foreach (var (word, assets) in file.Root.Map ?? [])
        {
            if (!ContentTypes.Assets.TryGetValue(word, out var type))
                mistakes.Add(assets, $"no class of data assets is called {word}", word, ContentTypes.Assets.Keys);
            else if (assets.Map is null) mistakes.Add(assets, $"{word} should be followed by names, each with its values");
            else foreach (var (name, node) in assets.Map) Add(new AssetEntry(type, name, node));
        }
    }

    public void Add(AssetEntry entry)
    {
        if (!_byName.TryGetValue(entry.Name, out var namesakes)) _byName[entry.Name] = namesakes = [];
        if (namesakes.Find(other => other.Type == entry.Type) is { } twin)
        {
            mistakes.Add(entry.Source, $"{entry.Type.Name} {entry.Name} stands in {twin.Source.File} too");
            return;
        }
        namesakes.Add(entry);
        _all.Add(entry);
    }

    /// <summary>Returns the asset of this name whose class is the given one or, if there is none, derives from it.</summary>
    public AssetEntry? Find(Type type, string name)
    {
        if (!_byName.TryGetValue(name, out var namesakes)) return null;
        return namesakes.Find(entry => entry.Type == type) ?? namesakes.Find(entry => type.IsAssignableFrom(entry.Type));
    }

    /// <summary>Returns the asset that a file names. Reports a mistake if there is none, or if the name can mean several.</summary>
    public AssetEntry? Find(Type type, ContentNode name)
    {
        var found = Find(type, name.ToString());
        if (found is null) AddUnknown(type, name);
        else if (found.Type != type && _byName[found.Name].Find(entry => entry != found && type.IsAssignableFrom(entry.Type)) is { } other)
            mistakes.Add(name, $"{name} can mean the {found.Type.Name} and the {other.Type.Name}: give one of them another name");
        return found;
    }

    public IReadOnlyList<AssetEntry> Named(string name) => _byName.GetValueOrDefault(name) ?? [];

    public IEnumerable<AssetEntry> All(Type type) => _all.Where(entry => type.IsAssignableFrom(entry.Type));

    /// <summary>
    /// Returns the asset from which another one inherits. The parent's class may be the same, a base class or a derived class.
    /// </summary>
    private AssetEntry? FindParent(Type type, ContentNode name)
    {
        var parent = Find(type, name.ToString());
        if (parent is null && _byName.TryGetValue(name.ToString(), out var namesakes))
            parent = namesakes.Find(entry => entry.Type.IsAssignableFrom(type));
        if (parent is null) AddUnknown(type, name);
        return parent;
    }

    /// <summary>
    /// Returns the class of an asset without a name, whose values are written where it is used. It is <paramref name="type"/> or, if the
    /// asset inherits from an asset of a derived class, that derived class.
    /// </summary>
    public Type ClassFor(Type type, ContentNode node)
    {
        var name = node["inherits"] ?? node["mirrors"];
        return name is not null && Find(type, name.ToString()) is { } parent ? parent.Type : type;
    }

    /// <summary>Returns the values of an asset, with all that it inherits.</summary>
    public ContentNode Inherit(Type type, ContentNode node)
    {
        var mirrors = node["mirrors"];
        var name = node["inherits"] ?? mirrors;
        if (name is null || FindParent(type, name) is not { } parent) return Own(node);
        if (!_open.Add(parent))
        {
            mistakes.Add(name, $"{name} would inherit itself");
            return Own(node);
        }
        var inherited = Inherit(parent.Type, parent.Source);
        _open.Remove(parent);
        return Inheritance.Merge(mirrors is null ? inherited : Mirror.Of(inherited), Own(node));
    }

    private void AddUnknown(Type type, ContentNode name) =>
        mistakes.Add(name, $"no {type.Name} is called {name}", name.ToString(), All(type).Select(entry => entry.Name));

    private static ContentNode Own(ContentNode node)
    {
        if (node["inherits"] is null && node["mirrors"] is null) return node;
        var own = new OrderedDictionary<string, ContentNode>(node.Map!);
        own.Remove("inherits");
        own.Remove("mirrors");
        return node.With(own);
    }
}

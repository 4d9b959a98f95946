namespace CornerOffice.Engine;

/// <summary>A scene object as its files describe it: all that it inherits is in it, and its values are still text.</summary>
internal sealed class ObjectOutline(string name, ObjectOutline? parent)
{
    /// <summary>How an object refers to itself, whatever name its users give it.</summary>
    private const string Itself = ".";

    public string Name { get; } = name;
    public ObjectOutline? Parent { get; } = parent;

    /// <summary>The common name of a row, to which <see cref="Name"/> adds the number.</summary>
    public string? Row { get; set; }

    /// <summary>Whether it is a template of its own that was put here. Its layer is then its own too.</summary>
    public bool IsNested { get; set; }

    public OrderedDictionary<string, ContentNode> Properties { get; private set; } = [];
    public OrderedDictionary<string, ContentNode> Components { get; private set; } = [];
    public List<ObjectOutline> Children { get; } = [];

    /// <summary>Short names for values further down: <c>text</c> for <c>Label/Text.text</c>. One name may stand for several.</summary>
    public Dictionary<string, List<string>> Exposed { get; private set; } = [];

    /// <summary>The object that was made after it.</summary>
    public GameObject Made { get; set; } = null!;

    public string Path => Parent is null ? Name : $"{Parent.Path}/{Name}";
    public int Depth => Parent is null ? 0 : Parent.Depth + 1;
    public ObjectOutline Root => Parent is null ? this : Parent.Root;

    /// <summary>This one and all below it, depth first.</summary>
    public IEnumerable<ObjectOutline> Tree => Children.SelectMany(child => child.Tree).Prepend(this);

    /// <summary>
    /// The objects called so that are nearest: this one, those below it, then the same around each object above. A row
    /// answers to its common name.
    /// </summary>
    public List<ObjectOutline> FindNearest(string path) => path == Itself ? [this] : FindNearest(other => other.IsCalled(path));

    public List<ObjectOutline> FindNearest(Func<ObjectOutline, bool> isMeant)
    {
        var found = new List<ObjectOutline>();
        for (var around = this; around is not null && found.Count == 0; around = around.Parent)
        {
            if (isMeant(around)) found.Add(around);
            else around.AddBelow(isMeant, found);
        }
        return found;
    }

    /// <summary>All objects below that are called so.</summary>
    public List<ObjectOutline> FindBelow(string path)
    {
        var found = new List<ObjectOutline>();
        AddBelow(other => other.IsCalled(path), found);
        return found;
    }

    /// <summary>The same with its sides exchanged, all the way down.</summary>
    public ObjectOutline Mirrored(string name, ObjectOutline? parent)
    {
        var twin = new ObjectOutline(name, parent)
        {
            Row = Row is null ? null : Mirror.Of(Row),
            IsNested = IsNested,
            Properties = Mirrored(Properties),
            Components = Mirrored(Components),
            Exposed = Exposed.ToDictionary(pair => Mirror.Of(pair.Key), pair => pair.Value.ConvertAll(Mirror.Of)),
        };
        foreach (var child in Children) twin.Children.Add(child.Mirrored(Mirror.Of(child.Name), twin));
        return twin;
    }

    private void AddBelow(Func<ObjectOutline, bool> isMeant, List<ObjectOutline> found)
    {
        foreach (var child in Children)
        {
            if (isMeant(child)) found.Add(child);
            child.AddBelow(isMeant, found);
        }
    }

    private bool IsCalled(string path)
    {
        var slash = path.LastIndexOf('/');
        if (slash < 0) return Name == path || Row == path;
        return IsCalled(path[(slash + 1)..]) && Parent is not null && Parent.IsCalled(path[..slash]);
    }

    private static OrderedDictionary<string, ContentNode> Mirrored(OrderedDictionary<string, ContentNode> values) =>
        Mirror.Of(ContentNode.OfMap("", 0, values)).Map!;
}

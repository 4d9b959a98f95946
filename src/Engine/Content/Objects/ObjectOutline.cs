namespace CornerOffice.Engine;

/// <summary>
/// The description of a scene object, read from the content files. It includes all inherited parts. The values are still text.
/// </summary>
internal sealed class ObjectOutline(string name, ObjectOutline? parent)
{
    /// <summary>The path by which content refers to the very object in which it is written.</summary>
    private const string Itself = ".";

    public string Name { get; } = name;
    public ObjectOutline? Parent { get; } = parent;

    /// <summary>
    /// The name of the row to which the object belongs, or null. A row is one entry of the content that places several copies of an
    /// object. <see cref="Name"/> is the name of the row with a number.
    /// </summary>
    public string? Row { get; set; }

    /// <summary>Whether the object is a template that was placed within another object. It then has the layer of its template.</summary>
    public bool IsNested { get; set; }

    public OrderedDictionary<string, ContentNode> Properties { get; private set; } = [];
    public OrderedDictionary<string, ContentNode> Components { get; private set; } = [];
    public List<ObjectOutline> Children { get; } = [];

    /// <summary>
    /// Short names for values of objects further down: <c>text</c> for <c>Label/Text.text</c>. One name may stand for several values.
    /// </summary>
    public Dictionary<string, List<string>> Exposed { get; private set; } = [];

    /// <summary>The object that was created from this outline.</summary>
    public GameObject Made { get; set; } = null!;

    public string Path => Parent is null ? Name : $"{Parent.Path}/{Name}";
    public int Depth => Parent is null ? 0 : Parent.Depth + 1;
    public ObjectOutline Root => Parent is null ? this : Parent.Root;

    /// <summary>
    /// All outlines of a tree: this one, its children, their children and so on. A parent always comes before its children.
    /// </summary>
    public IEnumerable<ObjectOutline> Tree => Children.SelectMany(child => child.Tree).Prepend(this);

    /// <summary>
    /// Returns the nearest objects that have the given name or path. First this object and those below it are searched, then the same for
    /// each parent. The common name of a row finds all its objects.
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

    /// <summary>Returns all descendants that have the given name or path.</summary>
    public List<ObjectOutline> FindBelow(string path)
    {
        var found = new List<ObjectOutline>();
        AddBelow(other => other.IsCalled(path), found);
        return found;
    }

    /// <summary>Returns a mirror image of the outline and all below it: left and right are exchanged.</summary>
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

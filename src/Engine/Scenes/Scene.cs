namespace CornerOffice.Engine;

/// <summary>A set of objects that are loaded and removed together.</summary>
public sealed class Scene
{
    internal Scene(string name) => Name = name;

    internal readonly List<GameObject> Roots = [];

    public string Name { get; }
    public bool IsLoaded { get; internal set; }
    public IReadOnlyList<GameObject> RootObjects => Roots;
    public override string ToString() => Name;
}

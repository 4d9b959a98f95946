namespace CornerOffice.Engine;

/// <summary>A set of objects that comes and goes as one.</summary>
public sealed class Scene
{
    internal Scene(string name) => Name = name;

    internal readonly List<GameObject> Roots = [];

    public string Name { get; }
    public bool IsLoaded { get; internal set; }
    public IReadOnlyList<GameObject> RootObjects => Roots;
    public override string ToString() => Name;
}

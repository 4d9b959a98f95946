namespace CornerOffice.Engine;

/// <summary>
/// One of the 32 layers. Two layers collide if each of them accepts the other. A layer accepts the layers in <see cref="onlyWith"/>, or,
/// if that is empty, all that <see cref="ignores"/> doesn't name.
/// </summary>
public sealed class Layer : DataAsset
{
    public int number;

    // Names of layers. A mask would not do, because it can be read only when all layers are known.
    public string[] ignores = [];
    public string[] onlyWith = [];

    /// <summary>Layers whose things land on this one from above, although they pass through it from below and from the side.</summary>
    public string[] carries = [];

    internal bool Accepts(string other) => onlyWith.Length > 0 ? onlyWith.Contains(other) : !ignores.Contains(other);

    protected internal override IEnumerable<string> FindFaults()
    {
        if (number is < 0 or >= Layers.Count) yield return $"there are layers from 0 to {Layers.Count - 1}";
        foreach (var name in (string[])[.. ignores, .. onlyWith, .. carries])
            if (Layers.Find(name) < 0) yield return $"no layer is called {name}" + Nearest.Hint(name, Layers.Names);
    }
}

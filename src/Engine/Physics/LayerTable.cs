namespace CornerOffice.Engine;

/// <summary>The layers of a content folder. Those that it does not name collide with all.</summary>
internal sealed class LayerTable
{
    public LayerTable(IEnumerable<Layer> layers)
    {
        Array.Fill(Names, "");
        Array.Fill(Collisions, LayerMask.Everything);
        var named = layers.Where(layer => layer.number is >= 0 and < Layers.Count).ToList();
        foreach (var layer in named) Names[layer.number] = layer.Name;
        foreach (var layer in named)
        {
            foreach (var other in named)
            {
                if (!layer.Accepts(other.Name) || !other.Accepts(layer.Name)) Collisions[layer.number] &= ~(1 << other.number);
                if (layer.carries.Contains(other.Name)) Carried[layer.number] |= 1 << other.number;
            }
        }
    }

    public string[] Names { get; } = new string[Layers.Count];

    /// <summary>For each layer, those that bump into it.</summary>
    public LayerMask[] Collisions { get; } = new LayerMask[Layers.Count];

    /// <summary>For each layer, those that rest on it when they come from above.</summary>
    public LayerMask[] Carried { get; } = new LayerMask[Layers.Count];
}

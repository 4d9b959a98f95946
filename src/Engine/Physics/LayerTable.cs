namespace CornerOffice.Engine;

/// <summary>The layers that a content folder defines. Layers that it does not name collide with all others.</summary>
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

    /// <summary>The collision masks, one for each layer. A layer's mask contains the layers with which it collides.</summary>
    public LayerMask[] Collisions { get; } = new LayerMask[Layers.Count];

    /// <summary>For each layer, the layers that can land on it from above.</summary>
    public LayerMask[] Carried { get; } = new LayerMask[Layers.Count];
}

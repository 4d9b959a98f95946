namespace CornerOffice.Engine;

/// <summary>The properties that solids must share to be drawn in one call.</summary>
/// <param name="Mesh">The mesh of the solids.</param>
/// <param name="Shader">The shader that colours them.</param>
/// <param name="Own">The material if it needs a draw call of its own (see <see cref="Material.NeedsOwnCall"/>), or else null.</param>
/// <param name="CastsShadows">Whether they cast shadows.</param>
/// <param name="Order">When they are drawn.</param>
/// <param name="Pattern">
/// The pattern that their shader draws at the plain quality. At better qualities one shader draws all patterns.
/// </param>
internal readonly record struct BatchKey(Mesh Mesh, string Shader, Material? Own, bool CastsShadows, DrawOrder Order, Pattern Pattern);

/// <summary>
/// The order in which solids are drawn. Those that hide others come first, so that no light is calculated for hidden pixels.
/// </summary>
internal enum DrawOrder
{
    Things,
    Walls,
    Background,

    /// <summary>Only the shadow is drawn, since the solid is out of view.</summary>
    Never,
}

/// <summary>The solids of a frame that are drawn in one call.</summary>
internal sealed class Batch(BatchKey key)
{
    private Instance[] _instances = new Instance[16];

    public BatchKey Key => key;
    public int Count { get; private set; }
    public ReadOnlySpan<Instance> Instances => _instances.AsSpan(0, Count);

    /// <summary>The index of the first instance among all instances of the frame.</summary>
    public int Start { get; set; }

    /// <summary>For how many frames the batch has been empty.</summary>
    public int EmptyFrames { get; private set; }

    public ref Instance Add()
    {
        if (Count == _instances.Length) Array.Resize(ref _instances, Count * 2);
        return ref _instances[Count++];
    }

    public void Clear()
    {
        EmptyFrames = Count == 0 ? EmptyFrames + 1 : 0;
        Count = 0;
    }
}

using System.Runtime.InteropServices;

namespace CornerOffice.Engine;

internal struct SeeThroughSolid
{
    /// <summary>The distance in front of the camera.</summary>
    public float Distance;

    public BatchKey Key;
    public Instance Instance;
}

/// <summary>The transparent solids of a frame. They are sorted instead of batched, because what is behind must be drawn first.</summary>
internal sealed class SeeThroughSolids
{
    private static readonly Comparison<SeeThroughSolid> _farFirst = (a, b) => b.Distance.CompareTo(a.Distance);

    private readonly List<SeeThroughSolid> _solids = [];

    public ReadOnlySpan<SeeThroughSolid> All => CollectionsMarshal.AsSpan(_solids);

    /// <summary>The index of the first transparent solid among all instances of the frame.</summary>
    public int Start { get; set; }

    public ref Instance Add(BatchKey key, float distance)
    {
        _solids.Add(new() { Key = key, Distance = distance });
        return ref CollectionsMarshal.AsSpan(_solids)[^1].Instance;
    }

    public void SortFarToNear() => _solids.Sort(_farFirst);
    public void Clear() => _solids.Clear();
}

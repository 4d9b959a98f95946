using System.Runtime.InteropServices;

namespace CornerOffice.Engine;

/// <summary>A solid through which one sees others.</summary>
internal struct SeeThroughSolid
{
    /// <summary>How far before the camera it stands.</summary>
    public float Distance;

    public BatchKey Key;
    public Instance Instance;
}

/// <summary>The glass of a frame. What is behind must be drawn first, so it is sorted instead of batched.</summary>
internal sealed class SeeThroughSolids
{
    private static readonly Comparison<SeeThroughSolid> _farFirst = (a, b) => b.Distance.CompareTo(a.Distance);

    private readonly List<SeeThroughSolid> _solids = [];

    public ReadOnlySpan<SeeThroughSolid> All => CollectionsMarshal.AsSpan(_solids);

    /// <summary>Where they begin among all instances of the frame.</summary>
    public int Start { get; set; }

    public ref Instance Add(BatchKey key, float distance)
    {
        _solids.Add(new() { Key = key, Distance = distance });
        return ref CollectionsMarshal.AsSpan(_solids)[^1].Instance;
    }

    public void SortFarToNear() => _solids.Sort(_farFirst);
    public void Clear() => _solids.Clear();
}

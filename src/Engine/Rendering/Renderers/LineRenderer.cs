using System.Runtime.InteropServices;

namespace CornerOffice.Engine;

/// <summary>Draws a ribbon through several points. It always faces the camera.</summary>
public sealed class LineRenderer : RibbonRenderer
{
    [Authored] private List<Vector3> _points = [];
    [Authored] private bool _loop;
    [Authored] private bool _useWorldSpace = true;

    private readonly List<Vector3> _inWorld = [];

    /// <summary>The number of points. New points can be anywhere until they are set.</summary>
    public int PositionCount
    {
        get => _points.Count;
        set => CollectionsMarshal.SetCount(_points, Math.Max(value, 0));
    }

    /// <summary>Whether the last point is connected to the first.</summary>
    public bool Loop { get => _loop; set => _loop = value; }

    /// <summary>Whether the points are in world space instead of the object's own.</summary>
    public bool UseWorldSpace { get => _useWorldSpace; set => _useWorldSpace = value; }

    public override Bounds Bounds => BoundsOf(CollectionsMarshal.AsSpan(PointsInWorld()));

    public Vector3 GetPosition(int index) => _points[index];
    public void SetPosition(int index, Vector3 position) => _points[index] = position;

    public void SetPositions(ReadOnlySpan<Vector3> positions)
    {
        PositionCount = positions.Length;
        positions.CopyTo(CollectionsMarshal.AsSpan(_points));
    }

    internal override void Draw(FrameData frame)
    {
        if (_points.Count > 1) DrawThrough(frame, CollectionsMarshal.AsSpan(PointsInWorld()));
    }

    private List<Vector3> PointsInWorld()
    {
        _inWorld.Clear();
        foreach (var point in _points) _inWorld.Add(_useWorldSpace ? point : Transform.TransformPoint(point));
        if (_loop && _points.Count > 2) _inWorld.Add(_inWorld[0]);
        return _inWorld;
    }
}

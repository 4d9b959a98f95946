namespace CornerOffice.Engine;

/// <summary>A box that blocks the way on a <see cref="WalkableSurface"/>. Paths lead around it.</summary>
public sealed class NavigationObstacle : Behaviour
{
    [PerRun] private static readonly List<NavigationObstacle> _active = [];
    [PerRun] private static int _age;

    public Vector3 center;
    public Vector3 size = Vector3.One;

    internal static IReadOnlyList<NavigationObstacle> Active => _active;

    /// <summary>
    /// A number that grows whenever an obstacle appears or disappears. It tells a <see cref="WalkableSurface"/> when to update its map.
    /// </summary>
    internal static int Age => _age;

    internal Bounds Bounds => new Bounds(center, size).Transformed(Transform.LocalToWorldMatrix);

    protected override void OnEnable()
    {
        _active.Add(this);
        _age++;
    }

    protected override void OnDisable()
    {
        _active.Remove(this);
        _age++;
    }

    /// <summary>Returns whether a point is in the box or nearer to it than the distance. Heights don't matter.</summary>
    internal bool IsNear(Vector3 point, float distance)
    {
        point.Y = Transform.TransformPoint(center).Y;
        var closest = Transform.TransformPoint(new Bounds(center, size).ClosestPoint(Transform.InverseTransformPoint(point)));
        return (closest - point).SqrMagnitude <= distance * distance;
    }
}

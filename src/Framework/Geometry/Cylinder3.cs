namespace CornerOffice.Framework;

/// <summary>A cylinder along the forward axis of its rotation. Points on its surface count as outside.</summary>
public struct Cylinder3(Vector3 center, Quaternion rotation, float length, float radius)
{
    [Authored] private Vector3 _center = center;
    [Authored] private Quaternion _rotation = rotation;
    [Authored] private float _length = MathF.Abs(length);
    [Authored] private float _radius = MathF.Abs(radius);

    public Cylinder3(Vector3 startPoint, Vector3 endPoint, float radius)
        : this((startPoint + endPoint) / 2, Quaternion.LookRotation(endPoint - startPoint), Vector3.Distance(startPoint, endPoint),
            radius) { }

    public Cylinder3(Vector3 startPoint, Vector3 direction, float length, float radius)
        : this(startPoint + direction * (MathF.Abs(length) * 0.5f), Quaternion.LookRotation(direction), length, radius) { }

    public readonly Vector3 Center => _center;
    public readonly Quaternion Rotation => _rotation;
    public readonly float Length => _length;
    public readonly float Radius => _radius;
    public readonly float HalfLength => _length * 0.5f;
    public readonly Vector3 StartPoint => _center - _rotation.GetForwardVector() * HalfLength;
    public readonly Vector3 EndPoint => _center + _rotation.GetForwardVector() * HalfLength;

    public readonly bool Contains(Vector3 point)
    {
        Split(point, out var along, out var across);
        return along.Magnitude < HalfLength && across.Magnitude < _radius;
    }

    public readonly float DistanceTo(Vector3 point)
    {
        Split(point, out var along, out var across);
        var beyond = MathF.Max(along.Magnitude - HalfLength, 0);
        var beside = MathF.Max(across.Magnitude - _radius, 0);
        return MathUtils.HypotenuseFromOppositeAndAdjacent(beyond, beside);
    }

    /// <summary>Returns the point on or in the cylinder that is nearest to another point.</summary>
    public readonly Vector3 ClosestPoint(Vector3 point)
    {
        if (Contains(point)) return point;
        Split(point, out var along, out var across);
        return _center + Vector3.ClampMagnitude(along, HalfLength) + Vector3.ClampMagnitude(across, _radius);
    }

    /// <summary>Splits a point's offset from the centre into its part along the axis and its part across.</summary>
    private readonly void Split(Vector3 point, out Vector3 along, out Vector3 across)
    {
        along = Vector3.Project(point - _center, _rotation.GetForwardVector());
        across = point - _center - along;
    }
}

/*
 * Stores a capsule as a centre, a rotation, the distance between the centres of its round ends,
 * and a radius. The constructors derive these from two points, from a start and a direction, or
 * from a collider. The queries about a point find the nearest place on the inner segment, then ask
 * a sphere of the same radius there.
 */
namespace CornerOffice.Framework;

/// <summary>A capsule along the forward axis of its rotation: all points within a radius of a line segment.</summary>
public struct Capsule3(Vector3 center, Quaternion rotation, float length, float radius)
{
    [Authored] private Vector3 _center = center;
    [Authored] private Quaternion _rotation = rotation;
    [Authored] private float _length = MathF.Abs(length);
    [Authored] private float _radius = MathF.Abs(radius);

    /// <summary>
    /// Both points are centres of the round ends, so the capsule reaches one radius beyond each.
    /// </summary>
    public Capsule3(Vector3 startPoint, Vector3 endPoint, float radius)
        : this((startPoint + endPoint) / 2, Quaternion.LookRotation(endPoint - startPoint), Vector3.Distance(startPoint, endPoint),
            radius) { }

    /// <summary>
    /// The direction must have length 1: it is scaled unchanged to find the centre, whereas the
    /// stored length ignores its size.
    /// </summary>
    public Capsule3(Vector3 startPoint, Vector3 direction, float length, float radius)
        : this(startPoint + direction * (MathF.Abs(length) * 0.5f), Quaternion.LookRotation(direction), length, radius) { }

    /// <summary>
    /// The collider's height includes its round ends, so two radii come off. With height 4, radius
    /// 0.5, scale (1, 2, 3) and direction 1, the scaled height is 8, the radius 1.5 and the length
    /// 5. A height below two radii gives length 0, a sphere.
    /// </summary>
    public Capsule3(CapsuleCollider capsuleCollider) : this(
        capsuleCollider.Transform.TransformPoint(capsuleCollider.Center),
        capsuleCollider.Transform.Rotation * Quaternion.LookRotation(AxisOf(capsuleCollider)),
        MathF.Max(HeightOf(capsuleCollider) - 2 * RadiusOf(capsuleCollider), 0),
        RadiusOf(capsuleCollider)) { }

    public readonly Vector3 Center => _center;
    public readonly Quaternion Rotation => _rotation;

    /// <summary>The distance between the centres of the two round ends.</summary>
    public readonly float Length => _length;

    public readonly float Radius => _radius;
    public readonly Vector3 Direction => _rotation.GetForwardVector();
    public readonly Vector3 InnerStartPoint => _center - Direction * (_length / 2);
    public readonly Vector3 InnerEndPoint => _center + Direction * (_length / 2);
    public readonly Vector3 OuterStartPoint => _center - Direction * (_length / 2 + _radius);
    public readonly Vector3 OuterEndPoint => _center + Direction * (_length / 2 + _radius);
    public readonly Sphere3 StartSphere => new(InnerStartPoint, _radius);
    public readonly Sphere3 EndSphere => new(InnerEndPoint, _radius);

    public readonly float DistanceTo(Vector3 point) => SphereNear(point).DistanceTo(point);
    public readonly bool ContainsPoint(Vector3 point) => SphereNear(point).ContainsPoint(point);

    /// <summary>Returns the point on or in the capsule that is nearest to another point.</summary>
    public readonly Vector3 ClosestPoint(Vector3 point) => SphereNear(point).ClosestPoint(point);

    private readonly Sphere3 SphereNear(Vector3 point) => new(point.ProjectedOnLineSegment(new(InnerStartPoint, InnerEndPoint)), _radius);

    private static Vector3 AxisOf(CapsuleCollider collider) => collider.Direction switch
    {
        0 => Vector3.Right,
        1 => Vector3.Up,
        _ => Vector3.Forward,
    };

    /// <summary>
    /// The dot product picks out the scale along the collider's axis, since the axis is 0
    /// elsewhere.
    /// </summary>
    private static float HeightOf(CapsuleCollider collider) =>
        collider.Height * Vector3.Dot(AxisOf(collider), collider.Transform.LossyScale.Abs());

    /// <summary>
    /// One minus the axis blanks out the scale along it, so the larger of the two scales across
    /// decides.
    /// </summary>
    private static float RadiusOf(CapsuleCollider collider) =>
        collider.Radius * (Vector3.One - AxisOf(collider)).MultiplyComponentWise(collider.Transform.LossyScale.Abs()).Largest;
}

/*
 * Describes a solid ball by centre and radius and answers how far a point lies from it, whether it
 * lies inside, and which of its points is nearest.
 */
namespace CornerOffice.Framework;

public struct Sphere3(Vector3 center, float radius)
{
    [Authored] private Vector3 _center = center;
    /// <summary>
    /// The constructor drops the sign, so a radius of -2 becomes 2.
    /// </summary>
    [Authored] private float _radius = MathF.Abs(radius);

    /// <summary>
    /// The axis with the largest scale decides, so radius 0.5 at scale (1, -3, 2) gives 1.5.
    /// </summary>
    public Sphere3(SphereCollider sphereCollider) : this(sphereCollider.Transform.TransformPoint(sphereCollider.Center),
        sphereCollider.Radius * sphereCollider.Transform.LossyScale.Abs().Largest) { }

    public Vector3 Center { readonly get => _center; set => _center = value; }
    public float Radius { readonly get => _radius; set => _radius = value; }

    public readonly float DistanceTo(Vector3 point) => MathF.Max(Vector3.Distance(point, _center) - _radius, 0);
    public readonly bool ContainsPoint(Vector3 point) => (point - _center).SqrMagnitude <= _radius * _radius;

    /// <summary>Returns the point on or in the sphere that is nearest to another point.</summary>
    public readonly Vector3 ClosestPoint(Vector3 point) =>
        ContainsPoint(point) ? point : _center + (point - _center).WithMagnitude(_radius);
}

namespace CornerOffice.Engine;

/// <summary>A collider with the shape of a sphere. Without a radius of its own it is as large as the object's model.</summary>
public sealed class SphereCollider : Collider
{
    [Authored] private Vector3? _center;
    [Authored] private float? _radius;

    public Vector3 Center { get => _center ?? (_radius is null ? ModelBounds.Center : default); set { _center = value; OnFormChanged(); } }
    public float Radius { get => _radius ?? ModelBounds.Extents.Largest; set { _radius = value; OnFormChanged(); } }

    private protected override ConvexShape CreateConvexShape(Vector3 scale) =>
        ConvexShape.Capsule(Vector3.Scale(Center, scale), default, Radius * Vector3.Abs(scale).Largest);
}

namespace CornerOffice.Engine;

/// <summary>A collider with the shape of a box. Without a size of its own it is as large as the object's model.</summary>
public sealed class BoxCollider : Collider
{
    [Authored] private Vector3? _center;
    [Authored] private Vector3? _size;

    public Vector3 Center { get => _center ?? (_size is null ? ModelBounds.Center : default); set { _center = value; OnFormChanged(); } }
    public Vector3 Size { get => _size ?? ModelBounds.Size; set { _size = value; OnFormChanged(); } }

    private protected override ConvexShape CreateConvexShape(Vector3 scale) =>
        ConvexShape.Box(Vector3.Scale(Center, scale), Vector3.Scale(Size, scale));
}

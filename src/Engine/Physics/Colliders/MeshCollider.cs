namespace CornerOffice.Engine;

/// <summary>
/// A collider with the shape of the convex hull of a mesh. The hull fills hollows, so a hollow thing needs several colliders.
/// </summary>
public sealed class MeshCollider : Collider
{
    private Mesh? _mesh;

    /// <summary>The mesh. Unless it is set, this is the mesh of the object's renderer.</summary>
    public Mesh? Mesh
    {
        get => _mesh == null && TryGetComponent<MeshRenderer>(out var renderer) ? renderer.Mesh : _mesh;
        set
        {
            _mesh = value;
            OnFormChanged();
        }
    }

    private protected override ConvexShape CreateConvexShape(Vector3 scale) =>
        Mesh is { Vertices.Length: > 0 } mesh ? ConvexShape.Hull(mesh.Vertices, scale) : ConvexShape.Box(default, scale);
}

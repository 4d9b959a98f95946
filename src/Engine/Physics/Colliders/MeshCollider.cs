namespace CornerOffice.Engine;

/// <summary>The hull around a mesh. It fills hollows, so a hollow thing takes several colliders.</summary>
public sealed class MeshCollider : Collider
{
    private Mesh? _mesh;

    /// <summary>That of the object's renderer, until it is given one.</summary>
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

namespace CornerOffice.Engine;

/// <summary>The hit of a ray or of a moving sphere.</summary>
public struct RaycastHit
{
    public Collider Collider;
    public Vector3 Point;

    /// <summary>The direction out of the surface that was hit.</summary>
    public Vector3 Normal;

    public float Distance;

    /// <summary>
    /// The position at which <see cref="Point"/> is drawn in this frame. Moving bodies are drawn slightly behind their real position, so
    /// a beam that ends at the hit must be drawn to here.
    /// </summary>
    public readonly Vector3 SeenPoint => Rigidbody is { } body ? Point + body.SeenCenterOfMass - body.WorldCenterOfMass : Point;

    public readonly Rigidbody? Rigidbody => Collider == null ? null : Collider.AttachedBody;
    public readonly Transform Transform => Rigidbody == null ? Collider.Transform : Rigidbody.Transform;
}

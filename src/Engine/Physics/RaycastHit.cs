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
    /// The position at which <see cref="Point"/> is drawn in this frame, if it is on a moving body. For beams that end there.
    /// </summary>
    public readonly Vector3 SeenPoint => Rigidbody is { } body ? Point + body.SeenCenterOfMass - body.WorldCenterOfMass : Point;

    public readonly Rigidbody? Rigidbody => Collider == null ? null : Collider.AttachedBody;
    public readonly Transform Transform => Rigidbody == null ? Collider.Transform : Rigidbody.Transform;
}

namespace CornerOffice.Engine;

/// <summary>What a ray or a moving sphere met.</summary>
public struct RaycastHit
{
    public Collider Collider;
    public Vector3 Point;

    /// <summary>Out of the surface.</summary>
    public Vector3 Normal;

    public float Distance;

    /// <summary>Where <see cref="Point"/> is seen in this frame, if it is on a body that moves: for a beam that ends there.</summary>
    public readonly Vector3 SeenPoint => Rigidbody is { } body ? Point + body.SeenCenterOfMass - body.WorldCenterOfMass : Point;

    public readonly Rigidbody? Rigidbody => Collider == null ? null : Collider.AttachedBody;
    public readonly Transform Transform => Rigidbody == null ? Collider.Transform : Rigidbody.Transform;
}

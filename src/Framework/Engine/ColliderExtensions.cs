namespace CornerOffice.Framework;

/// <summary>Finds out where colliders are and what they touch now.</summary>
public static class ColliderExtensions
{
    public static Sphere3 GetBoundingSphere(this Collider collider) => collider.Bounds.GetBoundingSphere();

    public static Vector3 GetCenter(this Collider collider) => collider switch
    {
        BoxCollider box => new Box3(box).Center,
        SphereCollider sphere => new Sphere3(sphere).Center,
        CapsuleCollider capsule => new Capsule3(capsule).Center,
        MeshCollider => collider.Bounds.Center,
        _ => throw Unknown(collider),
    };

    public static bool ContainsPoint(this Collider collider, Vector3 point) => collider switch
    {
        BoxCollider box => new Box3(box).ContainsPoint(point),
        SphereCollider sphere => new Sphere3(sphere).ContainsPoint(point),
        CapsuleCollider capsule => new Capsule3(capsule).ContainsPoint(point),
        MeshCollider => Vector3.Distance(collider.ClosestPoint(point), point) < MathUtils.ROUNDING_ERROR_TOLERENCE,
        _ => throw Unknown(collider),
    };

    /// <summary>Returns the colliders that overlap the given collider. The given collider itself is left out.</summary>
    public static List<Collider> GetIntersectingColliders(this Collider collider)
    {
        var found = new List<Collider>();
        switch (collider)
        {
            case BoxCollider box:
                var worldBox = new Box3(box);
                Physics.OverlapBox(worldBox.Center, worldBox.Extents, worldBox.Rotation, found);
                break;
            case SphereCollider sphere:
                var worldSphere = new Sphere3(sphere);
                Physics.OverlapSphere(worldSphere.Center, worldSphere.Radius, found);
                break;
            case CapsuleCollider capsule:
                var worldCapsule = new Capsule3(capsule);
                Physics.OverlapCapsule(worldCapsule.InnerStartPoint, worldCapsule.InnerEndPoint, worldCapsule.Radius, found);
                break;
            case MeshCollider:
                Physics.OverlapBox(collider.Bounds.Center, collider.Bounds.Extents, Quaternion.Identity, found);
                found.RemoveAll(other => other != collider && !collider.IsColliding(other));
                break;
            default: throw Unknown(collider);
        }
        found.Remove(collider);
        return found;
    }

    public static bool IsColliding(this Collider collider, Collider otherCollider) =>
        collider.ComputePenetration(otherCollider, out _, out _);

    /// <summary>
    /// Returns whether this collider overlaps another one. If so, gets how far and in which direction this one must move to be free.
    /// </summary>
    public static bool ComputePenetration(this Collider collider, Collider otherCollider, out float distance, out Vector3 direction) =>
        Physics.ComputePenetration(collider, collider.Transform.Position, collider.Transform.Rotation,
            otherCollider, otherCollider.Transform.Position, otherCollider.Transform.Rotation, out direction, out distance);

    /// <summary>
    /// Lets every collider of one list pass through every collider of another, or makes them collide again. Destroyed colliders are
    /// skipped.
    /// </summary>
    public static void IgnoreCollisions(this IReadOnlyList<Collider> colliders, IReadOnlyList<Collider> otherColliders, bool ignore)
    {
        foreach (var collider in colliders) collider.IgnoreCollisions(otherColliders, ignore);
    }

    /// <inheritdoc cref="IgnoreCollisions(IReadOnlyList{Collider}, IReadOnlyList{Collider}, bool)"/>
    public static void IgnoreCollisions(this IReadOnlyList<Collider> colliders, Collider otherCollider, bool ignore) =>
        otherCollider.IgnoreCollisions(colliders, ignore);

    /// <inheritdoc cref="IgnoreCollisions(IReadOnlyList{Collider}, IReadOnlyList{Collider}, bool)"/>
    public static void IgnoreCollisions(this Collider collider, IReadOnlyList<Collider> otherColliders, bool ignore)
    {
        if (collider == null) return;
        foreach (var other in otherColliders)
            if (other != null) collider.IgnoreCollisions(other, ignore);
    }

    public static void IgnoreCollisions(this Collider collider, Collider otherCollider, bool ignore) =>
        Physics.IgnoreCollision(collider, otherCollider, ignore);

    /// <summary>Returns the layer of the object that was touched.</summary>
    public static int GetColliderLayer(this Contact contact) => contact.Other.GameObject.Layer;

    public static string GetColliderLayerName(this Contact contact) => Layers.NameOf(contact.GetColliderLayer());

    private static NotImplementedException Unknown(Collider collider) => new($"No shape is known for a {collider.GetType().Name}.");
}

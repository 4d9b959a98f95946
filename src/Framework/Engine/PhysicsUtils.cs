namespace CornerOffice.Framework;

/// <summary>Raycasts that ignore certain colliders or go between two points, and searches within a sphere.</summary>
public static class PhysicsUtils
{
    private static readonly RaycastHit[] _raycastResults = new RaycastHit[100];

    /// <summary>Gets the nearest hit that is not on the ignored collider. Returns false if there is none.</summary>
    public static bool RaycastIgnoring(Vector3 origin, Vector3 direction, out RaycastHit hit, float maxDistance, int layerMask,
        Collider ignoreCollider) =>
        RaycastIgnoring(origin, direction, out hit, maxDistance, layerMask, [ignoreCollider]);

    /// <summary>Gets the nearest hit that is on none of the ignored colliders. Returns false if there is none.</summary>
    public static bool RaycastIgnoring(Vector3 origin, Vector3 direction, out RaycastHit hit, float maxDistance, int layerMask,
        IReadOnlyList<Collider> ignoreColliders) =>
        RaycastWhere(origin, direction, out hit, maxDistance, layerMask, ignoreColliders,
            static (hit, ignored) => ignored.IndexOf(hit.Collider) < 0);

    /// <summary>
    /// Gets the nearest hit that is on something firm. Loose bodies, such as corpses, are ignored. Returns false if there is none.
    /// </summary>
    public static bool RaycastFirm(Vector3 origin, Vector3 direction, out RaycastHit hit, float maxDistance, int layerMask) =>
        RaycastWhere(origin, direction, out hit, maxDistance, layerMask, 0, static (hit, _) => hit.Rigidbody is not { IsKinematic: false });

    /// <summary>Whether there is a collider between two points.</summary>
    public static bool Raycast(Vector3 from, Vector3 to, LayerMask layerMask) =>
        Physics.Raycast(from, from.To(to), Vector3.Distance(from, to), layerMask);

    /// <summary>Returns all hits between two points, the nearest first.</summary>
    public static RaycastHit[] RaycastAll(Vector3 from, Vector3 to, LayerMask layerMask) =>
        _raycastResults[..Physics.RaycastAll(from, from.To(to), _raycastResults, Vector3.Distance(from, to), layerMask)];

    public static LayerMask GetCollisionMatrixMask(int layer) => Layers.CollidingWith(layer);

    /// <summary>
    /// Casts rays in a fan around a direction, and returns the first hit of each ray that hits something. There is one ray more than the
    /// number given, since both edges of the angle have one.
    /// </summary>
    public static RaycastHit[] FanCast(Vector3 origin, Vector3 direction, Vector3 normal, float angle, float distance, int rays,
        LayerMask layerMask)
    {
        var hits = new List<RaycastHit>();
        var middle = Quaternion.LookRotation(direction, normal);
        for (var i = 0; i <= rays; i++)
        {
            var turn = Quaternion.Euler(0, angle / rays * i - angle / 2, 0);
            if (Physics.Raycast(origin, middle * turn * Vector3.Forward, out var hit, distance, layerMask)) hits.Add(hit);
        }
        return [.. hits];
    }

    /// <summary>
    /// Returns the nearest component whose colliders overlap a sphere, or null. The component may be on an ancestor of the collider's
    /// object.
    /// </summary>
    public static T? GetNearestInSphere<T>(Vector3 point, float radius, LayerMask layerMask) where T : Component =>
        GetNearestInSphereWhen<T>(point, radius, layerMask, static _ => true);

    /// <inheritdoc cref="GetNearestInSphere{T}"/>
    public static T? GetNearestInSphereWhen<T>(Vector3 point, float radius, LayerMask layerMask, Func<T, bool> filter) where T : Component
    {
        List<Collider> found = [];
        Physics.OverlapSphere(point, radius, found, layerMask);
        return found.Select(collider => collider.GetComponentInParent<T>()).OfType<T>().ToArray().GetNearestWhen(point, filter);
    }

    /// <summary>
    /// Gets the nearest hit for which <paramref name="counts"/> returns true. The function also gets <paramref name="argument"/>, so that
    /// it needs no closure, which would allocate memory. Returns false if there is none.
    /// </summary>
    private static bool RaycastWhere<T>(Vector3 origin, Vector3 direction, out RaycastHit hit, float maxDistance, int layerMask,
        T argument, Func<RaycastHit, T, bool> counts)
    {
        var count = Physics.RaycastAll(origin, direction, _raycastResults, maxDistance, layerMask);
        for (var i = 0; i < count; i++)
        {
            hit = _raycastResults[i];
            if (counts(hit, argument)) return true;
        }
        hit = default;
        return false;
    }
}

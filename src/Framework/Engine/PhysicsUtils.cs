namespace CornerOffice.Framework;

/// <summary>Raycasts that ignore certain colliders or go between two points, and searches within a sphere.</summary>
public static class PhysicsUtils
{
    /// <summary>
    /// The hits of the last cast. Each method empties it before it returns, because a collider keeps its whole scene in memory.
    /// </summary>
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
    public static RaycastHit[] RaycastAll(Vector3 from, Vector3 to, LayerMask layerMask)
    {
        var hits = FindHits(from, from.To(to), Vector3.Distance(from, to), layerMask);
        var copy = hits.ToArray();
        hits.Clear();
        return copy;
    }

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
        var hits = FindHits(origin, direction, maxDistance, layerMask);
        var nearest = 0;
        while (nearest < hits.Length && !counts(hits[nearest], argument)) nearest++;
        var isFound = nearest < hits.Length;
        hit = isFound ? hits[nearest] : default;
        hits.Clear();
        return isFound;
    }

    private static Span<RaycastHit> FindHits(Vector3 origin, Vector3 direction, float maxDistance, int layerMask) =>
        _raycastResults.AsSpan(0, Physics.RaycastAll(origin, direction, _raycastResults, maxDistance, layerMask));
}

namespace CornerOffice;

/// <summary>
/// Finds what is around a point. A loop over <see cref="InSphere"/> or <see cref="InBox"/> allocates no memory, and such loops can be
/// nested.
/// </summary>
internal static class Surroundings
{
    [PerRun] private static readonly Stack<List<Collider>> _spareLists = new();

    /// <summary>Returns the colliders that touch a sphere. Loop over the result only once, because its list is then reused.</summary>
    public static FoundColliders InSphere(Vector3 center, float radius, int layerMask = -1)
    {
        var found = TakeList();
        Physics.OverlapSphere(center, radius, found, layerMask);
        return new(found);
    }

    /// <summary>Returns the colliders that touch a box. Loop over the result only once, because its list is then reused.</summary>
    public static FoundColliders InBox(Vector3 center, Vector3 halfExtents, Quaternion rotation, int layerMask = -1)
    {
        var found = TakeList();
        Physics.OverlapBox(center, halfExtents, rotation, found, layerMask);
        return new(found);
    }

    public static bool HasAny(Vector3 point, float range, int layerMask)
    {
        foreach (var _ in InSphere(point, range, layerMask)) return true;
        return false;
    }

    /// <summary>Returns each unit that touches a sphere, with the first of its colliders found there.</summary>
    public static List<(Health health, Collider collider)> FindUnits(Vector3 point, float range, int layerMask)
    {
        var units = new List<(Health health, Collider collider)>();
        foreach (var collider in InSphere(point, range, layerMask))
        {
            var health = collider.GetComponentInParent<Health>();
            if (health != null && !units.Exists(unit => unit.health == health)) units.Add((health, collider));
        }
        return units;
    }

    /// <summary>Returns each body that touches an axis-aligned box.</summary>
    public static List<Rigidbody> FindBodies(Vector3 center, Vector3 halfExtents, int layerMask) =>
        BodiesOf(InBox(center, halfExtents, Quaternion.Identity, layerMask));

    /// <summary>Returns each body that touches a sphere.</summary>
    public static List<Rigidbody> FindBodies(Vector3 center, float radius, int layerMask) => BodiesOf(InSphere(center, radius, layerMask));

    /// <summary>Returns the force factor of a shove: 2 within the inner 60% of its range, otherwise 1.</summary>
    public static float ShoveFactor(float distance, float range) => distance < 0.6f * range ? 2 : 1;

    private static List<Rigidbody> BodiesOf(FoundColliders colliders)
    {
        var bodies = new List<Rigidbody>();
        foreach (var collider in colliders)
            if (collider.AttachedBody is { } body) bodies.AddIfNotContained(body);
        return bodies;
    }

    private static List<Collider> TakeList() => _spareLists.Count > 0 ? _spareLists.Pop() : [];

    /// <summary>Colliders to loop over once. The end of the loop returns their list for reuse.</summary>
    public struct FoundColliders(List<Collider> found) : IDisposable
    {
        private int _next;

        public readonly Collider Current => found[_next - 1];

        public readonly FoundColliders GetEnumerator() => this;
        public bool MoveNext() => _next++ < found.Count;

        public readonly void Dispose()
        {
            found.Clear();
            _spareLists.Push(found);
        }
    }
}

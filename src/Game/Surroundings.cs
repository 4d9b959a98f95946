namespace CornerOffice;

/// <summary>What and who stands around a point. Asking leaves no garbage, and a loop over the answer may ask again.</summary>
internal static class Surroundings
{
    [PerRun] private static readonly Stack<List<Collider>> _spareLists = new();

    /// <summary>For one <c>foreach</c>.</summary>
    public static FoundColliders InSphere(Vector3 center, float radius, int layerMask = -1)
    {
        var found = TakeList();
        Physics.OverlapSphere(center, radius, found, layerMask);
        return new(found);
    }

    /// <summary>For one <c>foreach</c>.</summary>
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

    /// <summary>Every unit of some layers that reaches into a ball, once, with the first of its colliders there.</summary>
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

    /// <summary>Every body of some layers that reaches into an upright box, once.</summary>
    public static List<Rigidbody> FindBodies(Vector3 center, Vector3 halfExtents, int layerMask) =>
        BodiesOf(InBox(center, halfExtents, Quaternion.Identity, layerMask));

    /// <summary>The same in a ball.</summary>
    public static List<Rigidbody> FindBodies(Vector3 center, float radius, int layerMask) => BodiesOf(InSphere(center, radius, layerMask));

    /// <summary>A shove throws those in the inner part of its range twice as hard.</summary>
    public static float Nearness(float distance, float range) => distance < 0.6f * range ? 2 : 1;

    private static List<Rigidbody> BodiesOf(FoundColliders colliders)
    {
        var bodies = new List<Rigidbody>();
        foreach (var collider in colliders)
            if (collider.AttachedBody is { } body) bodies.AddIfNotContained(body);
        return bodies;
    }

    private static List<Collider> TakeList() => _spareLists.Count > 0 ? _spareLists.Pop() : [];

    /// <summary>Gives its list back when the loop over it ends.</summary>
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

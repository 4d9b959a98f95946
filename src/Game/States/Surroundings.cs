namespace CornerOffice.States;

/// <summary>Who stands around a point.</summary>
internal static class Surroundings
{
    [PerRun] private static readonly List<Collider> _found = [];

    public static bool HasAny(Vector3 point, float range, int layerMask)
    {
        _found.Clear();
        Physics.OverlapSphere(point, range, _found, layerMask);
        return _found.Count > 0;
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

    /// <summary>A list of its own, since whoever is hit may ask again.</summary>
    public static List<Collider> InSphere(Vector3 point, float range, int layerMask)
    {
        var colliders = new List<Collider>();
        Physics.OverlapSphere(point, range, colliders, layerMask);
        return colliders;
    }

    /// <inheritdoc cref="InSphere"/>
    public static List<Collider> InBox(Vector3 center, Vector3 halfExtents, int layerMask)
    {
        var colliders = new List<Collider>();
        Physics.OverlapBox(center, halfExtents, Quaternion.Identity, colliders, layerMask);
        return colliders;
    }

    /// <summary>Each once.</summary>
    public static List<Rigidbody> BodiesOf(List<Collider> colliders)
    {
        var bodies = new List<Rigidbody>();
        foreach (var collider in colliders)
            if (collider.AttachedBody is { } body) bodies.AddIfNotContained(body);
        return bodies;
    }

    /// <summary>A shove throws those in the inner part of its range twice as hard.</summary>
    public static float Nearness(float distance, float range) => distance < 0.6f * range ? 2 : 1;
}

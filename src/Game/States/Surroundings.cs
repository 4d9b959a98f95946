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
        var colliders = new List<Collider>();
        var units = new List<(Health health, Collider collider)>();
        Physics.OverlapSphere(point, range, colliders, layerMask);
        foreach (var collider in colliders)
        {
            var health = collider.GetComponentInParent<Health>();
            if (health != null && !units.Exists(unit => unit.health == health)) units.Add((health, collider));
        }
        return units;
    }
}

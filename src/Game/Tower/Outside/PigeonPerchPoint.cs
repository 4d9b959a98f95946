/*
 * Keeps a shared list of the perches that exist, so that a pigeon can search it for a free one and
 * a disturbance at a point can reach the pigeons that hold perches nearby.
 */
namespace CornerOffice.Tower;

/// <summary>A place where one pigeon can sit.</summary>
public sealed class PigeonPerchPoint : Behaviour
{
    private const float LongestFlight = 1000;

    [PerRun] private static readonly List<PigeonPerchPoint> _points = [];

    private Pigeon? _pigeon;

    public bool IsOccupied => _pigeon != null;

    protected override void OnCreate() => _points.Add(this);
    protected override void OnDestroy() => _points.Remove(this);

    /// <summary>Returns the nearest free perch that is further away than <paramref name="minRange"/>, or null.</summary>
    public static PigeonPerchPoint? GetNearestPoint(Vector3 pos, float minRange)
    {
        PigeonPerchPoint? nearest = null;
        // Starting at the limit rejects perches 1000 or more units away. With a minimum of 4 and
        // free perches at 3, 6 and 9, only 6 passes and stays.
        var shortest = LongestFlight;
        foreach (var point in _points)
        {
            var distance = Vector3.Distance(point.Transform.Position, pos);
            if (point.IsOccupied || distance <= minRange || distance >= shortest) continue;
            nearest = point;
            shortest = distance;
        }
        return nearest;
    }

    public static void DisturbInRange(Vector3 pos, float range)
    {
        // Disturbing a pigeon changes who holds which perch, but not the list, so the loop can go
        // on.
        foreach (var point in _points)
            if (Vector3.Distance(point.Transform.Position, pos) < range) point.Disturb();
    }

    /// <summary>
    /// The caller must leave its old perch itself, or that one stays occupied.
    /// </summary>
    public void Occupy(Pigeon p) => _pigeon = p;
    public void Leave() => _pigeon = null;

    public void Disturb()
    {
        if (_pigeon != null) _pigeon.Disturb();
    }
}

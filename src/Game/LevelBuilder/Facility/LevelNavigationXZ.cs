namespace CornerOffice.LevelBuilder;

/// <summary>Finds paths on the floor of the facility's current room.</summary>
public sealed class LevelNavigationXZ : Behaviour
{
    /// <summary>How far the ends of a path can be from the walkable floor.</summary>
    private const float Reach = 20;

    /// <summary>The walkable floor, or null until the first room is built.</summary>
    [NotAuthored] public WalkableSurface? NavSurface;

    private readonly List<Vector3> _corners = [];

    /// <summary>
    /// Finds the next corner on the path to a target. If there is no path, finds a way point in the direction of the target instead.
    /// Returns false if there is neither a path nor a way point.
    /// </summary>
    public bool GetNextNavigationPoint(Vector3 currentPos, Vector3 target, Unit? forUnit, out Vector3 wayPointPosition)
    {
        wayPointPosition = default;
        if (!CalculatePath(currentPos, target, _corners) || _corners.Count < 2)
            return PatrolWaypoints.HasInstance && PatrolWaypoints.Instance.GetNextVisibleWayPoint(currentPos, target, out wayPointPosition);

        wayPointPosition = _corners[1];
        return true;
    }

    public bool CalculatePath(Vector3 origin, Vector3 destination, List<Vector3> pathToUse) => NavSurface != null
        && NavSurface.FindNearest(origin, Reach, out var from)
        && NavSurface.FindNearest(destination, Reach, out var to)
        && NavSurface.FindPath(from, to, pathToUse);
}

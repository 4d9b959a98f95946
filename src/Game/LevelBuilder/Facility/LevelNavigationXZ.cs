namespace CornerOffice.LevelBuilder;

/// <summary>Ways over the floor of the facility's present room.</summary>
public sealed class LevelNavigationXZ : Behaviour
{
    /// <summary>How far from the walkable floor the ends of a way may lie.</summary>
    private const float Reach = 20;

    /// <summary>None until the first room is built.</summary>
    [NotAuthored] public WalkableSurface? NavSurface;

    private readonly List<Vector3> _corners = [];

    /// <summary>The next corner on the way to a target; where there is no way, a way point in that direction.</summary>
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

namespace CornerOffice.Enemies;

/// <summary>The places that patrols visit. They are the children of this object.</summary>
public sealed class PatrolWaypoints : SingletonBehaviour<PatrolWaypoints>
{
    private const float TooNear = 2;
    private const float DetourPenalty = 7;

    private readonly List<Transform> _wayPoints = [];

    protected override void OnCreate()
    {
        base.OnCreate();
        foreach (var place in Transform.Children) _wayPoints.Add(place);
    }

    /// <summary>
    /// Finds a place nearby that lies ahead on the way to a target, and not behind a wall. Returns false if there is none.
    /// </summary>
    public bool GetNextVisibleWayPoint(Vector3 currentPos, Vector3 target, out Vector3 wayPointPosition)
    {
        var best = float.PositiveInfinity;
        var goal = (target - currentPos).Normalized;
        wayPointPosition = default;
        foreach (var place in _wayPoints)
        {
            var way = place.Position - currentPos;
            var ahead = Vector3.Dot(way.Normalized, goal);
            var score = way.Magnitude + DetourPenalty * (1 - ahead);
            if (way.Magnitude <= TooNear || ahead <= 0.04f || score >= best) continue;
            if (!UnitManager.IsClear(currentPos.WithY(1), way.WithY(0), 0.2f, way.Magnitude - 0.3f)) continue;
            (best, wayPointPosition) = (score, place.Position);
        }
        return best < float.PositiveInfinity;
    }
}

namespace CornerOffice.Engine;

/// <summary>The floor of a room that is seen from above. It finds paths around the things that stand on it.</summary>
public sealed class WalkableSurface : Behaviour
{
    // Things block the way between the heights BodyMiddle - BodyReach and BodyMiddle + BodyReach above the floor. Characters step over
    // lower things, and walk below higher ones.
    private const float BodyMiddle = 0.9f;
    private const float BodyReach = 0.6f;

    [PerRun] private static WalkableSurface? _active;

    [Authored] private Transform _ground = null!;

    [Authored] private LayerMask _blockers = LayerMask.Everything;
    [Authored] private float _bodyRadius = 0.35f;
    [Authored] private float _cellSize = 0.5f;

    private readonly List<Collider> _found = [];
    private FloorMap? _map;
    private int _obstaclesAge;

    /// <summary>The surface in use, or null in scenes that need none.</summary>
    public static WalkableSurface? Active => _active;

    /// <summary>An object in the middle of the floor. Its scale is the size of the area in which characters can walk.</summary>
    public Transform Ground { get => _ground; set => _ground = value; }

    protected override void OnEnable() => _active = this;

    protected override void OnDisable()
    {
        if (_active == this) _active = null;
    }

    /// <summary>
    /// Reads what stands on the floor now. Things with a <see cref="Rigidbody"/> only block the way if they have a
    /// <see cref="NavigationObstacle"/>.
    /// </summary>
    public void Build()
    {
        var center = _ground.Position + Vector3.Up * BodyMiddle;
        var size = _ground.LossyScale;
        _map = new FloorMap(center, new(MathF.Abs(size.X), MathF.Abs(size.Z)), _cellSize);
        _found.Clear();
        Physics.OverlapBox(center, new(MathF.Abs(size.X) / 2, BodyReach, MathF.Abs(size.Z) / 2), Quaternion.Identity, _found, _blockers);
        foreach (var collider in _found)
            if (collider.AttachedBody == null && !collider.IsTrigger)
                _map.Mark(collider, new(_bodyRadius, BodyReach, _bodyRadius), Cell.Solid);
        _obstaclesAge = -1;
    }

    /// <summary>Finds the nearest point of the floor where a character can stand. Returns false when none is near enough.</summary>
    public bool FindNearest(Vector3 point, float maxDistance, out Vector3 nearest)
    {
        nearest = point;
        if (!TryUpdateObstacles() || !_map!.FindNearest(point, maxDistance, out nearest)) return false;
        nearest -= Vector3.Up * BodyMiddle;
        return true;
    }

    /// <summary>
    /// Finds the shortest path over the floor, and fills the list with its corners, both ends included. Returns false when there is none.
    /// </summary>
    public bool FindPath(Vector3 from, Vector3 to, List<Vector3> corners)
    {
        corners.Clear();
        if (!TryUpdateObstacles() || !_map!.FindWay(from, to, _cellSize * 2, corners)) return false;
        for (var i = 0; i < corners.Count; i++) corners[i] -= Vector3.Up * BodyMiddle;
        return true;
    }

    private bool TryUpdateObstacles()
    {
        if (_map is null || _obstaclesAge == NavigationObstacle.Age) return _map is not null;
        _obstaclesAge = NavigationObstacle.Age;
        _map.Unmark(Cell.Obstacle);
        foreach (var obstacle in NavigationObstacle.Active)
            _map.Mark(obstacle.Bounds, new(_bodyRadius, BodyReach, _bodyRadius), Cell.Obstacle,
                middle => obstacle.IsNear(middle, _bodyRadius));
        return true;
    }

    private sealed class FloorMap(Vector3 center, Vector2 size, float cellSize) : CellMap(center, Vector3.Forward, size, cellSize)
    {
        protected override bool CanStand(int x, int y) => At(x, y) == Cell.Free;

        protected override bool CanStep(int x, int y, int byX, int byY) =>
            CanStand(x + byX, y + byY) && CanStand(x + byX, y) && CanStand(x, y + byY);
    }
}

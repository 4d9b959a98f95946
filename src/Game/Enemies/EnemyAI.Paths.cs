namespace CornerOffice.Enemies;

/// <content>Paths through the building, for states that follow one.</content>
public sealed partial class EnemyAI
{
    /// <summary>The distance at which a corner of the path counts as reached.</summary>
    public float nextWayPointDistance = 1;

    private PathSeeker? _seeker;
    private FoundPath? _path;
    private Routine? _pathRefresh;

    /// <summary>The index of the corner to which the character is going.</summary>
    internal int CurrentWayPoint { get; set; }

    internal int WayPointCount => _path is { } path ? path.Corners.Count : 0;

    /// <summary>
    /// The vector from the character's torso to a point slightly above the next corner of its path, without depth. A climbing character
    /// must thus rise further before the corner counts as reached, which helps its feet over an edge.
    /// </summary>
    internal Vector3 WayToNextCorner => (_path!.Corners[CurrentWayPoint] - _unit.Position).WithZ(0) + Vector3.Up * 0.3f;

    /// <summary>Looks for a path to the target now, and again after every <paramref name="interval"/> seconds.</summary>
    internal void StartUpdatingPath(float interval)
    {
        StopUpdatingPath();
        UpdatePath();
        _pathRefresh = this.InvokeRepeating(UpdatePath, interval);
    }

    internal void StopUpdatingPath() => StopRoutine(_pathRefresh);

    private void UpdatePath()
    {
        if (_seeker != null && !_seeker.IsBusy && _targetUnit != null) _seeker.Seek(_unit.Position, _targetUnit.Position, OnPathComplete);
    }

    private void OnPathComplete(FoundPath path)
    {
        if (path.HasFailed) return;
        _path = path;
        CurrentWayPoint = path.Corners.Count > 1 ? 1 : 0;
    }
}

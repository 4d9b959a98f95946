namespace CornerOffice.Enemies;

/// <content>Ways through the building, for those who look for one.</content>
public sealed partial class EnemyAI
{
    /// <summary>Nearer than this it has reached a corner of its way.</summary>
    public float nextWayPointDistance = 1;

    private PathSeeker? _seeker;
    private FoundPath? _path;
    private Routine? _pathRefresh;

    /// <summary>The corner of its way to which it goes.</summary>
    internal int CurrentWayPoint { get; set; }

    internal int WayPointCount => _path is { } path ? path.Corners.Count : 0;

    /// <summary>From here to its next corner, as seen from the side; the feet decide, so a little is added upwards.</summary>
    internal Vector3 WayToNextCorner => (_path!.Corners[CurrentWayPoint] - _unit.Position).WithZ(0) + Vector3.Up * 0.3f;

    /// <summary>Asks for a way to its enemy, now and again and again.</summary>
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

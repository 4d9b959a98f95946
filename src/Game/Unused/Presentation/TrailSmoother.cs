namespace CornerOffice.Presentation;

/// <summary>
/// Makes a trail smoother, by adding points to it in the physics steps between two frames. These points lie half a unit to the right of
/// the object.
/// </summary>
public sealed class TrailSmoother : Behaviour
{
    private const float ShortestGapSeconds = 0.01f;

    private TrailRenderer _trail = null!;
    private float _lastTrailTime;

    protected override void OnCreate() => _trail = RequireComponent<TrailRenderer>();

    protected override void OnPhysicsStep()
    {
        if (_trail.PositionCount == 0 || Time.Now - _lastTrailTime <= ShortestGapSeconds) return;
        _lastTrailTime = Time.Now;
        _trail.AddPosition(Transform.Position.PlusX(0.5f));
        Log.Info($"Add position {Transform.Position}");
    }

    protected override void OnLateFrame() => _lastTrailTime = Time.Now;
}

namespace CornerOffice.Tower;

/// <summary>
/// Moves a heavy ball out of the lane once it has rolled and become slow. Otherwise it would stay between the fighters, and take their
/// blows.
/// </summary>
public sealed class LeaveLaneAfterRolling : Behaviour
{
    private const float RollingSpeed = 3;
    private const float SlowSpeed = 2;
    private const float SlowSeconds = 0.5f;

    /// <summary>How far behind the middle of the lane the ball comes to rest.</summary>
    private const float RestingDepth = 1.3f;

    private Rigidbody _rigidbody = null!;
    private bool _hasRolled;
    private float _slowSince;

    protected override void OnCreate() => _rigidbody = RequireComponent<Rigidbody>();

    protected override void OnPhysicsStep()
    {
        var speed = _rigidbody.Velocity.Magnitude;
        if (speed > RollingSpeed) _hasRolled = true;
        if (speed > SlowSpeed || !_hasRolled) _slowSince = Time.Now;
        if (Time.Now - _slowSince < SlowSeconds) return;
        GameObject.AddComponent<LerpToZPosition>().SetZTarget(RestingDepth);
        Destroy(this);
    }
}

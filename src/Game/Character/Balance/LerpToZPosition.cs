namespace CornerOffice.Character;

/// <summary>Moves a body to <see cref="zTarget"/> and locks its z position there. Then this behaviour removes itself.</summary>
public sealed class LerpToZPosition : Behaviour
{
    // Seconds at the start in which the body is only pulled by a force. If its position were changed at once, it would jerk.
    private const float GentleTime = 0.6f;
    private const float Near = 0.02f;

    public float zTarget;

    [Authored] private float _speed = 2;

    private Rigidbody _rigidbody = null!;
    private float _z;
    private float _timeTaken;

    protected override void OnBegin()
    {
        _rigidbody = RequireComponent<Rigidbody>();
        _rigidbody.SetConstraint(RigidbodyConstraints.FreezePositionZ, false);
        _z = _rigidbody.Position.Z;
    }

    protected override void OnPhysicsStep()
    {
        _timeTaken += Time.Delta;
        var isGentle = _timeTaken <= GentleTime;
        _z = isGentle ? _rigidbody.Position.Z : Mathf.MoveTowards(_z, zTarget, _speed * Time.Delta);
        if (MathF.Abs(_z - zTarget) < Near) Arrive();
        else if (isGentle) Pull();
        else Carry();
    }

    /// <summary>Ends all movements of this kind that a body is making. The body may be left free to move along z.</summary>
    public static void Cancel(Rigidbody body)
    {
        foreach (var way in body.GetComponents<LerpToZPosition>()) DestroyImmediate(way);
    }

    public void SetZTarget(float z) => zTarget = z;
    public void SetSpeed(float speed) => _speed = speed;

    private void Pull()
    {
        _rigidbody.AddForce(Vector3.Forward * ((zTarget - _z) * 40), ForceMode.Acceleration);
        _rigidbody.Velocity = _rigidbody.Velocity.WithZ(_rigidbody.Velocity.Z * (1 - 9 * Time.Delta));
    }

    /// <summary>
    /// Sets the position, and the speed that belongs to it. If the body kept the speed that joints give it, the two would drift apart, and
    /// the joints would pull harder and harder.
    /// </summary>
    private void Carry()
    {
        _rigidbody.Position = _rigidbody.Position.WithZ(_z);
        _rigidbody.Velocity = _rigidbody.Velocity.WithZ(MathF.Sign(zTarget - _z) * _speed);
    }

    private void Arrive()
    {
        _rigidbody.Position = _rigidbody.Position.WithZ(zTarget);
        _rigidbody.SetConstraint(RigidbodyConstraints.FreezePositionZ, true);
        Destroy(this);
    }
}

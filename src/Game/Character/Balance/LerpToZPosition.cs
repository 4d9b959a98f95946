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
        _z = _timeTaken > GentleTime ? Mathf.MoveTowards(_z, zTarget, _speed * Time.Delta) : _rigidbody.Position.Z;
        if (MathF.Abs(_z - zTarget) < Near)
        {
            Arrive();
            return;
        }
        if (_timeTaken > GentleTime) _rigidbody.Position = _rigidbody.Position.WithZ(_z);
        _rigidbody.AddForce(Vector3.Forward * ((zTarget - _z) * 40), ForceMode.Acceleration);
        _rigidbody.Velocity = _rigidbody.Velocity.WithZ(_rigidbody.Velocity.Z * (1 - 9 * Time.Delta));
    }

    public void SetZTarget(float z) => zTarget = z;
    public void SetSpeed(float speed) => _speed = speed;

    private void Arrive()
    {
        _rigidbody.Position = _rigidbody.Position.WithZ(zTarget);
        _rigidbody.SetConstraint(RigidbodyConstraints.FreezePositionZ, true);
        Destroy(this);
    }
}

namespace CornerOffice.Character;

/// <summary>Turns a body upright with a pair of opposite forces.</summary>
public sealed class HoldUpright : Behaviour
{
    public Vector3 upwardDirection = Vector3.Up;
    public float force = 10;

    /// <summary>The point of the body that is pushed upward, in the body's own space. The opposite point is pushed the other way.</summary>
    public Vector3 offset = Vector3.Up;

    private Rigidbody _rigidbody = null!;

    protected override void OnBegin()
    {
        _rigidbody = RequireComponent<Rigidbody>();
        _rigidbody.MaxAngularVelocity = 100;
    }

    protected override void OnPhysicsStep() => _rigidbody.AddCouple(upwardDirection * (force * Time.Delta), offset);

    public void SetEnabled(bool enabled) => Enabled = enabled;
}

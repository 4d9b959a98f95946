namespace CornerOffice.Character;

public sealed class LimitFallSpeed : Behaviour
{
    /// <summary>The highest speed of the fall, in units per second. It is negative, since it points down.</summary>
    public float maxFallSpeed = -10;

    private Rigidbody _rigidbody = null!;

    protected override void OnCreate() => _rigidbody = RequireComponent<Rigidbody>();

    protected override void OnPhysicsStep()
    {
        if (_rigidbody.Velocity.Y < maxFallSpeed) _rigidbody.Velocity = _rigidbody.Velocity.WithY(maxFallSpeed);
    }
}

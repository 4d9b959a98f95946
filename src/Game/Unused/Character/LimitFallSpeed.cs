namespace CornerOffice.Character;

/// <summary>Lets a body fall no faster.</summary>
public sealed class LimitFallSpeed : Behaviour
{
    public float maxFallSpeed = -10;

    private Rigidbody _rigidbody = null!;

    protected override void OnCreate() => _rigidbody = RequireComponent<Rigidbody>();

    protected override void OnPhysicsStep()
    {
        if (_rigidbody.Velocity.Y < maxFallSpeed) _rigidbody.Velocity = _rigidbody.Velocity.WithY(maxFallSpeed);
    }
}

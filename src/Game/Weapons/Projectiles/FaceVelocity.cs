namespace CornerOffice.Weapons;

/// <summary>Turns a body so that its tip points in the direction of its flight.</summary>
public sealed class FaceVelocity : Behaviour
{
    private const float IdleSeconds = 0.2f;

    public float force = 10;
    public float minimumSpeed = 4;

    /// <summary>The direction of the tip, in the body's own space.</summary>
    public Vector3 offset = Vector3.Up;

    private Rigidbody _rigidbody = null!;
    private float _spawnTime;

    protected override void OnCreate()
    {
        _rigidbody = RequireComponent<Rigidbody>();
        _rigidbody.MaxAngularVelocity = 100;
        _spawnTime = Time.Now;
    }

    protected override void OnPhysicsStep()
    {
        var velocity = _rigidbody.Velocity;
        if (velocity.Magnitude <= minimumSpeed || Time.Now - _spawnTime <= IdleSeconds) return;
        _rigidbody.AddCouple(velocity.Normalized * (Time.Delta * force), offset);
    }
}

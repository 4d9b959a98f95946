namespace CornerOffice.Weapons;

/// <summary>Swings its body's nose to where it flies, as fins would.</summary>
public sealed class FaceVelocity : Behaviour
{
    private const float IdleSeconds = 0.2f;

    public float force = 10;
    public float minimumSpeed = 4;

    /// <summary>Its nose, in its own space.</summary>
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

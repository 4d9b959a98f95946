namespace CornerOffice.Character;

/// <summary>
/// Slows down the turning of a body for a while, and then removes itself. A factor above 100 reverses the turning in each step.
/// </summary>
public sealed class SlowAngularVelocityForTime : Behaviour
{
    [Authored] private float _time = 0.3f;
    [Authored] private float _slowM = 20;

    private Rigidbody _rigidbody = null!;

    protected override void OnCreate() => _rigidbody = RequireComponent<Rigidbody>();

    protected override void OnPhysicsStep()
    {
        _time -= Time.Delta;
        if (_time > 0) _rigidbody.AngularVelocity *= 1 - Time.Delta * _slowM;
        else Destroy(this);
    }

    public static void Slow(GameObject gameObject, float time, float m)
    {
        var brake = gameObject.AddComponent<SlowAngularVelocityForTime>();
        (brake._time, brake._slowM) = (time, m);
    }
}

namespace CornerOffice.Character;

/// <summary>
/// Slows down the turning of a body for a while, and then removes itself. <see cref="_slowM"/> is the percentage of the turning that is
/// lost in each physics step. Above 100, the turning is reversed.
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

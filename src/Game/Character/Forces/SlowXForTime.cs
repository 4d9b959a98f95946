namespace CornerOffice.Character;

/// <summary>Slows down the horizontal movement of a body for a while, and then removes itself. Several on one body add up.</summary>
public sealed class SlowXForTime : Behaviour
{
    [Authored] private float _time = 0.3f;

    /// <summary>The percentage of its speed that the body loses in each physics step.</summary>
    [Authored] private float _slowM = 20;

    private Rigidbody _rigidbody = null!;

    protected override void OnCreate() => _rigidbody = RequireComponent<Rigidbody>();

    protected override void OnPhysicsStep()
    {
        _time -= Time.Delta;
        if (_time <= 0)
        {
            Destroy(this);
            return;
        }
        var speed = _rigidbody.Velocity;
        var kept = 1 - Time.Delta * _slowM;
        speed.X *= kept;
        if (LevelManager.MovingOnXZ) speed.Z *= kept;
        _rigidbody.Velocity = speed;
    }

    public static void Slow(GameObject gameObject, float time, float m)
    {
        var brake = gameObject.AddComponent<SlowXForTime>();
        (brake._time, brake._slowM) = (time, m);
    }
}

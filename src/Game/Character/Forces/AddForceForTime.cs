namespace CornerOffice.Character;

/// <summary>Pushes a body for a while, and then removes itself. Used for kicks, steps and throws.</summary>
public sealed class AddForceForTime : Behaviour
{
    /// <summary>The push per second: a change of velocity if <see cref="useVelocityChange"/> is set, and an impulse if not.</summary>
    public Vector3 force;
    public float time = 0.3f;
    public float delay;
    public Vector3 localOffset;
    public bool useLocalOffset;

    /// <summary>Whether the push changes the speed of every body equally, whatever its mass.</summary>
    public bool useVelocityChange;

    public bool useLocalDirection;

    private Rigidbody _body = null!;

    protected override void OnBegin() => _body = RequireComponent<Rigidbody>();

    protected override void OnPhysicsStep()
    {
        if (delay > 0)
        {
            delay -= Time.Delta;
            return;
        }
        time -= Time.Delta;
        if (time <= 0) Destroy(this);
        Push();
    }

    /// <summary>Pushes a body at one of its points. Several such pushes add up.</summary>
    public static AddForceForTime AddForce(GameObject to, Vector3 force, Vector3 offset, float time, bool useVelocityChange = false)
    {
        var push = Attach(to, force, time, useVelocityChange);
        push.SetLocalOffset(offset);
        return push;
    }

    /// <summary>Pushes a body at its centre. If it is being pushed already, that push is returned, and nothing is added.</summary>
    public static AddForceForTime AddForce(GameObject to, Vector3 force, float time, bool useVelocityChange = false) =>
        to.TryGetComponent<AddForceForTime>(out var running) ? running : Attach(to, force, time, useVelocityChange);

    public void SetLocalOffset(Vector3 pos) => (localOffset, useLocalOffset) = (pos, true);
    public void SetLocalDirection() => useLocalDirection = true;

    private static AddForceForTime Attach(GameObject to, Vector3 force, float time, bool useVelocityChange)
    {
        var push = to.AddComponent<AddForceForTime>();
        (push.force, push.time, push.useVelocityChange) = (force, time, useVelocityChange);
        return push;
    }

    private void Push()
    {
        var push = (useLocalDirection ? Transform.TransformDirection(force) : force) * Time.Delta;
        var mode = useVelocityChange ? ForceMode.VelocityChange : ForceMode.Impulse;
        if (useLocalOffset) _body.AddForceAtPosition(push, Transform.TransformPoint(localOffset), mode);
        else _body.AddForce(push, mode);
    }
}

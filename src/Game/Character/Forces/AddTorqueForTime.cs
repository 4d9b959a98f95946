namespace CornerOffice.Character;

/// <summary>Turns a body for a while, and then removes itself.</summary>
public sealed class AddTorqueForTime : Behaviour
{
    private const float Leaning = 0.4f;

    public Axis axis = Axis.Z;
    public float delay;
    public float torque = 20;
    public float time = 0.3f;

    /// <summary>Whether the body's joint is stiffened when the time is over.</summary>
    public bool strengthenJointOnDeath;
    public float jointStrengthOnDeath = 300;

    /// <summary>How much <see cref="torque"/> grows in each step in which the body leans to the left.</summary>
    public float extraAdaptiveTorqueLeaningLeft;

    /// <summary>How much <see cref="torque"/> grows in each step in which the body leans to the right.</summary>
    public float extraAdaptiveTorqueLeaningRight;

    [Authored] private bool _relativeTorque;

    private Rigidbody _body = null!;

    protected override void OnBegin()
    {
        _body = RequireComponent<Rigidbody>();
        _body.MaxAngularVelocity = 190;
    }

    protected override void OnPhysicsStep()
    {
        if (delay > 0)
        {
            delay -= Time.Delta;
            return;
        }
        time -= Time.Delta;
        if (time <= 0) End();
        Twist();
    }

    /// <summary>Turns a body about an axis of the world.</summary>
    public static AddTorqueForTime AddTorque(GameObject to, Axis axis, float torque, float time, float delay = 0)
    {
        var twist = to.AddComponent<AddTorqueForTime>();
        (twist.axis, twist.torque, twist.time, twist.delay) = (axis, torque, time, delay);
        return twist;
    }

    /// <summary>Turns a body about an axis of its own.</summary>
    public static AddTorqueForTime AddRelativeTorque(GameObject to, Axis axis, float torque, float time, float delay = 0)
    {
        var twist = AddTorque(to, axis, torque, time, delay);
        twist._relativeTorque = true;
        return twist;
    }

    private void Twist()
    {
        var twist = axis.ToVector() * (torque * Time.Delta);
        if (_relativeTorque) _body.AddRelativeTorque(twist, ForceMode.Impulse);
        else _body.AddTorque(twist, ForceMode.Impulse);

        // The longer the body leans to a side, the harder it is turned.
        if (Transform.Up.X < -Leaning) torque += extraAdaptiveTorqueLeaningLeft;
        if (Transform.Up.X > Leaning) torque += extraAdaptiveTorqueLeaningRight;
    }

    private void End()
    {
        Destroy(this);
        if (!strengthenJointOnDeath || !TryGetComponent<ConfigurableJoint>(out var joint)) return;
        joint.AngularXDrive = joint.AngularYZDrive = joint.AngularYZDrive with { spring = jointStrengthOnDeath };
    }
}

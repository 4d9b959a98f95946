namespace CornerOffice.Character;

/// <summary>Holds a part of a body to a wall for some seconds, with less and less force toward the end.</summary>
public sealed class StickBodyPartToWall : Behaviour
{
    private const int MaxParts = 2;
    private const float BreakForce = 5000;
    private const float WeakensBelow = 4;
    private const float SpeedLeft = 0.2f;
    private const float WeakForce = 1000;

    public float stickTime = 8;

    private CharacterMovement _movement = null!;
    private ConfigurableJoint _joint = null!;

    protected override void OnFrame()
    {
        // Dead characters slide down sooner.
        stickTime -= Time.Delta * (_movement.Health.IsAlive ? 1 : 3);
        if (stickTime <= 0) UnStick();
        else if (stickTime < WeakensBelow) _joint.BreakForce = stickTime * WeakForce;
    }

    protected override void OnJointBreak(ConfigurableJoint joint)
    {
        if (joint == _joint) UnStick();
    }

    /// <summary>Sticks a part to a wall. Returns null if this part sticks already, or if two other parts of the character do.</summary>
    public static StickBodyPartToWall? Setup(CharacterMovement movement, Rigidbody body, Contact contact)
    {
        if (movement.StickingBodyPartCount >= MaxParts || body.GetComponent<StickBodyPartToWall>() != null) return null;

        var part = body.GameObject.AddComponent<StickBodyPartToWall>();
        part._movement = movement;
        part._joint = HoldTo(contact, body);
        movement.AddStickyBodyPart(part);

        // The wall takes most of the impact, so that the joint does not break at once.
        movement.MultiplyVelocities(SpeedLeft);
        return part;
    }

    public void UnStick()
    {
        _movement.RemoveStickyBodyPart(this);
        Destroy(_joint);
        Destroy(this);
    }

    private static ConfigurableJoint HoldTo(Contact contact, Rigidbody body)
    {
        var joint = body.GameObject.AddComponent<ConfigurableJoint>();
        joint.XMotion = joint.YMotion = joint.ZMotion = JointMotion.Locked;
        joint.Anchor = body.Transform.InverseTransformPoint(contact.Points[0].Point);
        joint.BreakForce = BreakForce;
        joint.ConnectedBody = contact.OtherBody;
        return joint;
    }
}

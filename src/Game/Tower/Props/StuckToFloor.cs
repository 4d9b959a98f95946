namespace CornerOffice.Tower;

/// <summary>Attaches a body to this place, where it can only wobble.</summary>
public sealed class StuckToFloor : Behaviour
{
    private const float PassingRadius = 0.5f;

    [Authored] private Rigidbody? _connectedRigidBody;

    /// <summary>The upward speed that the body gets when it is attached, in units per second.</summary>
    [Authored] private float _attachForce = 2;

    protected override void OnBegin()
    {
        if (_connectedRigidBody != null) AddJointToFloor(_connectedRigidBody);
    }

    /// <summary>Attaches a body. From then on, enemies who were near the body pass through the colliders of this object.</summary>
    public void AddJointToFloor(Rigidbody body)
    {
        var joint = GameObject.AddComponent<ConfigurableJoint>();
        joint.XMotion = joint.YMotion = JointMotion.Locked;
        joint.ZDrive = new(320, damper: 1);
        joint.AngularXDrive = joint.AngularYZDrive = new(10, damper: 0.3f);
        joint.ConnectedBody = body;
        joint.Anchor = Vector3.Zero;
        joint.ConnectedAnchor = body.CenterOfMass;
        body.AddForce(Transform.Up * _attachForce, ForceMode.VelocityChange);

        var own = GetComponentsInChildren<Collider>();
        foreach (var near in Surroundings.InSphere(body.WorldCenterOfMass, PassingRadius, LayerMasks.Enemy))
            own.IgnoreCollisions(near, ignore: true);
    }
}

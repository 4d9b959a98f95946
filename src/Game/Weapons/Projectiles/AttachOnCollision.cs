namespace CornerOffice.Weapons;

/// <summary>Makes a projectile, such as a blob of glue, stick to the first thing that it hits hard enough.</summary>
public sealed class AttachOnCollision : Behaviour
{
    private const float FarthestContact = 0.15f;
    private const float DirectHitDot = -0.7f;

    public float minimumSpeed = 5;

    /// <summary>The tag of things to which the projectile does not stick.</summary>
    public string ignoreTag = "DontAttachTo";

    /// <summary>How strongly the joint keeps the projectile at its angle.</summary>
    public float jointForce = 40;

    public bool onlyAttachIfDirectHit = true;
    public float breakForce = 200;

    /// <summary>
    /// Seconds in flight or on a wall after which <c>destroyUponDeath</c> is destroyed. Time spent stuck to a rigid body doesn't count.
    /// </summary>
    public float lifeTimeUnattached = 5;

    public GameObject? destroyUponDeath;

    [Authored] private DamageData? _damageData;
    [Authored] private bool _removeConstraintsOnCollision = true;
    [Authored] private bool _setCenterOfMass = true;

    /// <summary>A collider that is disabled when the projectile sticks.</summary>
    [Authored] private Collider? _disableCollider;

    [Authored] private EffectSoundBank? _groundImpactSound;
    [Authored] private EffectSoundBank? _characterImpactSound;

    private Rigidbody _rigidbody = null!;
    private ConfigurableJoint? _joint;
    private Vector3 _currentVelocity;

    public bool HasAttached => _joint != null;

    protected override void OnCreate()
    {
        _rigidbody = RequireComponent<Rigidbody>();
        lifeTimeUnattached += Random.Value;
    }

    protected override void OnBegin()
    {
        if (_setCenterOfMass) _rigidbody.CenterOfMass = new(0, 0, -0.1f);
    }

    protected override void OnPhysicsStep()
    {
        if (_joint == null) _currentVelocity = _rigidbody.Velocity;
        else if (_joint.ConnectedBody != null) return;
        lifeTimeUnattached -= Time.Delta;
        if (lifeTimeUnattached <= 0) Destroy(destroyUponDeath);
    }

    protected override void OnContactBegin(Contact contact)
    {
        if (HasAttached) return;
        if (_removeConstraintsOnCollision) _rigidbody.Constraints = RigidbodyConstraints.None;
        _removeConstraintsOnCollision = false;

        var (point, normal) = contact.Points[0];
        var other = contact.GameObject;
        var speed = contact.RelativeVelocity.Magnitude;
        var directness = Vector3.Dot(normal, _currentVelocity.Normalized);
        Log.Info($"Hit other {other.Name}  other.relativeVelocity.magnitude  {speed}  direct?  {directness} point {point}");
        if (Vector3.Distance(point, Transform.Position) >= FarthestContact || speed < minimumSpeed) return;
        if (other.Tag == ignoreTag || (onlyAttachIfDirectHit && directness >= DirectHitDot)) return;

        Log.Info("attach! ");
        JoinTo(contact.OtherBody, point, normal);
        if (_disableCollider != null) _disableCollider.Enabled = false;
        if (other.GetComponentInParent<Health>() is { } health) Hit(health, point);
        else _groundImpactSound.Play(Transform.Position);
        if (GetComponent<FaceVelocity>() is { } fins) fins.Enabled = false;
    }

    protected override void OnJointBreak(ConfigurableJoint joint) => Log.Info("Joint break ");

    private void JoinTo(Rigidbody? body, Vector3 point, Vector3 normal)
    {
        _joint = GameObject.AddComponent<ConfigurableJoint>();
        _joint.XMotion = _joint.YMotion = _joint.ZMotion = JointMotion.Locked;
        _joint.AngularXDrive = _joint.AngularYZDrive = new(jointForce * 2, jointForce * 0.02f, jointForce);
        _joint.BreakForce = breakForce;
        _joint.ConnectedBody = body;
        _joint.Anchor = new(0, 0, -0.05f);
        _joint.ConnectedAnchor =
            body == null ? point + Transform.Forward * 0.02f : body.Transform.InverseTransformPoint(Transform.Position - normal * 0.03f);
    }

    private void Hit(Health health, Vector3 point)
    {
        _characterImpactSound.Play(Transform.Position);
        if (_damageData != null) health.TakeDamage(_damageData.GetDamageObject(hero: null, point, _currentVelocity, health));
    }
}

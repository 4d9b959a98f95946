namespace CornerOffice.Abilities;

/// <summary>
/// A spike that shoots out of the floor, impales a unit, holds it in place, and shatters after a while. The spike's forward axis points
/// to its tip.
/// </summary>
public sealed class SpikeImpaler : Behaviour, IEmbeddable
{
    private const float DegreesBetweenSpikes = 60;
    private const float GibSeconds = 3;

    /// <summary>
    /// The drive that holds the victim in place. The joint isn't locked, since several locks on one body would contradict each other, and
    /// the solver would tear the body apart.
    /// </summary>
    private static readonly JointDrive _sidewaysGrip = new(spring: 2000, damper: 30, maxForce: 300);

    /// <summary>The angle, in degrees, at which the next spike rises on the ring around its victim.</summary>
    [PerRun] private static float _angle = -30;

    /// <summary>The radius of the ring around the victim on which spikes rise.</summary>
    [Authored] private float _offsetRange = 0.6f;
    [Authored] private float _startInGroundOffset = 0.8f;
    [Authored] private float _attachSpeed = 30;
    [Authored] private float _attachForce = 2;
    [Authored] private float _impaleForce = 2;
    [Authored] private float _lifeTime = 2.5f;
    [Authored] private DamageData _damageData = null!;
    [Authored] private EffectSoundBank? _effectSound;
    [Authored] private EffectSoundBank? _shatterEffectSound;
    [Authored] private GibHolder? _gibHolder;

    private Vector3 _targetPosition;
    private Health? _impaledHealth;
    private ConfigurableJoint? _joint;
    private bool _hasShattered;

    protected override void OnFrame()
    {
        Transform.Position = Vector3.MoveTowards(Transform.Position, _targetPosition, _attachSpeed * Time.Delta);
        _lifeTime -= Time.Delta;
        if (_lifeTime <= 0) Shatter();
    }

    protected override void OnDestroy()
    {
        if (_impaledHealth != null) _impaledHealth.RemoveEmbeddedObject(this);
    }

    public void ImpaleUnit(Hero? hero, Unit unit, float holdTime)
    {
        _lifeTime = holdTime;
        var start = PointOnRing(unit, minShare: 0.85f, maxShare: 1.15f);
        _effectSound.Play(start);
        var direction = (unit.HeadPosition - start).Normalized;
        var isHit = Physics.SphereCast(start, 0.25f, direction, out var hit, maxDistance: 1000, LayerMasks.Enemy);

        // The lower the victim or the part that was hit, the steeper the spike.
        var struck = isHit ? hit.Rigidbody : null;
        if (struck == null && unit.Position.Y <= 0.8f) start = PointOnRing(unit, minShare: 0.25f, maxShare: 0.35f);
        else if (struck == null || hit.Point.Y < 0.6f) start = PointOnRing(unit, minShare: 0.5f, maxShare: 0.7f);
        Impale(start, struck ?? unit.Movement.Torso);

        _impaledHealth = unit.Health;
        var point = isHit ? hit.Point : unit.Position;
        _impaledHealth.TakeDamage(_damageData.GetDamageObject(hero, point, direction * _impaleForce, unit.Health));
        _impaledHealth.AddEmbeddedObject(this);
        _angle += Random.Range(1.1f, 1.22f) * DegreesBetweenSpikes;
    }

    public void EmbeddedObjectRelease(Health health) => Shatter();

    private Vector3 PointOnRing(Unit unit, float minShare, float maxShare) =>
        MathUtils.GetPointOnCircle(unit.Position.WithY(0), _offsetRange * Random.Range(minShare, maxShare), Vector3.Up, _angle);

    private void Impale(Vector3 fromPosition, Rigidbody body)
    {
        EffectsController.CreateGroundHoleMark(fromPosition.WithY(0.03f), sizeM: 1);
        _targetPosition = body.WorldCenterOfMass;
        var direction = (_targetPosition - fromPosition).Normalized;
        Transform.SetPositionAndRotation(fromPosition - direction * _startInGroundOffset, Quaternion.LookRotation(direction));

        _joint = GameObject.AddComponent<ConfigurableJoint>();
        _joint.XDrive = _joint.YDrive = _sidewaysGrip;
        _joint.ZDrive = new(320, 1, _sidewaysGrip.maxForce);
        _joint.AngularXDrive = _joint.AngularYZDrive = new(10, 0.3f);
        _joint.ConnectedBody = body;
        _joint.Anchor = Vector3.Zero;
        _joint.ConnectedAnchor = body.CenterOfMass;
        body.AddForce(direction * _attachForce, ForceMode.VelocityChange);

        var own = GetComponentsInChildren<Collider>();
        foreach (var near in Surroundings.InSphere(_targetPosition, 0.5f, LayerMasks.Enemy)) own.IgnoreCollisions(near, ignore: true);
    }

    private void Shatter()
    {
        if (_hasShattered) return;
        _hasShattered = true;
        if (_gibHolder != null)
        {
            _gibHolder.Transform.SetParent(Transform.Parent);
            _gibHolder.Explode(Vector3.Up * 0.4f, angularVelocity: new(10, 10, 10), explosionForce: 0.1f);
            Destroy(_gibHolder.GameObject, GibSeconds);
        }
        if (_joint != null) DestroyImmediate(_joint);
        _shatterEffectSound.Play(Transform.Position);
        Destroy(GameObject);
    }
}

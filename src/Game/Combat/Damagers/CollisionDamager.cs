namespace CornerOffice.Combat;

/// <summary>
/// A limb that hurts units while it is armed, each unit once. It hits what it touches and, while it moves fast, also what is near it. It
/// is armed while this component is enabled.
/// </summary>
public sealed class CollisionDamager : Behaviour
{
    [PerRun] private static readonly List<Collider> _found = [];

    private const float SearchSpeed = 4;
    private const float SwingSpeed = 2;

    /// <summary>The lowest speed at which a touch counts as a hit.</summary>
    [Authored] private float _minVelocity = 1;

    /// <summary>The middle of the search area, relative to the limb.</summary>
    [Authored] private Vector3 _localOffset = new(0, 0.33f, 0);

    /// <summary>The end of the limb that hits.</summary>
    [Authored] private Transform? _damagerEndTransform;

    [Authored] private Collider? _endCollider;
    [Authored] private PhysicsMaterial? _lowFrictionMaterial;
    [Authored] private PhysicsMaterial? _normalFrictionMaterial;

    private readonly List<Health> _alreadyHitHealths = [];
    private readonly LimbTrail _trail = new();
    private Material? _normalMaterial;
    private Material? _highlightMaterial;
    private Unit _unit = null!;
    private CharacterMovement _movement = null!;
    private DamageData? _damageData;
    private Vector3 _lastVelocity;
    private float _enableTime;

    /// <summary>Whether the limb has moved fast, in the direction in which it throws its victims, since it was armed.</summary>
    private bool _isMovingFastAndTrue;

    public Rigidbody Rigidbody { get; private set; } = null!;

    /// <summary>The layers of the units that the limb can hit.</summary>
    public int TargetLayers
    {
        get
        {
            if (LevelManager.FriendlyFire) return LayerMasks.Characters;
            return _unit.Faction is FactionType.Hero or FactionType.Neutral ? LayerMasks.Enemy : LayerMasks.Player;
        }
    }

    /// <summary>
    /// Damage that the hero's passives add to each hit, or null if there is none. This is decided when the limb is armed: passives add
    /// damage only if <see cref="ComboCounter.IsNextHitDouble"/> is true for the hero at that moment.
    /// </summary>
    public List<DamageData>? ExtraDamageDatas { get; private set; }

    private int Facing => _movement.FacingDirection;

    protected override void OnCreate()
    {
        Rigidbody = RequireComponent<Rigidbody>();
        _unit = RequireComponentInParent<Unit>();
        _movement = RequireComponentInParent<CharacterMovement>();
    }

    protected override void OnPhysicsStep()
    {
        _lastVelocity = Rigidbody.Velocity;
        _enableTime -= Time.Delta;
        if (_enableTime <= 0)
        {
            Disable();
            return;
        }
        if (_damageData is null) return;

        if (_lastVelocity.Magnitude > SearchSpeed) Search(_damageData);
        if (_isMovingFastAndTrue && _damageData.endDamagerWhenTravellingWrongDirection && !IsLastVelocityFastAndTrue()) Disable();
        _trail.Follow(Transform, _lastVelocity, _damagerEndTransform);
    }

    protected override void OnContactBegin(Contact contact)
    {
        if (Enabled && _damageData is { } data && contact.RelativeVelocity.Magnitude > _minVelocity) Touch(data, contact);
    }

    /// <summary>Arms the limb for a number of seconds, with the damage of the present move.</summary>
    public void Enable(float time)
    {
        _enableTime = time;
        _isMovingFastAndTrue = false;
        _alreadyHitHealths.Clear();
        _damageData = _movement.GetDamageData();
        if (_damageData is { reduceFriction: true }) SetFriction(_lowFrictionMaterial);

        ExtraDamageDatas = PassiveManager.Current.GetExtraDamageDataWhenHigh(_unit.Hero);
        _trail.Begin(Transform, _damageData, ExtraDamageDatas);
        ShowArmed(true);
        Enabled = true;
    }

    public void Disable()
    {
        Enabled = false;
        ExtraDamageDatas = null;
        SetFriction(_normalFrictionMaterial);
        ShowArmed(false);
    }

    /// <summary>
    /// Returns whether the limb can hit a unit now. Dead units can be hit. Neutral units can't hurt heroes, unless friendly fire is on.
    /// </summary>
    public bool IsTarget(Health health)
    {
        if (HasAlreadyHit(health)) return false;
        if (LevelManager.FriendlyFire) return health.Unit != _unit;
        var (own, other) = (_unit.Faction, health.Unit.Faction);
        return own != other && !(own == FactionType.Neutral && other == FactionType.Hero);
    }

    public bool HasAlreadyHit(Health health) => _alreadyHitHealths.Contains(health);
    public void ClearAlreadyHits() => _alreadyHitHealths.Clear();

    /// <summary>Returns whether the limb moves fast, in the direction in which it throws its victims.</summary>
    public bool IsLastVelocityFastAndTrue() => _damageData is { } data && _lastVelocity.Magnitude > SwingSpeed
        && Vector3.Dot(_lastVelocity, data.extraForce.MultiplyX(_movement.FacingDirection)) > 0;

    private void SetFriction(PhysicsMaterial? material)
    {
        if (_endCollider != null && material != null) _endCollider.Material = material;
    }

    /// <summary>
    /// Makes the limb glow while it is armed. This has no visible effect, because <see cref="EffectsController.GetDamageMaterials"/>
    /// returns no materials.
    /// </summary>
    private void ShowArmed(bool isArmed)
    {
        if (isArmed && _highlightMaterial == null)
            EffectsController.GetDamageMaterials(_unit.Faction, _unit.ControllingPlayerIndex, out _normalMaterial, out _highlightMaterial);
        var material = isArmed ? _highlightMaterial : _normalMaterial;
        if (material != null && TryGetComponent<Renderer>(out var limb)) limb.SharedMaterial = material;
    }

    /// <summary>
    /// Hits a unit whose collider was found around a point. In levels that are seen from the side, most attacks miss units behind the
    /// attacker.
    /// </summary>
    public void TryDamageEnemy(Vector3 point, Collider collider, Health health)
    {
        if (_damageData is not { } data) return;
        var side = SideOf(point.X);
        var targetSide = SideOf(health.Unit.Position.X);
        if (data.canDamageBothDirections) side = targetSide;
        else if (!LevelManager.MovingOnXZ && (side != Facing || targetSide != Facing)) return;

        var body = collider.AttachedBody!;
        var throwsAlongFloor = LevelManager.MovingOnXZ;
        Hit(data, health, body, point, throwsAlongFloor ? GetXZForce(data, body) : data.GetExtraForce(Facing, side, _unit.Hero));
    }

    /// <summary>
    /// Slows or pushes the attacker after a hit, and creates the explosion of a move that has one. The flames of a move with fire damage
    /// aren't shown, because <see cref="EffectsController"/> draws none.
    /// </summary>
    public void PostDealtDamageEffects(Vector3 point)
    {
        if (_damageData is not { } data) return;
        if (data.blastSize > 0) Blast(data, point);
        else if (data.damageType == DamageType.Fire)
            EffectsController.CreateFireStrikeSmallEffect(count: 4, point, _lastVelocity, explosiveForce: 1);
        if (data.reduceDamagerSpeedM < 1) _movement.MultiplyVelocities(data.reduceDamagerSpeedM);
        _movement.PushAlongFacing(data.addVelocityToDamager);
    }

    private void Search(DamageData data)
    {
        if (!IsPushedElsewhere()) HitAround(data, FindCenter());
        _isMovingFastAndTrue |= IsLastVelocityFastAndTrue();
    }

    private void HitAround(DamageData data, Vector3 center)
    {
        // An error in the last search may have left some results.
        _found.Clear();
        Physics.OverlapSphere(center, data.range, _found, TargetLayers);
        if (data.canBeOverridenByCounterDamage && MeetsAnyBlow()) Disable();
        foreach (var collider in _found)
        {
            if (!Enabled) break;
            if (collider.GetComponentInParent<Health>() is { } health && IsTarget(health)) TryDamageEnemy(center, collider, health);
        }
        _found.Clear();
    }

    /// <summary>
    /// Returns the middle of the search area. In levels that are seen from the side, it has the depth of the attacker's torso, so that a
    /// fist hits a face that it passes in front of.
    /// </summary>
    private Vector3 FindCenter()
    {
        var end = Transform.TransformPoint(_localOffset);
        return LevelManager.MovingOnXZ ? end : end.WithZ(_movement.Torso.Position.Z);
    }

    private void Touch(DamageData data, Contact contact)
    {
        var point = contact.Points[0].Point;
        var side = SideOf(point.X);
        if (!data.canDamageBothDirections && side != Facing) return;
        if (data.canBeOverridenByCounterDamage && MeetsBlow(contact.Other))
        {
            Disable();
            return;
        }
        var health = contact.Other.GetComponentInParent<Health>();
        if (health != null && contact.OtherBody is { } body && IsTarget(health) && IsInTheWay(data, health))
            Hit(data, health, body, point, data.GetExtraForce(Facing, side, _unit.Hero));
        if (health == null && contact.OtherBody is { IsKinematic: false }) _movement.HasStruckThing();
        if (contact.Other.GetComponentInParent<IDamageableProp>() is { } prop) prop.TakeDamage(CreatePropDamage(data, contact, side));
    }

    private bool IsInTheWay(DamageData data, Health health) =>
        data.alwaysDamageOnContact || data.canDamageBothDirections || SideOf(health.Unit.Position.X) == Facing;

    private void Hit(DamageData data, Health health, Rigidbody body, Vector3 point, Vector3 extraForce)
    {
        if (health.IsAlive) PlayHitFeedback(data, health);
        data.dealDamageToBodySound.Play(Transform.Position);
        _alreadyHitHealths.Add(health);

        var amount = data.GetDamage(_unit.Hero, health) + _movement.GetExtraDamage();
        health.TakeDamage(new(_unit, amount, data.damageType, point, _lastVelocity * data.velocitySpeedM + extraForce, data)
        {
            damagedRigidbody = body,
            damagingRigidbody = Rigidbody,
            explosionForce = data.explosionForce,
        });
        body.Velocity += _lastVelocity;
        _movement.HasDealtDamageTo(health);

        PostDealtDamageEffects(point);
        if (ExtraDamageDatas is not { } extra) return;
        foreach (var more in extra)
            if (health.IsAlive) health.TakeDamage(more.GetDamageObject(null, health));
    }

    /// <summary>Shakes the camera, stops the game for a moment at a heavy hit, and counts the hit in the combo.</summary>
    private void PlayHitFeedback(DamageData data, Health health)
    {
        var extra = data.extraScreenShake;
        CameraShake.TryRumble(0.2f + 0.5f * extra, 0.4f + extra, 1);

        var concernsHero = _unit.Faction == FactionType.Hero || health.Unit.Faction == FactionType.Hero;
        if (data.causeStutter && concernsHero) TimeManager.TryStutter();
        if (ComboCounterManager.CounterOf(_unit.Hero) is { } counter) counter.HitWithMove();
    }

    /// <summary>
    /// Creates the explosion of a move's first hit, and then disarms the limb. The explosion deals <see cref="ExtraDamageDatas"/> to
    /// opponents nearby.
    /// </summary>
    private void Blast(DamageData data, Vector3 point)
    {
        var size = data.blastSize;
        if (_unit.AnimationMessages is { } messages)
            messages.CauseThunderClap(point, force: size + 2, range: size, screenShake: 0, strikeEffects: false, ExtraDamageDatas);
        if (data.damageType == DamageType.Fire) EffectsController.CreateFireStrikeEffect(count: 12, point, _lastVelocity, size);
        else EffectsController.CreateHitStrikeEffect(count: 12, point, _lastVelocity, size);
        Disable();
    }

    /// <summary>Returns the hit on a thing. Things fly less far than characters.</summary>
    private Damage CreatePropDamage(DamageData data, Contact contact, int side)
    {
        var velocity = (data.baseDamage * 0.33f + 0.4f) * _lastVelocity + 0.1f * data.GetExtraForce(Facing, side, _unit.Hero);
        var amount = data.GetDamage(_unit.Hero, null) + _movement.GetExtraDamage();
        return new(_unit, amount, DamageType.Melee, contact.Points[0].Point, velocity, data)
        {
            damagedRigidbody = contact.OtherBody,
            damagingRigidbody = Rigidbody,
            explosionForce = data.explosionForce,
        };
    }

    private bool MeetsAnyBlow()
    {
        foreach (var collider in _found)
            if (MeetsBlow(collider)) return true;
        return false;
    }

    private bool MeetsBlow(Collider collider) =>
        collider.GetComponentInParent<CollisionDamager>() is { Enabled: true } other && other != this;

    /// <summary>Returns whether the limb is pushed in one direction but moves in another. It then hits only what it touches.</summary>
    private bool IsPushedElsewhere() =>
        TryGetComponent<AddForceForTime>(out var push) && Vector3.Dot(push.force.Normalized, _lastVelocity.Normalized) <= 0.3f;

    private int SideOf(float x) => Mathf.SideOf(x - _movement.Torso.Position.X);

    private Vector3 GetXZForce(DamageData data, Rigidbody body)
    {
        var from = _unit.Hero != null ? _movement.Position : Rigidbody.WorldCenterOfMass;
        return data.GetExtraForce((body.WorldCenterOfMass - from).WithY(0).Normalized, _unit.Hero);
    }
}

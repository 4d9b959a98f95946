namespace CornerOffice.Abilities;

/// <summary>
/// Marks a loose object or a corpse. Black holes can pull it in, and an <see cref="ActivePassiveAttractDebris"/> can make it orbit the
/// hero.
/// </summary>
public sealed class IsDebris : Behaviour
{
    private const float OrbitDegreesPerSecond = 400;
    private const float OrbitSpeed = 60;
    private const float CorpseResponsiveness = 4;

    [NotAuthored] public Rigidbody rBody = null!;

    /// <summary>The damage that the object deals. If it is null, <see cref="DamageData.DebrisDamage"/> is used.</summary>
    [Authored] private DamageData? _damage;
    [Authored] private int _groundBounces = 7;

    /// <summary>
    /// The speed, in units per second, with which the object pushes those it hits. A corpse only hits while it is faster than this. It
    /// isn't a number of bounces, in spite of the name.
    /// </summary>
    [Authored] private int _enemyBounces = 2;

    /// <summary>How quickly the object reaches its orbit. A higher value also makes the orbit wider.</summary>
    [Authored] private float _lerpVelocityM = 1;

    /// <summary>The point of the object at which it is pushed toward its orbit.</summary>
    [Authored] private Vector3 _velocityOffset;

    private float _followLifeSpawn;
    private ProjectileDamageDealer? _projectileDamageScript;
    private RotateAroundUnit? _rotationScript;
    private Unit? _unitAttachedTo;
    private ActivePassiveAttractDebris? _attractDebrisPassive;

    public bool IsFloating { get; private set; }

    protected override void OnCreate() => rBody = RequireComponentInParent<Rigidbody>();

    protected override void OnFrame()
    {
        if (!IsFloating) return;
        if (_followLifeSpawn <= 0 || rBody == null || _projectileDamageScript == null) DropDebris();
        else _followLifeSpawn -= Time.Delta;
    }

    public void SetDamage(DamageData damage) => _damage = damage;

    /// <summary>Makes a corpse usable as debris. The corpse isn't removed before it is dropped.</summary>
    public void AttachToUnitAndApplyDefaultValues(Unit unit, Rigidbody body)
    {
        rBody = body;
        _damage = DamageData.DebrisDamage;
        _lerpVelocityM = CorpseResponsiveness;
        _unitAttachedTo = unit;
        unit.Health.HasBecomeDebris = true;
    }

    /// <summary>
    /// Makes the object orbit its owner. An object is destroyed when it hits its second enemy, or has touched walls too often. A corpse
    /// isn't destroyed then, but dropped.
    /// </summary>
    public void PickUpDebris(ActivePassiveAttractDebris attractDebris, Unit owner, float newFollowTime)
    {
        _followLifeSpawn = newFollowTime;
        _attractDebrisPassive = attractDebris;
        SetFloating(true);
        if (GetComponent<Gib>() is { ShrinkDelay: > 0 } gib) Destroy(gib);

        var isCorpse = _unitAttachedTo != null;
        _projectileDamageScript = GameObject.AddComponent<ProjectileDamageDealer>();
        _projectileDamageScript.Setup(
            owner, _damage ?? DamageData.DebrisDamage, speedThreshold: _enemyBounces, _groundBounces, enemyBounces: 1, canBreakBricks: true,
            destroyOnCollision: !isCorpse, destroyDamageDealerOnCollision: isCorpse);
        _rotationScript = GameObject.AddComponent<RotateAroundUnit>();
        _rotationScript.Setup(owner, OrbitDegreesPerSecond, 0.8f + 0.2f * _lerpVelocityM, OrbitSpeed, _lerpVelocityM, _velocityOffset);
    }

    public void DropDebris()
    {
        SetFloating(false);
        Destroy(_projectileDamageScript);
        Destroy(_rotationScript);
        _attractDebrisPassive?.RemoveDebris(this);
        if (_unitAttachedTo != null) _unitAttachedTo.Health.HasBecomeDebris = false;
    }

    private void SetFloating(bool isFloating)
    {
        IsFloating = isFloating;
        foreach (var body in _unitAttachedTo != null ? _unitAttachedTo.GetComponentsInChildren<Rigidbody>() : [rBody])
        {
            if (body == null) continue;
            body.UseGravity = !isFloating;
            body.GameObject.Layer = isFloating ? LayerNumbers.PlayerProjectile : LayerNumbers.Default;
        }

        // The balance of a corpse stays off, so that the corpse doesn't stand up when it is dropped.
        if (_unitAttachedTo != null) return;
        if (GetComponent<HoldUpright>() is { } upright) upright.Enabled = !isFloating;
        if (GetComponent<MaintainHeight>() is { } hover) hover.Enabled = !isFloating;
    }
}

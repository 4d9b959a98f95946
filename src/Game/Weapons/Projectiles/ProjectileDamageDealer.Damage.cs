namespace CornerOffice.Weapons;

/// <content>The effects of a hit on a character.</content>
public sealed partial class ProjectileDamageDealer
{
    private const float GlueRange = 0.3f;
    private const float SecondsBeforeChangingSide = 1;
    private const float ChangedSideSeconds = 10;

    private static readonly Vector3 _blastHalfExtents = new(1.8f, 1, 5);

    /// <summary>The damage of a hit. Without it, nobody is hurt.</summary>
    [Authored] private DamageData? _damage;

    [Authored] private EffectSoundBank? _bodyImpactSound;

    /// <summary>Whether each hit counts for the owner's combo.</summary>
    [Authored] private bool _alwaysAddToCombo = true;

    /// <summary>Whether the projectile no longer hurts anybody, steers or loses lifetime after a hit.</summary>
    [Authored] private bool _disableOnCollision = true;

    /// <summary>Whether enemies around the victim are hit, too.</summary>
    [Authored] private bool _damageInRadius;

    /// <summary>
    /// An object that may appear at the first hit, with the probability <see cref="_spawnOnDamageDealtChance"/>. If it doesn't, the
    /// alternate object appears.
    /// </summary>
    [Authored, Template] private GameObject? _spawnOnDamageDealt;

    [Authored, Template] private GameObject? _spawnOnDamageDealtAlternate;
    [Authored] private float _spawnOnDamageDealtChance;

    /// <summary>Whether the projectile covers the limbs that it hits in glue, so that they stick to walls and floors.</summary>
    [Authored] private bool _causeStickiness;

    /// <summary>Whether a hit makes the victim neutral for a while. It never works on bosses.</summary>
    [Authored] private bool _canChangeFaction;

    [Authored] private CharacterMovementState? _changeFactionMovementState;

    /// <summary>Whether the projectile can hit the same units again, every <see cref="_multiHitRate"/> seconds.</summary>
    [Authored] private bool _canHitMultipleTimes;

    [Authored] private float _multiHitRate = 0.2f;
    [Authored] private bool _chainToNearbyEnemies;
    [Authored, Template] private ChainedDamageEffect? _chainEffectPrefab;

    private readonly List<Health> _alreadyHitHealths = [];
    private float _multiHitCounter;

    private Hero? OwnerHero => Owner?.Hero;

    public void ChangeCanAlwaysAddToCombo() => _alwaysAddToCombo = true;

    /// <summary>
    /// Hits a character, with all effects. <paramref name="collision"/> is null if the character was found around the projectile.
    /// </summary>
    public void TryDealDamage(Collider c, Health h, Contact? collision)
    {
        var body = collision?.OtherBody;
        var point = collision?.Points[0].Point ?? c.Transform.Position;
        _alreadyHitHealths.Add(h);
        if (_damage != null)
        {
            AddToCombo(h);
            Hurt(h, _damage, body, isSeenFromAbove: LevelManager.MovingOnXZ);
            SpawnForFirstHit();
            if (_damageInRadius) HurtAround(point, _damage, body);
        }
        if (_chainToNearbyEnemies) StartChain(c, h);
        if (_canChangeFaction && !h.Unit.IsBoss) StartRoutine(ChangeFaction(h));
        Owner?.Movement.HasDealtDamageTo(h);
        if (_disableOnCollision) Disarm();
        _lastCollisionTime = Time.Now;
        _bodyImpactSound.Play(Transform.Position);
        if (_causeStickiness) Glue(c, collision);
    }

    public IEnumerator ChangeFaction(Health h)
    {
        if (_changeFactionMovementState != null) h.Unit.Movement.PlayMovementState(_changeFactionMovementState, forceInterrupt: false);
        yield return Wait.Seconds(SecondsBeforeChangingSide);
        if (h != null) h.Unit.AssignNewFaction(FactionType.Neutral, ChangedSideSeconds);
    }

    /// <summary>
    /// Returns whether the projectile can hurt a unit. Units of another faction can always be hurt. Units of the same faction, except for
    /// the owner, can be hurt if they are staff, or if friendly fire is on.
    /// </summary>
    private bool IsHostile(Health health)
    {
        var unit = health.Unit;
        return unit.Faction != Faction || (unit != Owner && (LevelManager.FriendlyFire || unit.Faction == FactionType.Enemy));
    }

    private void ForgetHitsInTime()
    {
        _multiHitCounter += Time.Delta;
        if (_multiHitCounter <= _multiHitRate) return;
        _multiHitCounter -= _multiHitRate;
        _alreadyHitHealths.Clear();
    }

    private void AddToCombo(Health victim)
    {
        if (!_alwaysAddToCombo || victim.Unit == Owner || ComboCounterManager.CounterOf(OwnerHero) is not { } counter) return;
        counter.HitWithMove();
        counter.FireAGun();
    }

    private void Hurt(Health victim, DamageData data, Rigidbody? struckBody, bool isSeenFromAbove)
    {
        // The collision may already have thrown the projectile back, so the velocity from before counts.
        var flight = _lastVelocity == Vector3.Zero ? _rb.Velocity : _lastVelocity;
        var side = flight.X >= 0 ? 1 : -1;
        var extra = isSeenFromAbove ? data.GetExtraForce(flight.Normalized, OwnerHero) : data.GetExtraForce(side, side, OwnerHero);
        var velocity = Transform.Forward * (Speed * data.velocitySpeedM) + extra;
        victim.TakeDamage(new(Owner, data.GetDamage(OwnerHero, victim), data.damageType, Transform.Position, velocity, data)
        {
            damagedRigidbody = struckBody,
            damagingRigidbody = _rb,
            explosionForce = data.explosionForce,
        });
    }

    private void SpawnForFirstHit()
    {
        if (_spawnOnDamageDealt == null) return;
        var template = Random.Value < _spawnOnDamageDealtChance ? _spawnOnDamageDealt : _spawnOnDamageDealtAlternate;
        Spawn(template, Transform.Position.PlusY(SpawnHeight));
        _spawnOnDamageDealt = _spawnOnDamageDealtAlternate = null;
    }

    /// <summary>
    /// Hurts the enemies around the first victim. Even in levels seen from above, their extra push is the one for levels seen from the
    /// side.
    /// </summary>
    private void HurtAround(Vector3 center, DamageData data, Rigidbody? struckBody)
    {
        foreach (var collider in Surroundings.InBox(center, _blastHalfExtents, Quaternion.Identity, LayerMasks.Enemy))
        {
            if (collider.GetComponentInParent<Health>() is not { } health || _alreadyHitHealths.Contains(health)) continue;
            _alreadyHitHealths.Add(health);
            Hurt(health, data, struckBody, isSeenFromAbove: false);
        }
    }

    private void StartChain(Collider struck, Health victim)
    {
        if (_chainEffectPrefab == null || Owner is not { } owner) return;
        var extraJumps = PassiveManager.Current.ChainedDamageSpawned(OwnerHero)?.Sum(static chain => chain.MaxChainCount) ?? 0;
        Instantiate(_chainEffectPrefab, struck.Transform.Position, Quaternion.Identity)
            .Setup(victim.Unit.Movement.Torso.Transform, _alreadyHitHealths, _damage, owner, extraJumps);
    }

    private void Disarm()
    {
        Enabled = false;
        if (_projectile != null) _projectile.Enabled = false;
    }

    private static void Glue(Collider struck, Contact? collision)
    {
        Log.Info("Cause stickiness ");
        if (collision is null)
        {
            struck.GetComponentInParent<ConsiderStickingBodyPart>()?.GuaranteeSticking();
            return;
        }
        collision.OtherBody?.GetComponent<ConsiderStickingBodyPart>()?.GuaranteeSticking();
        foreach (var collider in Surroundings.InSphere(collision.Points[0].Point, GlueRange, LayerMasks.Enemy))
            collider.GetComponentInParent<ConsiderStickingBodyPart>()?.GuaranteeSticking();
    }
}

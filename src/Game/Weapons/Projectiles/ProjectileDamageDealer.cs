namespace CornerOffice.Weapons;

/// <summary>Decides what happens when a projectile or a thrown thing touches something: who is hurt, and whether it flies on.</summary>
public sealed partial class ProjectileDamageDealer : Behaviour, IEmbeddable
{
    private const float MinFloorNormalY = 0.3f;
    private const float LastingContactSeconds = 0.1f;
    private const float SpawnHeight = 0.25f;
    private const float DeparentedSeconds = 2;
    private const float HeaviestDebris = 0.6f;

    /// <summary>The lowest speed at which a contact counts. With <see cref="_destroyOnCollision"/>, contacts count at any speed.</summary>
    [Authored] private float _speedThreshold = 5;

    /// <summary>Seconds after a hit in which further contacts are ignored.</summary>
    [Authored] private float _collisionRate = 0.2f;

    [Authored] private bool _onlyCollideWithFloor;
    [Authored] private bool _canBrakeBricks;
    [Authored] private EffectSoundBank? _wallImpactSound;
    [Authored] private bool _isYellowProjectile;
    [Authored] private bool _isWhiteProjectile;

    /// <summary>
    /// The number of contacts with walls and floors that don't end the projectile's flight. The projectile bounces only if its collider
    /// has a bouncy material. A projectile that stays on the floor touches it again and again, until the number is used up.
    /// </summary>
    [Authored] private int _groundBounces;

    /// <summary>The number of characters that the projectile can pass through.</summary>
    [Authored] private int _enemyHits;

    /// <summary>Whether the projectile passes through characters after its first contact.</summary>
    [Authored] private bool _dodgeOnCollision;

    // Whether the projectile is destroyed at the end of its flight.
    [Authored] private bool _destroyOnCollision = true;
    [Authored, Template] private GameObject? _spawnOnDestroy;

    /// <summary>Has no effect: the explosion is requested, but never created.</summary>
    [Authored, Template] private Explosion? _spawnExplosionGroundOnDestroy;

    /// <summary>Has no effect: the explosion is requested, but never created.</summary>
    [Authored, Template] private Explosion? _spawnExplosionAirOnDestroy;
    [Authored] private float _explosionAirHeight = 1.5f;

    /// <summary>A child that stays for a moment after the projectile is gone, such as its smoke.</summary>
    [Authored] private GameObject? _deparentOnDestroy;

    // Whether the projectile falls to the ground at the end of its flight.
    [Authored] private bool _startApplyingGravityOnCollision;
    [Authored] private bool _destroyDamageDealerOnCollision;
    [Authored] private bool _destroyProjectileScriptOnCollision;
    [Authored] private bool _becomeDebris;

    private Projectile? _projectile;
    private Rigidbody _rb = null!;
    private TrailRenderer? _trailRenderer;
    private Vector3 _lastPosition;
    private Vector3 _lastVelocity;
    private float _lastCollisionTime = float.NegativeInfinity;
    private int _originalGroundBounces;

    public bool HasHitSomething => float.IsFinite(_lastCollisionTime);

    /// <summary>
    /// The speed from which the push of a hit is computed. For a thing without a <see cref="Projectile"/>, it is the lowest speed at
    /// which a contact counts, however fast the thing flies.
    /// </summary>
    public float Speed => _projectile != null ? _projectile.Speed : _speedThreshold;
    public FactionType Faction => _projectile != null ? _projectile.Faction : Owner?.Faction ?? FactionType.None;

    private Unit? Owner { get => field.OrNull(); set; }

    protected override void OnCreate()
    {
        _projectile = GetComponent<Projectile>();
        _rb = RequireComponent<Rigidbody>();
        _trailRenderer = GetComponentInChildren<TrailRenderer>();
        _originalGroundBounces = _groundBounces;
    }

    protected override void OnPhysicsStep()
    {
        (_lastPosition, _lastVelocity) = (_rb.Position, _rb.Velocity);
        if (_canHitMultipleTimes) ForgetHitsInTime();
    }

    protected override void OnContactBegin(Contact contact)
    {
        if (!Counts(contact)) return;
        var other = contact.Other;
        var point = contact.Points[0].Point;
        RequestContactEffect(point);
        if (other.GameObject.Layer == LayerNumbers.Ground) GetComponent<DisableFire>()?.EnableSlipBackOnFoam();

        if (other.GetComponentInParent<Health>() is { } health && !_alreadyHitHealths.Contains(health) && IsHostile(health))
        {
            TryDealDamage(other, health, contact);
            DealWithCollision(point, other, contact.OtherBody, health);
        }
        else if (other.GameObject.IsInLayerMask(LayerMasks.Solid | LayerMasks.OneWayPlatform))
        {
            HitWall(contact, point);
        }
        if (other.GetComponentInParent<IDamageableProp>() is { } prop) HitProp(prop, contact.OtherBody, point);
    }

    protected override void OnContactStay(Contact contact)
    {
        if (_originalGroundBounces >= 1 && Time.Now - _lastCollisionTime > LastingContactSeconds) OnContactBegin(contact);
    }

    public void Setup(Unit? unit) => Owner = unit;
    public void ChangeOwner(Unit? newOwner) => Owner = newOwner;

    /// <summary>Turns something that wasn't a weapon into one, such as debris that was thrown.</summary>
    public void Setup(Unit? unit, DamageData? data, float speedThreshold, int groundBounces, int enemyBounces, bool canBreakBricks,
        bool destroyOnCollision, bool destroyDamageDealerOnCollision)
    {
        Owner = unit;
        _damage = data;
        _speedThreshold = speedThreshold;
        _groundBounces = groundBounces;
        _enemyHits = enemyBounces;
        _canBrakeBricks = canBreakBricks;
        _destroyOnCollision = destroyOnCollision;
        _destroyDamageDealerOnCollision = destroyDamageDealerOnCollision;
        if (enemyBounces > 0) _disableOnCollision = false;
    }

    public bool HasHitSomethingSince(float time) => _lastCollisionTime > time;

    /// <summary>
    /// Hits characters around the projectile's position. This is for a muzzle that is already inside a body, where no contact would
    /// begin. Characters on layers with which the projectile doesn't collide are spared.
    /// </summary>
    public void CheckCurrentPositionForEnemies(float range)
    {
        if (Owner == null) Log.Error("Should not check before enemies before setup");
        var mask = (LayerMasks.Default | LayerMasks.Characters) & PhysicsUtils.GetCollisionMatrixMask(GameObject.Layer);
        foreach (var collider in Surroundings.InSphere(Transform.Position, range, mask))
        {
            if (!Enabled) return;
            if (collider.GetComponentInParent<Health>() is not { } health || !IsHostile(health)) continue;
            TryDealDamage(collider, health, collision: null);
            DealWithCollision(collider.ClosestPoint(Transform.Position), collider, collider.AttachedBody, health);
        }
    }

    /// <summary>
    /// Decides what happens to the projectile after a contact with a character, or with something else if <paramref name="h"/> is null.
    /// </summary>
    public void DealWithCollision(Vector3 point, Collider c, Rigidbody? otherBody, Health? h)
    {
        if (_embedOnCollision) Embed(point, c, otherBody, h);
        else if (_attachOnCollision) Attach(point, c, otherBody, h);
        else if (_groundBounces > 0 && h == null) _groundBounces--;
        else if (_enemyHits > 0 && h != null) PassThrough(h);
        else if (_destroyOnCollision) Burst();
        else Stop();

        if (_dodgeOnCollision) MoveFirstColliderTo(LayerNumbers.Dodging);
        if (GetComponent<PheromoneAttractor>() is { } lure) lure.Enabled = true;
        if (GetComponent<MagnetBomb>() is { } magnet) magnet.Enabled = true;
        if (_damage?.damageType == DamageType.Fire) EffectsController.CreateFireStrikeSmallBlueEffect(6, point, -_lastVelocity, 1);
    }

    private bool Counts(Contact contact)
    {
        if (!Enabled || Time.Now - _lastCollisionTime <= _collisionRate) return false;
        if (!_destroyOnCollision && _lastVelocity.Magnitude <= _speedThreshold) return false;
        return !_onlyCollideWithFloor || contact.Points[0].Normal.Y > MinFloorNormalY;
    }

    private void RequestContactEffect(Vector3 point)
    {
        var back = -_lastVelocity;
        if (_becomeDebris) EffectsController.MakeDustPuff(3, point, back, 1);
        else if (_isYellowProjectile) EffectsController.MakeYellowSparks(point, back, speed: 1, count: 6, sizeM: 1);
        else if (_isWhiteProjectile) EffectsController.MakeWhiteSparks(Transform, Vector3.Zero, back, count: 6, sizeM: 1);
        else EffectsController.MakeSparks(Transform, Vector3.Zero, back, count: 6, sizeM: 1, Faction, Owner?.ControllingPlayerIndex ?? 0);
    }

    private void HitWall(Contact contact, Vector3 point)
    {
        if (_canBrakeBricks && contact.Other.GetComponentInParent<Brick>() is { } brick)
            brick.Smash(_rb, Transform.Position, _lastVelocity.Magnitude, _lastVelocity * 0.5f, explosiveForce: 3);
        _wallImpactSound.Play(Transform.Position);
        DealWithCollision(point, contact.Other, contact.OtherBody, h: null);
        if (_destroyOnCollision) _lastCollisionTime = Time.Now;
    }

    private void HitProp(IDamageableProp prop, Rigidbody? body, Vector3 point) =>
        prop.TakeDamage(new(Owner, 1, DamageType.Bullet, point, _lastVelocity * 0.13f, data: null)
        {
            damagedRigidbody = body,
            damagingRigidbody = _rb,
            explosionForce = 1,
        });

    /// <summary>
    /// Puts the projectile back on its course after it has hit a character. A projectile that can hit the same character again goes on
    /// touching the character instead.
    /// </summary>
    private void PassThrough(Health victim)
    {
        _enemyHits--;
        if (_canHitMultipleTimes) return;
        IgnoreColliderGroups.IgnoreColliders(GameObject, victim.GameObject, ignore: true);
        if (_lastVelocity == Vector3.Zero) return;
        _rb.Position = _lastPosition + Vector3.Project(_rb.Position - _lastPosition, _lastVelocity);
        _rb.Velocity = _lastVelocity;
    }

    private void Burst()
    {
        Spawn(_spawnOnDestroy, Transform.Position.PlusY(SpawnHeight));
        _spawnOnDestroy = null;
        if (Physics.Raycast(Transform.Position, Vector3.Down, _explosionAirHeight, LayerMasks.Solid | LayerMasks.OneWayPlatform))
            RequestExplosion(ref _spawnExplosionGroundOnDestroy);
        else RequestExplosion(ref _spawnExplosionAirOnDestroy);

        if (_deparentOnDestroy != null)
        {
            _deparentOnDestroy.Transform.SetParent(Transform.Parent);
            Destroy(_deparentOnDestroy, DeparentedSeconds);
        }
        Destroy(GameObject);
    }

    private void RequestExplosion(ref Explosion? explosion)
    {
        if (explosion != null && Owner is { } owner) EffectsController.SpawnExplosion(explosion, Transform.Position, owner.Movement);
        explosion = null;
    }

    private void Stop()
    {
        if (_startApplyingGravityOnCollision) _rb.UseGravity = true;
        RemoveSpentComponents();
        if (_becomeDebris) BecomeDebris();
        if (GetComponentInChildren<AutoRotate>() is { } spinner) spinner.Enabled = false;
        GetComponentInChildren<GlowAtStart>()?.FadeToNoEmission();
        if (GetComponentInChildren<ProjectileAimAtEnemy>() is { } aim) aim.Enabled = false;
    }

    private void RemoveSpentComponents()
    {
        if (_destroyProjectileScriptOnCollision) Destroy(_projectile);
        if (_destroyDamageDealerOnCollision) Destroy(this);
    }

    private void BecomeDebris()
    {
        GameObject.GetOrAddComponent<IsDebris>().SetDamage(DamageData.DebrisDamage);
        MoveFirstColliderTo(LayerNumbers.Ground);
        if (_trailRenderer != null) _trailRenderer.Enabled = false;
        _rb.Mass = MathF.Min(_rb.Mass, HeaviestDebris);
    }

    private void MoveFirstColliderTo(int layer)
    {
        if (GetComponentInChildren<Collider>() is { } collider) collider.GameObject.Layer = layer;
    }

    private void Spawn(GameObject? template, Vector3 position)
    {
        if (template == null) return;
        var remains = Instantiate(template, position, Quaternion.Identity, Transform.Parent);
        if (remains.TryGetComponent<EnemyMovementTrigger>(out var area)) area.Setup(owner: null, culprit: Owner);
    }
}

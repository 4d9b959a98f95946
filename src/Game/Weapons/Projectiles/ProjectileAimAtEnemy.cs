namespace CornerOffice.Weapons;

public enum AimingProjectileTypes
{
    /// <summary>A projectile that flies at the enemy.</summary>
    Projectile,

    /// <summary>A gun that fires several shots, and then stays near its owner.</summary>
    Weapon,
}

/// <summary>
/// A projectile or gun that floats near its owner, and turns to an enemy in front of the owner. Then the projectile flies at the enemy,
/// or the gun fires.
/// </summary>
public sealed class ProjectileAimAtEnemy : Behaviour
{
    private const float EarliestShotSeconds = 0.4f;
    private const float RoughlyFacing = 0.75f;
    private const float ExactlyFacing = 0.99f;
    private const float SightRadius = 0.25f;
    private const float BarrelDegreesPerSecond = 650;

    /// <summary>The settings of the gun. For a projectile that flies at the enemy, only the sound of firing is used.</summary>
    public WeaponSettings WeaponSettings = new();

    [Authored] private AimingProjectileTypes _aimingProjectileType;

    /// <summary>Seconds after which a projectile that has found no enemy shrinks away. Guns stay.</summary>
    [Authored] private float _maxFollowTime;

    /// <summary>
    /// The greatest angle in degrees between the owner's direction and an enemy, to either side, at which the enemy is found.
    /// </summary>
    [Authored] private float _targettingConeInAngles = 20;

    [Authored] private float _rotationSpeed = 30;
    [Authored] private bool _waitUntilFacingToFire;
    [Authored] private bool _waitUntilExactlyFacingToFire;

    /// <summary>
    /// Whether a random delay follows the turn to the enemy, so that several guns or projectiles don't fire in the same frame.
    /// </summary>
    [Authored] private bool _randomOffsetFireDelay;

    [Authored] private Vector3 _extraVelocityOnFire;
    [Authored] private float _destroyAfterFiringTime = 2;

    /// <summary>A trail that is visible after the launch.</summary>
    [Authored] private TrailRenderer? _trail;

    [Authored] private MuzzleFlash? _muzzleFlash;
    [Authored] private AutoRotate? _rotatingBarrel;

    private readonly List<Unit> _candidates = [];
    private Projectile _projectile = null!;
    private RotateAroundUnit? _rotateAroundUnit;
    private EffectSoundInstance? _spinningSound;
    private Unit? _unit;
    private Unit? _targettedUnit;
    private float _spawnTime;
    private float _minRange;
    private float _offsetFireDelay;

    public AimingProjectileTypes AimingProjectileType => _aimingProjectileType;

    private bool IsGun => _aimingProjectileType == AimingProjectileTypes.Weapon;
    private float Age => Time.Now - _spawnTime;
    private Transform Muzzle => IsGun ? WeaponSettings.firePoint ?? Transform : Transform;

    protected override void OnBegin()
    {
        _projectile = RequireComponent<Projectile>();
        _unit = _projectile.Unit;
        _spawnTime = Time.Now;
        if (_trail != null) _trail.Enabled = false;
        ReloadWeapon();
        Grow();
    }

    protected override void OnFrame()
    {
        if (_unit == null)
        {
            Shrink();
            return;
        }
        var needsTarget = _targettedUnit == null || !_targettedUnit.Health.IsAlive;
        if (needsTarget && (!IsGun || WeaponSettings.currentFireCount > 0))
        {
            var range = _minRange + _unit.Movement.ExtraCollectRange;
            _targettedUnit = FindEnemyInSight(_unit, _targettingConeInAngles, range) ?? _targettedUnit;
        }

        if (_targettedUnit != null) AimAt(_targettedUnit);
        else if (!IsGun && Age > _maxFollowTime) Shrink();
        else TurnTo(_unit.Movement.XZFacingDirection);
    }

    protected override void OnDestroy() => StopSpinningSound();

    public void SetUp(Unit unit, float minRange)
    {
        _rotateAroundUnit = GetComponent<RotateAroundUnit>();
        _rotateAroundUnit?.Setup(unit);
        _minRange = minRange;
    }

    public void ReloadWeapon() => WeaponSettings.currentFireCount = WeaponSettings.fireCount;

    /// <summary>
    /// Returns a living unit of another faction within the given angle and distance, whose head can be hit from here, or null. Only for
    /// levels seen from above, which have a single storey.
    /// </summary>
    public Unit? FindEnemyInSight(Unit lookingUnit, float maxAngle, float maxDistance)
    {
        UnitManager.Instance.GetOtherLivingUnitsOnFloor(floor: 0, lookingUnit, _candidates);
        var origin = Muzzle.Position;
        foreach (var candidate in _candidates)
        {
            var way = candidate.HeadPosition - origin;
            var angle = Vector3.Angle(lookingUnit.Movement.XZFacingDirection, (candidate.Position - Transform.Position).WithY(0));
            if (candidate.Faction == lookingUnit.Faction || way.Magnitude >= maxDistance || angle >= maxAngle) continue;
            if (IsClear(origin, way, margin: 0.33f) || IsClear(origin.PlusY(-0.3f), way, margin: 0.5f)) return candidate;
        }
        return null;
    }

    private static bool IsClear(Vector3 from, Vector3 way, float margin) =>
        !Physics.SphereCast(from, SightRadius, way, out _, MathF.Max(way.Magnitude - margin, 0), LayerMasks.Ground);

    private void TurnTo(Vector3 direction) =>
        Transform.Rotation = Quaternion.Slerp(Transform.Rotation, Quaternion.LookRotation(direction), _rotationSpeed * Time.Delta);

    private void AimAt(Unit target)
    {
        if (_offsetFireDelay > 0) _offsetFireDelay -= Time.Delta;
        var direction = (target.Position - Transform.Position).Normalized;
        TurnTo(direction);

        var facing = Vector3.Dot(direction, Transform.Forward);
        if ((_waitUntilFacingToFire && facing <= RoughlyFacing) || (_waitUntilExactlyFacingToFire && facing <= ExactlyFacing))
        {
            if (_randomOffsetFireDelay && _offsetFireDelay <= 0) _offsetFireDelay = Random.Range(0.05f, 0.2f);
            return;
        }
        if (Age <= EarliestShotSeconds || _offsetFireDelay > 0) return;
        if (!IsGun) Launch(target, direction);
        else if (!WeaponSettings.hasFiredGun && WeaponSettings.currentFireCount > 0) OpenFire(direction);
    }

    private void Launch(Unit target, Vector3 direction)
    {
        Destroy(_rotateAroundUnit);
        _projectile.Enabled = true;
        _projectile.Rigidbody.Velocity = direction * _projectile.Speed + _extraVelocityOnFire;
        WeaponSettings.fireSound.Play(Transform.Position);
        if (_destroyAfterFiringTime > 0) GameObject.AddComponent<DestroyAfterTime>().Setup(_destroyAfterFiringTime);
        if (_waitUntilExactlyFacingToFire) Transform.Forward = direction;
        if (_trail != null) _trail.Enabled = true;

        var passives = PassiveManager.Current;
        if (_projectile.IsHoming || passives.ProjectilesCanHome)
        {
            _projectile.SetUpHomingProjectile(target);
            if (passives.ProjectilesBetterHoming) _projectile.IncreaseHoming();
        }
        Destroy(this);
    }

    private void OpenFire(Vector3 direction)
    {
        if (_waitUntilFacingToFire || _waitUntilExactlyFacingToFire) Transform.Forward = direction;
        StartRoutine(FireGun());
    }

    private IEnumerator FireGun()
    {
        var gun = WeaponSettings;
        gun.hasFiredGun = true;
        _rotatingBarrel?.SetSpeed(BarrelDegreesPerSecond);
        _spinningSound = gun.spinningSound.Play(Transform.Position)?.SetLooping(true);
        for (var pitch = 0.3f; gun.spinningSound != null && pitch < 1; pitch += Time.Delta)
        {
            _spinningSound.OrNull()?.SetPitchMultiplier(pitch);
            yield return null;
        }

        while (gun.currentFireCount > 0 && _unit != null)
        {
            Shoot(_unit.Movement);
            yield return Wait.Seconds(gun.fireRate);
        }

        _rotatingBarrel?.SlowDown();
        StopSpinningSound();
        gun.spinningDownSound.Play(Transform.Position);
        gun.hasFiredGun = false;
        _targettedUnit = null;
    }

    private void Shoot(CharacterMovement firer)
    {
        if (WeaponSettings.projectile != null) Instantiate(WeaponSettings.projectile, Muzzle.Position, Muzzle.Rotation).Setup(firer);
        WeaponSettings.currentFireCount--;
        WeaponSettings.fireSound.Play(Transform.Position);
        CameraShake.TryRumble(duration: 0.1f, strengthM: 0.2f);
        _muzzleFlash?.Flash();
        EffectsController.MakeBulletShells(Transform.Position, Vector3.Up, randomVelocity: 1, sizeM: 1);
    }

    private void StopSpinningSound()
    {
        if (_spinningSound != null) _spinningSound.StopAndDestroy();
        _spinningSound = null;
    }

    private void Grow()
    {
        Transform.LocalScale = Vector3.Zero;
        GameObject.AddComponent<GrowToScale>().SetUp(growSpeed: 5, delay: 0.1f, destroyScript: true);
    }

    private void Shrink()
    {
        Transform.LookAt(Transform.Position.WithY(1) + Transform.Forward * 5);
        Destroy(_rotateAroundUnit);
        ShrinkAfterTime.ShrinkAway(GameObject);
        Destroy(this);
    }
}

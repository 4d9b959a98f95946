namespace CornerOffice.Weapons;

/// <content>Fires the weapon, with its sound, its projectiles, its recoil, and the effects of special guns.</content>
public sealed partial class Weapon
{
    private const float LaserFlashSeconds = 0.25f;
    private const float LaserAfterglowSeconds = 0.5f;
    private const float ShotHeightAboveHips = 0.3f;
    private const float PigeonRange = 7;
    private const float MuzzleLength = 0.2f;
    private const float MinRecoil = 0.1f;
    private const float RecoilThatMovesTheBody = 6;
    private const float BurstRecoilThatMovesTheFeet = 20;

    /// <summary>The projectile, or null for a weapon that does not shoot.</summary>
    public Projectile? projectile;

    /// <summary>Seconds between two shots of a burst.</summary>
    [Authored] private float _fireRate;

    /// <summary>The number of shots in a burst.</summary>
    [Authored] private int _ammoCount = 1;

    [Authored] private EffectSoundBank? _fireSound;
    [Authored] private MuzzleFlash? _muzzleFlash;

    /// <summary>The end of the barrel, for guns whose fire point is further inside. Shots can't be seen before they get there.</summary>
    [Authored] private Transform? _barrelEnd;

    /// <summary>The strength of the camera's rumble at each shot.</summary>
    [Authored] private float _screenshake = 0.3f;

    /// <summary>The speed at which each shot pushes the arm back.</summary>
    [Authored] private float _recoil;

    /// <summary>Whether the weapon disappears after it was fired. For things that are thrown.</summary>
    [Authored] private bool _disableAfterFiring;

    [Authored] private bool _alwaysFireAtTarget;
    [Authored] private bool _alwaysFireHorizontal;

    /// <summary>
    /// Whether each projectile is turned to the rotation of the fire point after its launch. A projectile that always flies along its
    /// forward axis then also flies in that direction.
    /// </summary>
    [Authored] private bool _spawnProjectileAtRotation;

    /// <summary>The greatest random distance above or below the fire point at which a shot starts.</summary>
    [Authored] private float _firePointRange;

    /// <summary>Whether shots can hurt the character who fires them, and its faction, instead of the other side.</summary>
    [Authored] private bool _canDoSelfHarm;

    /// <summary>Whether characters that are so near that the muzzle is inside them are hit, too.</summary>
    [Authored] private bool _checkAlongWeaponForInitialDamage;

    [Authored] private bool _setupHomingProjectiles;

    /// <summary>Any value above 0 lets staff hear a shot. How far it is heard doesn't depend on the value.</summary>
    [Authored] private float _attractAttentionRange;

    /// <summary>
    /// If true, only the projectile decides whether a shot counts for a combo. If false, one in every few shots counts in any case.
    /// </summary>
    [Authored] private bool _alwaysAddsToCombo = true;
    [Authored] private int _oneInEveryXProjectileAddsCombo = 3;

    private Animation? _animation;
    private WeaponAttackFunction? _attackFunction;

    /// <summary>The distance from the fire point to the end of the barrel. 0 if the fire point is at the end.</summary>
    public float BarrelLength => _barrelEnd != null ? Vector3.Distance(firePoint.Position, _barrelEnd.Position) : 0;

    /// <summary>Whether staff hear a shot and come to look.</summary>
    public bool IsHeard => _attractAttentionRange > 0;

    public void Fire(CharacterMovement character)
    {
        if (IsHeard && AIAttentionManager.HasInstance) MakeNoise();
        if (_attackFunction != null)
        {
            Log.Info("Attack function attack!!!:");
            _attackFunction.Attack(character, this);
        }
        if (projectile == null) _fireSound.Play(Transform.Position);
        else if (GameObject.ActiveInHierarchy) StartRoutine(FireGun(character, _ammoCount));
        if (_animation != null) _animation.Play();
        character.TryUseAmmo();
    }

    /// <summary>Fires a number of shots. If there is a laser sight, it flashes first as a warning.</summary>
    public IEnumerator FireGun(CharacterMovement character, int fireCount)
    {
        if (_laser != null)
        {
            ShowLaserSight(isShown: true, _laserGlowMaterial);
            yield return Wait.Seconds(LaserFlashSeconds);
            if (!_dontSwitchOffLaser) ShowLaserSight(isShown: false, _originalLaserMaterial);
        }
        if (fireCount > 0 && character != null && character.Unit.Hero != null)
            PigeonPerchPoint.DisturbInRange(character.Unit.Position, PigeonRange);
        while (fireCount > 0 && character != null)
        {
            var shot = CreateShot(character, fireCount--);

            // A stunned enemy fires in all directions, and the nearest hero gets the credit for the hits.
            if (character.IsStunned && UnitManager.HasInstance && UnitManager.Instance.GetNearestHero(character.Position) is { } hero)
                character = hero.Movement;
            Launch(shot, character);
            _fireSound.Play(Transform.Position);
            if (_screenshake > 0) CameraShake.TryRumble(0.18f, _screenshake);
            if (_recoil > MinRecoil) Recoil(character, fireCount);
            if (fireCount <= 0 && _disableAfterFiring) GameObject.SetActive(false);
            yield return Wait.Seconds(_fireRate);
        }
        if (_laser == null || _dontSwitchOffLaser) yield break;
        yield return Wait.Seconds(LaserAfterglowSeconds);
        _laser.Enabled = false;
    }

    /// <summary>Returns the rotation of the next shot.</summary>
    public Quaternion GetFiringDirection()
    {
        var isTopDown = LevelManager.MovingOnXZ;
        if (Character is not { } character || !(_alwaysFireAtTarget || _alwaysFireHorizontal)) return firePoint.Rotation;
        if (_alwaysFireAtTarget && _targetUnit != null && (isTopDown || !_alwaysFireHorizontal))
        {
            // Characters on a ladder can be hit only at the hips.
            var height = _targetUnit.Movement.IsClimbingLadder() ? 0 : ShotHeightAboveHips;
            var way = _targetUnit.Position.PlusY(height) - firePoint.Position;
            return Quaternion.LookRotation(_alwaysFireHorizontal ? way.WithY(0) : way);
        }
        return isTopDown ? character.XZFacingRotation : Quaternion.LookRotation(Vector3.Right * character.FacingDirection);
    }

    private void MakeNoise() => AIAttentionManager.Instance.CreateAttractor(
        range: 10, life: 5, firePoint.Position, AIAttentionAttractor.AttractionPriority.Alarming, followTransform: null);

    private void FindGunParts()
    {
        _animation = GetComponent<Animation>();
        _attackFunction = GetComponent<WeaponAttackFunction>();

        // The beam of a laser weapon is not a sight.
        _laser = _attackFunction is LaserWeapon ? null : GetComponentInChildren<LineRenderer>();
        _originalLaserMaterial = _laser?.SharedMaterial;
        ShowLaserSight(isShown: false, material: null);
    }

    private Projectile CreateShot(CharacterMovement character, int shotsLeft)
    {
        var start = firePoint.Position.PlusY(Random.Range(-_firePointRange, _firePointRange));
        var shot = Instantiate(projectile!, start, GetFiringDirection());
        if (CountsForCombo(shotsLeft)) shot.GetComponent<ProjectileDamageDealer>()?.ChangeCanAlwaysAddToCombo();
        if (shot.TryGetComponent<BreakableProp>(out var prop)) prop.SetUp(character);
        if (_setupHomingProjectiles && shot.TryGetComponent<DrunkProjectileMovement>(out var homing))
            homing.Setup(character.AI?.TargetUnit ?? UnitManager.Instance.FindHomingTarget(character.Unit));
        return shot;
    }

    private void Launch(Projectile shot, CharacterMovement owner)
    {
        shot.Setup(owner);
        if (_spawnProjectileAtRotation) shot.Transform.Rotation = firePoint.Rotation;
        if (_barrelEnd != null) shot.GameObject.AddComponent<HiddenInBarrel>().Setup(shot, _barrelEnd.Position);
        if (_muzzleFlash != null) _muzzleFlash.Flash();
        if (_canDoSelfHarm) shot.ReverseFaction();
        if (_checkAlongWeaponForInitialDamage && shot.TryGetComponent<ProjectileDamageDealer>(out var dealer)) HitAtMuzzle(dealer);
    }

    private bool CountsForCombo(int shotsLeft) =>
        !_alwaysAddsToCombo && _oneInEveryXProjectileAddsCombo != 0 && shotsLeft % _oneInEveryXProjectileAddsCombo == 0;

    private void HitAtMuzzle(ProjectileDamageDealer dealer)
    {
        var muzzle = firePoint.Forward * MuzzleLength;
        dealer.Transform.Position -= muzzle;
        dealer.CheckCurrentPositionForEnemies(MuzzleLength);
        if (dealer.HasHitSomething) return;
        dealer.Transform.Position += muzzle;
        dealer.CheckCurrentPositionForEnemies(MuzzleLength);
    }

    private void Recoil(CharacterMovement character, int shotsLeft)
    {
        var kick = firePoint.Forward * -_recoil;
        if (_armRigidbody != null) _armRigidbody.AddForce(kick, ForceMode.VelocityChange);
        if (_recoil > RecoilThatMovesTheBody) character.Torso.AddForce(0.5f * kick, ForceMode.VelocityChange);
        if (_recoil * shotsLeft <= BurstRecoilThatMovesTheFeet) return;
        character.CharacterPhysics.SetLegCorrection(on: false);
        character.CharacterPhysics.ChangeLegForcesAfterTime(3, delay: 0.3f);
        character.CharacterPhysics.ChangeHoldUprightAfterTime(4, delay: 0.3f);
    }
}

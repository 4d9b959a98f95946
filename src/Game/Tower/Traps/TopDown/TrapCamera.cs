namespace CornerOffice.Tower;

/// <summary>
/// A turret that turns toward the nearest hero. When it sees a hero, it marks the floor, and then fires a burst at the mark.
/// </summary>
public sealed class TrapCamera : TrapsXZ
{
    private const float Range = 10, LaserRange = 50;
    private const float MaxYaw = 60, AimRate = 2;
    private const float ScanSeconds = 1, LockOnSeconds = 1, LaserWarmUpSeconds = 0.5f, SecondsBetweenSwivels = 1;

    /// <summary>Whether the turret is in a level that is seen from the side. It then only tilts.</summary>
    [Authored] private bool _xySecurityCamera;
    [Authored] private Transform _cameraJoint = null!;

    /// <summary>The point at which projectiles are created. The laser and the mark are aimed from the parent of this point.</summary>
    [Authored] private Transform _firePoint = null!;
    [Authored] private bool _dontShoot;
    [Authored, Template] private Projectile _projectile = null!;

    /// <summary>The number of shots in a burst.</summary>
    [Authored] private float _fireCount;

    // Seconds between two shots, after a burst, and before the first burst.
    [Authored] private float _fireRate;
    [Authored] private float _fireDelayBetweenTargetting;
    [Authored] private float _initialDelay;

    [Authored] private EffectSoundBank? _fireSound;
    [Authored] private EffectSoundBank? _lockOnTargetSound;
    [Authored] private EffectSoundBank? _swivelSound;
    [Authored] private bool _showLaser = true;
    [Authored] private Material _laserGlowMaterial = null!;
    [Authored] private LayerMask _laserLayerMask;
    [Authored] private MuzzleFlash? _muzzleFlash;
    [Authored, Template] private GrowToScale _xFloorTarget = null!;

    private LineRenderer _laserLineRenderer = null!;
    private Material _originalLaserMaterial = null!;
    private Animator _gunAnim = null!;
    private GrowToScale? _currentFloorTarget;
    private Unit? _targetUnit;
    private float _originalYRotation;
    private float _laserWaitTimer;
    private float _scanForTargetTimer;

    public bool IsGunDeployed { get; private set; }

    /// <summary>True from the moment when the turret has seen a hero until the end of the pause after its shots.</summary>
    public bool IsInBurst { get; private set; }

    private Vector3 Eye => _firePoint.Parent!.Position;

    protected override void OnBegin()
    {
        _laserLineRenderer = RequireComponentInChildren<LineRenderer>();
        _laserLineRenderer.PositionCount = 2;
        _originalLaserMaterial = _laserLineRenderer.SharedMaterial;
        _gunAnim = RequireComponentInChildren<Animator>();
        _originalYRotation = Transform.Rotation.EulerAngles.Y;
        ScanForTarget();
        ActivateLaser();
    }

    protected override void OnDisable()
    {
        StopAllRoutines();
        EndBurst();
    }

    public override void RunUpdate()
    {
        base.RunUpdate();
        if (!IsInBurst && PlayerInRange() && !SeesPlayer(Range)) LookAt(_targetUnit!);
        if (_initialDelay > 0) _initialDelay -= Time.Delta;
        if (_showLaser) DrawLaser();
        if (_scanForTargetTimer >= ScanSeconds) ScanForTarget();
        else _scanForTargetTimer += Time.Delta;

        if (IsGunDeployed) RunDeployed();
        else RunRetracted();
    }

    public void ActivateLaser() => _laserLineRenderer.Enabled = true;

    private bool PlayerInRange()
    {
        if (UnitManager.Instance.LivingHeroes.Count == 0 || _targetUnit == null) return false;
        var way = _targetUnit.Position - Transform.Position;
        return way.Magnitude <= Range && Vector3.Dot(way, Transform.Forward) > 0;
    }

    private bool SeesPlayer(float distance) => Physics.Raycast(_firePoint.Position, _cameraJoint.Forward, out var hit, distance)
        && hit.Collider.GetComponentInParent<Unit>() is { Faction: not FactionType.Enemy };

    private void ScanForTarget()
    {
        _targetUnit = UnitManager.Instance.GetClosestEnemyFromObjectXZ(Transform, FactionType.Enemy);
        _scanForTargetTimer = 0;
    }

    private void LookAt(Unit target)
    {
        var angles = Quaternion.LookRotation(target.Position - Transform.Position).EulerAngles;
        var yaw = Mathf.DeltaAngle(_originalYRotation, angles.Y);
        var aim = _xySecurityCamera ? new Vector3(angles.X, 0, 0) : angles.WithY(Mathf.Clamp(yaw, -MaxYaw, MaxYaw));
        _cameraJoint.LocalRotation = Quaternion.Slerp(_cameraJoint.LocalRotation, Quaternion.Euler(aim), AimRate * Time.Delta);

        if (!_xySecurityCamera && MathF.Abs(yaw) < MaxYaw && _swivelSound is { TimeSinceLastPlayed: > SecondsBetweenSwivels })
            _swivelSound.Play(Transform.Position);
    }

    private void DrawLaser()
    {
        if (!Physics.Raycast(Eye, _cameraJoint.Forward, out var hit, LaserRange, _laserLayerMask)) return;
        _laserLineRenderer.SetPosition(0, _laserLineRenderer.Transform.Position);
        _laserLineRenderer.SetPosition(1, hit.Point);
    }

    private void RunDeployed()
    {
        if (_laserWaitTimer < LaserWarmUpSeconds)
        {
            _laserWaitTimer += Time.Delta;
            if (_laserWaitTimer >= LaserWarmUpSeconds) ActivateLaser();
        }
        if (IsInBurst) return;
        if (!_dontShoot && _initialDelay <= 0 && SeesPlayer(Range)) StartRoutine(FireGun());
        else if (!PlayerInRange()) Deploy(false);
    }

    private void RunRetracted()
    {
        _laserWaitTimer = 0;
        _laserLineRenderer.Enabled = false;
        if (PlayerInRange()) Deploy(true);
    }

    private void Deploy(bool isDeployed)
    {
        IsGunDeployed = isDeployed;
        _gunAnim.SetBool("deploy", isDeployed);
    }

    private IEnumerator FireGun()
    {
        IsInBurst = true;
        _laserLineRenderer.SharedMaterial = _laserGlowMaterial;
        MarkFloor();
        _lockOnTargetSound.Play(Transform.Position);
        yield return Wait.Seconds(LockOnSeconds);

        _laserLineRenderer.Enabled = false;
        for (var shots = _fireCount; shots > 0; shots--)
        {
            Shoot();
            yield return Wait.Seconds(_fireRate);
        }
        _laserLineRenderer.SharedMaterial = _originalLaserMaterial;
        ActivateLaser();
        yield return Wait.Seconds(_fireDelayBetweenTargetting);

        EndBurst();
        ScanForTarget();
    }

    private void MarkFloor()
    {
        var place = Physics.Raycast(Eye, _cameraJoint.Forward, out var hit, LaserRange, LayerMasks.Ground) ? hit.Point : Vector3.Zero;
        _currentFloorTarget = Instantiate(_xFloorTarget, _xySecurityCamera ? place : place.WithY(0), Transform.Rotation);
        _currentFloorTarget.GameObject.SetActive(true);
    }

    private void Shoot()
    {
        Instantiate(_projectile, _firePoint.Position, _firePoint.Rotation).SetEnemyFaction();
        _fireSound.Play(Transform.Position);
        if (CameraShake.HasInstance) CameraShake.Instance.ShakeRumble(duration: 0.1f, strengthM: 0.02f, speedM: 0.25f, distanceM: 0.1f);
        if (_muzzleFlash != null) _muzzleFlash.Flash();
        EffectsController.MakeBulletShells(Transform.Position + Transform.Right * Random.Range(-0.1f, 0.1f),
            Vector3.Up * 4 - _firePoint.Forward * 1.5f, randomVelocity: 0.1f, sizeM: 0.1f);
    }

    private void EndBurst()
    {
        IsInBurst = false;
        if (_currentFloorTarget != null) Destroy(_currentFloorTarget.GameObject);
    }
}

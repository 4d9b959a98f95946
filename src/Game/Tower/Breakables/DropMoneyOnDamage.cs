namespace CornerOffice.Tower;

/// <summary>
/// A safe that opens after a fixed number of hits. It then wakes the staff on the floor, and calls more of them. In spite of the class's
/// name, no money falls out, because <see cref="EffectsController.MakeDollarBills"/> has no effect.
/// </summary>
public class DropMoneyOnDamage : Behaviour, IDamageableProp
{
    private const float SecondsBetweenHits = 0.4f;
    private const float WiggleSeconds = 0.5f;
    private const float DoorDegreesPerSecond = 160;
    private const float WaveDelaySeconds = 2;
    private const float ParkingDepth = 1.2f, ParkedDepth = 1.23f;

    /// <summary>
    /// The number of bills for each hit. No bills appear, but the length of the list is the number of hits that open the safe. In
    /// exhibition builds, each hit counts twice.
    /// </summary>
    public int[] damageDropCount = [1];

    [NotAuthored] public int damageCount;

    [Authored] private Transform? _dropFromTransform;
    [Authored] private EffectSoundBank? _damageSound;
    [Authored] private EffectSoundBank? _brokenSound;
    [Authored] private Transform? _safeDoorTransform;

    /// <summary>The angle of the open door, in degrees.</summary>
    [Authored] private float _safeDoorAngleTarget = 110;
    [Authored] private Transform? _safeHandleTransform;
    [Authored] private ScaleSpringBounce? _spring;

    [Authored] private bool _enableAIsOnBreak = true;
    [Authored] private bool _spawnBonusWave = true;

    /// <summary>The enemy that comes when the safe opens. If it is not set, the spawner's basic enemy comes.</summary>
    [Authored, Template] private GameObject? _bonusWaveEnemyPrefab;
    [Authored] private int _bonusWaveEnemyCount = 3;

    /// <summary>Whether the opened safe enables the delayed spawners among its parents.</summary>
    [Authored] private bool _spawnDelayedWaves;

    private Rigidbody? _rigidbody;
    private float _doorAngle;
    private float _handleAngle;
    private float _handleWiggleTime;
    private float _lastDamageTime = float.NegativeInfinity;
    private bool _slidingBackInZ;

    public bool IsBroken { get; private set; }

    private Vector3 DropPosition => (_dropFromTransform == null ? Transform : _dropFromTransform).Position;

    protected override void OnCreate() => _rigidbody = GetComponentInChildren<Rigidbody>();

    protected override void OnFrame()
    {
        if (IsBroken) SwingOpen();
        else WiggleHandle();
        if (_slidingBackInZ) SlideBack();
    }

    public virtual void TakeDamage(Damage damage)
    {
        if (IsBroken || Time.Now - _lastDamageTime < SecondsBetweenHits) return;
        _lastDamageTime = Time.Now;

        var isExhibition = GameSettings.AppInfo.IsExhibitionBuild;
        if (!isExhibition) EffectsController.MakeDollarBills(DropPosition, Vector3.Up * 3, randomVelocity: 2, damageDropCount[damageCount]);
        damageCount += isExhibition ? 2 : 1;
        if (damageCount >= damageDropCount.Length) Break(isExhibition);

        (IsBroken ? _brokenSound : _damageSound).Play(Transform.Position);
        if (_spring != null) _spring.Bounce(xM: 1, xSpeed: -2, yM: 1, ySpeed: 2);
        if (_rigidbody != null) _rigidbody.AddForceAtPosition(Vector3.Up * 4, damage.damagePoint, ForceMode.VelocityChange);
        CameraShake.TryRumble(0.6f, strengthM: 1);
    }

    private void Break(bool isExhibition)
    {
        IsBroken = true;
        var floor = GetComponentInParent<FloorHolder>();
        if (isExhibition) HandOutPromotion(floor);
        if (_enableAIsOnBreak && floor != null) WakeStaff(floor);
        if (_spawnBonusWave && EnemySpawner.HasInstance) CallWave(floor);
        if (_spawnDelayedWaves) GetComponentsInParent<DelayedSpawnEnemies>().SetEnabled(true);
    }

    private void HandOutPromotion(FloorHolder? floor)
    {
        if (PresentSpawner.HasInstance) PresentSpawner.Instance.SpawnPromotionAt(floor, DropPosition);
        _slidingBackInZ = true;
        Freeze(RigidbodyConstraints.FreezeRotationX | RigidbodyConstraints.FreezeRotationY);
    }

    private static void WakeStaff(FloorHolder floor)
    {
        foreach (var unit in UnitManager.Instance.GetAllOtherUnitsOnFloor(floor.FloorNumber, searchingUnit: null, includeDead: false))
        {
            if (unit.AI == null) continue;
            unit.AI.Enabled = true;
            if (unit.TryGetComponent<WaitUntilPlayerArrives>(out var wait)) wait.StopWaiting();
            var movement = unit.Movement;
            if (movement.SittingOnChair != null) movement.CurrentMovementState?.ExitChair(movement, movement.CharacterPhysics, time: 0);
        }
    }

    private void CallWave(FloorHolder? floor)
    {
        if (_bonusWaveEnemyPrefab == null) EnemySpawner.Instance.SpawnBonusWave(floor, _bonusWaveEnemyCount, WaveDelaySeconds);
        else EnemySpawner.Instance.SpawnBonusWave(floor, _bonusWaveEnemyPrefab, _bonusWaveEnemyCount, WaveDelaySeconds);
    }

    private void WiggleHandle()
    {
        var isFreshlyHit = Time.Now - _lastDamageTime < WiggleSeconds;
        _handleWiggleTime = MathF.Max(0, _handleWiggleTime + (isFreshlyHit ? Time.Delta : -Time.Delta));
        TurnHandle(_handleWiggleTime * 250, rate: 1.6f);
    }

    private void SwingOpen()
    {
        _doorAngle = Mathf.MoveTowards(_doorAngle, _safeDoorAngleTarget, DoorDegreesPerSecond * Time.Delta);
        if (_safeDoorTransform != null) _safeDoorTransform.LocalRotation = Quaternion.Euler(0, _doorAngle, 0);
        TurnHandle(360, rate: 5);
    }

    private void TurnHandle(float toAngle, float rate)
    {
        _handleAngle = Mathf.Lerp(_handleAngle, toAngle, Mathf.Clamp01(rate * Time.Delta));
        if (_safeHandleTransform != null) _safeHandleTransform.LocalRotation = Quaternion.Euler(0, 0, _handleAngle);
    }

    /// <summary>Moves the safe out of the lane, to make room for the promotion that it hands out in exhibition builds.</summary>
    private void SlideBack()
    {
        if (Transform.Position.Z >= ParkedDepth)
        {
            _slidingBackInZ = false;
            Freeze(RigidbodyConstraints.FreezePositionZ);
            return;
        }
        var share = Mathf.Clamp01(Time.Delta);
        if (TryGetComponent<ConfigurableJoint>(out var joint))
            joint.TargetPosition = joint.TargetPosition.WithZ(Mathf.Lerp(joint.TargetPosition.Z, -ParkingDepth, share));
        else Transform.SetZ(Mathf.Lerp(Transform.Position.Z, ParkingDepth, share));
    }

    private void Freeze(RigidbodyConstraints constraints)
    {
        if (_rigidbody != null) _rigidbody.Constraints |= constraints;
    }
}

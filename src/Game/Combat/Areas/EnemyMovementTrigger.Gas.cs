namespace CornerOffice.Combat;

/// <content>Clouds of gas. They can drift. If a player has the passives for it, they also split, and explode near fire.</content>
public sealed partial class EnemyMovementTrigger
{
    private const float IgnitionRange = 1.8f;
    private const float FuseSeconds = 0.3f;
    private const float SecondsBetweenBlasts = 0.1f;
    private const float SecondsBetweenSplits = 0.1f;
    private const float SplitSpeed = 12;
    private const float DriftForce = 80;

    /// <summary>How far from the middle of the floor a cloud drifts if there is no enemy to follow.</summary>
    private const float AimlessDriftX = 6;

    /// <summary>The explosion of the cloud, or null if the cloud can't explode.</summary>
    [Authored, Template] private Explosion? _explosionOnFireDMGPrefab;

    [Authored] private EffectSoundBank? _igniteSound;
    [Authored, Template] private EnemyMovementTrigger? _splitTriggerPrefab;
    [Authored] private EffectSoundBank? _splitSound;
    [Authored] private int _splitCount = 4;

    private bool _hasSplit;
    private bool _moveFart;
    private int _movingFartDirection;
    private float _movingFartTargetXPosition;
    private Unit? _furthestEnemy;

    public bool IsExploding { get; private set; }
    public Explosion? ExplosionOnFireDMGPrefab => _explosionOnFireDMGPrefab;

    private bool CanExplode => _explosionOnFireDMGPrefab != null && !IsExploding;

    protected override void OnPhysicsStep()
    {
        if (!_moveFart || _rigidBody == null) return;
        if (_furthestEnemy != null) _movingFartTargetXPosition = _furthestEnemy.X;
        var distance = MathF.Abs(_movingFartTargetXPosition - Transform.Position.X);
        var share = distance switch { < 1 => 0.15f, < 2 => 0.3f, < 4 => 0.6f, _ => 1 };
        _rigidBody.AddForce(Vector3.Right * (DriftForce * share * _movingFartDirection));
        if (distance <= 0.1f) _moveFart = false;
    }

    /// <summary>
    /// Makes the clouds near a position explode, the oldest first. Call this only if <see cref="PassiveManager.FartsCanExplode"/> is
    /// true.
    /// </summary>
    public static void TryExplodeFartsInRange(Vector3 position, float range)
    {
        var lit = 0;
        foreach (var cloud in _existingTriggers)
            if (cloud.CanExplode && Vector3.Distance(cloud.Transform.Position, position) < range) cloud.Ignite(lit++);
    }

    /// <summary>
    /// Makes the clouds on one side of a position explode, the nearest first. Call this only if
    /// <see cref="PassiveManager.FartsCanExplode"/> is true.
    /// </summary>
    public static void TryExplodeFartsInRange(Vector3 position, int direction, float xRange, float yRange)
    {
        var clouds = _existingTriggers.FindAll(cloud => cloud.CanExplode && IsInBox(cloud.Transform.Position - position));
        clouds.SortByDistance(position);
        for (var i = 0; i < clouds.Count; i++) clouds[i].Ignite(i);

        bool IsInBox(Vector3 way) => Mathf.SideOf(way.X) == direction && MathF.Abs(way.X) <= xRange && MathF.Abs(way.Y) <= yRange;
    }

    /// <summary>Makes every cloud that could explode drift to one side.</summary>
    public static void MoveAllFarts(int direction)
    {
        foreach (var trigger in _existingTriggers)
            if (trigger._explosionOnFireDMGPrefab != null) trigger.SetMoveFart(direction);
    }

    /// <summary>Makes the cloud drift to one side, toward its owner's furthest enemy there.</summary>
    public void SetMoveFart(int direction)
    {
        _moveFart = true;
        _movingFartDirection = direction;
        _movingFartTargetXPosition = direction * AimlessDriftX;
        _furthestEnemy = owner == null ? null : UnitManager.Instance.GetFurthestEnemyOnFloor(owner, direction);
    }

    private void CheckFarts()
    {
        if (_damageData is { damageType: DamageType.Fire } && PassiveManager.Current.FartsCanExplode)
            TryExplodeFartsInRange(Transform.Position, IgnitionRange);
    }

    private void Ignite(int placeInRow) => StartRoutine(ExplodeFart(FuseSeconds + SecondsBetweenBlasts * placeInRow));

    private IEnumerator ExplodeFart(float waitTime)
    {
        IsExploding = true;
        _igniteSound.Play(Transform.Position);
        yield return Wait.Seconds(waitTime);

        // The owner can be a fallen colleague, whose own blast would hurt heroes and spare staff.
        Instantiate(_explosionOnFireDMGPrefab!, Transform.Position, Quaternion.Identity).Setup(Culprit?.Movement);
        Destroy(GameObject);
    }

    /// <summary>Splits the gas cloud: creates smaller clouds around it, one after the other, and then ends the cloud itself.</summary>
    private IEnumerator Split(EnemyMovementTrigger template)
    {
        _hasSplit = true;
        for (var i = 0; i < _splitCount; i++)
        {
            var (sine, cosine) = MathF.SinCos(i * MathF.Tau / _splitCount);
            SplitOff(template, new(cosine, 0, sine));
            yield return Wait.Seconds(SecondsBetweenSplits);
        }
        yield return Wait.Seconds(SecondsBetweenSplits);
        End();
    }

    private void SplitOff(EnemyMovementTrigger template, Vector3 direction)
    {
        _splitSound.Play(Transform.Position);
        Log.Info($"Offset ! {direction}");
        var part = Instantiate(template, Transform.Position + direction * 0.12f, Quaternion.Identity);
        (part.owner, part.Culprit, part._life) = (owner, Culprit, _startingLife);
        if (_enhanced) part.UseEnhancedState();

        var velocity = direction * SplitSpeed + (_rigidBody == null ? Vector3.Zero : _rigidBody.Velocity);
        if (part._rigidBody != null) part._rigidBody.Velocity = velocity;
        if (part.TryGetComponent<HomingObject>(out var homing)) homing.Setup(owner, velocity);
    }
}

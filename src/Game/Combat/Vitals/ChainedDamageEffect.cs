namespace CornerOffice.Combat;

/// <summary>
/// Damage that jumps from one character to the next, and hurts each once. It prefers characters that aren't electrocuted yet.
/// </summary>
public class ChainedDamageEffect : Behaviour
{
    [Authored] private float _chainDistance = 2;

    /// <summary>Seconds between two jumps.</summary>
    [Authored] private float _chainDelay = 0.2f;
    [Authored] private int _maxChainCount = 2;

    private readonly List<Health> _unitsAlreadyChainedTo = [];
    private DamageData? _damageData;
    private Unit _owner = null!;
    private int _completedChains;
    private IEnumerator? _chainRoutine;

    public int MaxChainCount => _maxChainCount;

    public void Setup(Transform fromTransform, List<Health> alreadyHitHealths, DamageData? damage, Unit damageOwner, int extraJumps)
    {
        (_damageData, _owner) = (damage, damageOwner);
        _unitsAlreadyChainedTo.AddRange(alreadyHitHealths);
        _maxChainCount += extraJumps;
        TryFindChainTarget(fromTransform);
    }

    public void TryFindChainTarget(Transform fromTransform)
    {
        if (_completedChains < _maxChainCount && FindTarget(fromTransform.Position) is { } target) ChainToEnemy(fromTransform, target);
        else Destroy(GameObject);
    }

    public void ChainToEnemy(Transform fromTransform, Health chainTarget) =>
        StartRoutine(RoutineUtils.Assign(this, ref _chainRoutine, DelayBeforeChainToEnemy(fromTransform, chainTarget))!);

    /// <summary>
    /// Called at each jump, to draw an arc between the two characters. Draws nothing, because <c>CreateArcLine</c> is empty.
    /// </summary>
    public virtual void PerformChainEffect(Transform fromTransform, Transform toTransform) =>
        EffectsController.CreateArcLine(fromTransform, toTransform);

    private IEnumerator DelayBeforeChainToEnemy(Transform fromTransform, Health chainTarget)
    {
        yield return Wait.Seconds(_chainDelay);
        _chainRoutine = null;
        if (chainTarget == null)
        {
            Destroy(GameObject);
            yield break;
        }
        var (from, to) = (fromTransform.OrNull() ?? Transform, chainTarget.Unit.Movement.Torso.Transform);
        PerformChainEffect(from, to);
        if (_damageData is { } data) Hit(chainTarget, from.Position, data);
        _unitsAlreadyChainedTo.Add(chainTarget);
        _completedChains++;
        TryFindChainTarget(to);
    }

    private Health? FindTarget(Vector3 from)
    {
        Health? shaking = null;
        foreach (var collider in Surroundings.InSphere(from, _chainDistance, _owner.GetEnemyFactionLayerMask(friendlyFireOn: false)))
        {
            if (collider.GetComponentInParent<Health>() is not { IsAlive: true } health || !CanReach(from, health)) continue;
            if (!health.Unit.Movement.IsElectrocuted()) return health;
            shaking ??= health;
        }
        return shaking;
    }

    private bool CanReach(Vector3 from, Health health) => !_unitsAlreadyChainedTo.Contains(health)
        && !Physics.Raycast(from, health.Unit.Movement.Torso.Position - from, _chainDistance, LayerMasks.Ground);

    private void Hit(Health target, Vector3 from, DamageData data)
    {
        var torso = target.Unit.Movement.Torso;
        var force = Transform.Forward * data.velocitySpeedM + data.GetExtraForce(from, torso.Position, hero: null);
        target.TakeDamage(new(
            _owner.OrNull(), data.GetDamage(hero: null, damagedHealth: null), data.damageType, Transform.Position, force, data)
        {
            damagedRigidbody = torso,
            explosionForce = data.explosionForce,
            isChainedDamage = true,
        });
    }
}

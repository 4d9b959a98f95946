namespace CornerOffice.Combat;

/// <summary>Jumps from one victim to the next, rather to those who were not struck yet, and hits each once.</summary>
public sealed class ChainedDamageEffect : Behaviour
{
    [Authored] private float _chainDistance = 2;

    /// <summary>Seconds for each jump.</summary>
    [Authored] private float _chainDelay = 0.2f;
    [Authored] private int _maxChainCount = 2;

    private readonly List<Health> _unitsAlreadyChainedTo = [];
    private DamageData? _damageData;
    private Unit _owner = null!;

    public void Setup(Transform from, List<Health> alreadyHit, DamageData? damageData, Unit owner, int extraJumps)
    {
        (_damageData, _owner) = (damageData, owner);
        _unitsAlreadyChainedTo.AddRange(alreadyHit);
        StartRoutine(Jump(from, _maxChainCount + extraJumps));
    }

    private IEnumerator Jump(Transform from, int jumps)
    {
        for (; jumps > 0 && FindTarget(from) is { } target; jumps--)
        {
            _unitsAlreadyChainedTo.Add(target);
            yield return Wait.Seconds(_chainDelay);
            if (target == null) break;
            if (_damageData is { } data) Hit(target, from == null ? Transform.Position : from.Position, data);
            from = target.Unit.Movement.Torso.Transform;
        }
        Destroy(GameObject);
    }

    private Health? FindTarget(Transform from)
    {
        Health? shaking = null;
        foreach (var collider in Surroundings.InSphere(from.Position, _chainDistance, _owner.GetEnemyFactionLayerMask(false)))
        {
            if (collider.GetComponentInParent<Health>() is not { IsAlive: true } health || !CanReach(from, health)) continue;
            if (!health.Unit.Movement.IsElectrocuted()) return health;
            shaking ??= health;
        }
        return shaking;
    }

    private bool CanReach(Transform from, Health health) => !_unitsAlreadyChainedTo.Contains(health)
        && !Physics.Raycast(from.Position, health.Unit.Movement.Torso.Position - from.Position, _chainDistance, LayerMasks.Ground);

    private void Hit(Health target, Vector3 from, DamageData data)
    {
        var torso = target.Unit.Movement.Torso;
        var force = data.GetExtraForce(from, torso.Position, null);
        target.TakeDamage(new(_owner, data.GetDamage(null, null), data.damageType, Transform.Position, force, data)
        {
            damagedRigidbody = torso,
            explosionForce = data.explosionForce,
            isChainedDamage = true,
        });
    }
}

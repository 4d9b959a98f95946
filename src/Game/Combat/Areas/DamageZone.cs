namespace CornerOffice.Combat;

/// <summary>
/// Hurts the units around it at regular intervals, each unit at most once per interval. It can disappear after a number of hits.
/// </summary>
public sealed class DamageZone : Behaviour
{
    [Authored] private DamageData _damageData = null!;

    /// <summary>Seconds between two hits on the same unit.</summary>
    [Authored] private float _damageRate = 0.2f;
    [Authored] private float _damageRange = 0.2f;
    [Authored] private bool _usesMaxDamage = true;

    /// <summary>The number of hits after which the zone disappears, if <see cref="_usesMaxDamage"/> is set.</summary>
    [Authored] private int _maxDamages = 3;
    [Authored] private EffectSoundBank? _damageSound;
    [Authored] private bool _tenTimesDamageToEnemies;

    private readonly List<Health> _alreadyHitHealths = [];
    private Unit? _owner;

    /// <summary>The owner's faction. It is stored because the owner may be destroyed before the zone.</summary>
    private FactionType? _side;
    private float _counter;
    private int _damageCount;

    protected override void OnFrame()
    {
        _counter += Time.Delta;
        if (_counter < _damageRate) return;
        _counter -= _damageRate;
        _alreadyHitHealths.Clear();

        foreach (var collider in Surroundings.InSphere(Transform.Position, _damageRange, GetMask(_side)))
        {
            if (collider.GetComponentInParent<Health>() is not { IsAlive: true } health) continue;
            if (!IsTarget(health.Unit) || _alreadyHitHealths.Contains(health)) continue;
            Hit(health, collider);
            if (!_usesMaxDamage || _damageCount < _maxDamages) continue;
            Destroy(GameObject);
            return;
        }
    }

    /// <summary>Sets whose zone it is. The first hits come almost at once.</summary>
    public void Setup(Unit? owner) => Setup(owner, owner.OrNull()?.Faction);

    public void Setup(Unit? owner, FactionType? side) => (_owner, _side, _counter) = (owner, side, _damageRate * 0.95f);

    /// <summary>
    /// Returns the layers that a faction's zone can hurt. A hero's zone does not hurt heroes, unless friendly fire is on.
    /// </summary>
    internal static int GetMask(FactionType? side) =>
        LayerMasks.Default | (side == FactionType.Hero && !LevelManager.FriendlyFire ? LayerMasks.Enemy : LayerMasks.Characters);

    /// <summary>Returns whether a unit is hurt. Enemies can hurt each other.</summary>
    private bool IsTarget(Unit unit)
    {
        if (unit.Faction != _side) return true;
        return unit != _owner && (LevelManager.FriendlyFire || unit.Faction == FactionType.Enemy);
    }

    private void Hit(Health health, Collider collider)
    {
        var away = (collider.Transform.Position - Transform.Position).Normalized;
        var force = _damageData.extraForce;
        var velocity = new Vector3(away.X * force.X, away.Y + force.Y, away.Z * force.X);
        var damage = _damageData.GetDamageObject(_owner.OrNull()?.Hero, collider.ClosestPoint(Transform.Position), velocity, health);
        if (_tenTimesDamageToEnemies && health.Unit.Faction == FactionType.Enemy) damage.damageAmount *= 10;
        health.TakeDamage(damage);

        if (_alreadyHitHealths.Count == 0) _damageSound.Play(Transform.Position);
        _alreadyHitHealths.Add(health);
        _damageCount++;
    }
}

namespace CornerOffice.Combat;

/// <content>The part for levels that are seen from above.</content>
public sealed partial class BlackHoleSuction
{
    private const int MaxDebris = 20;
    private const float SecondsBetweenDamage = 0.2f;

    /// <summary>The strength of the single upward push when a unit is caught, in levels that are seen from above.</summary>
    public float upwardForce = 1;

    [Authored] private DamageData? _damageAtCentre;
    [Authored] private float _damageCenterRange;

    private readonly List<IsDebris> _alreadyAffectedDebris = [];
    private readonly List<Health> _inRange = [];
    private float _lastDamageTime;

    private void SuckFromAllAround(Unit owner, Vector3 center, float range)
    {
        // Checked once for all units, so that everybody at the centre is hurt in the same step.
        var isDamageDue = Time.Now - _lastDamageTime > SecondsBetweenDamage;
        foreach (var health in _alreadyAffectedHealths)
            if (UnitManager.CanSeePoint(health.Unit, center)) Pull(health, center, isDamageDue);

        _alreadyAffectedDebris.RemoveAll(static debris => debris == null);
        foreach (var debris in _alreadyAffectedDebris)
            debris.rBody.AddForceAtPosition((center - debris.rBody.Position).Normalized, debris.rBody.Position, ForceMode.VelocityChange);

        CatchAllAround(owner, center, range);
        for (var i = _alreadyAffectedHealths.Count - 1; i >= 0; i--)
        {
            if (_inRange.Contains(_alreadyAffectedHealths[i])) continue;
            StopAffectingHealth(_alreadyAffectedHealths[i]);
            _alreadyAffectedHealths.RemoveAt(i);
        }
    }

    private void Pull(Health health, Vector3 center, bool isDamageDue)
    {
        var body = health.Unit.Movement;
        var way = center - health.Unit.Position;
        var pull = way.Normalized * (suctionForce * Time.Delta);
        PullLimbs(body, pull, torsoPull: pull);
        body.SlowMovement(body.IsHero ? Time.Delta : 4 * Time.Delta);

        if (health.IsAlive && !body.IsStunned && !body.IsHero && way.Magnitude < stunDistance) body.StartPanicking(forced: true, time: 1);
        if (health.IsAlive && isDamageDue && way.Magnitude < _damageCenterRange && _damageAtCentre is { } data)
        {
            _lastDamageTime = Time.Now;
            health.TakeDamage(data.GetDamageObject(hero: null, center, way.Normalized * -data.explosionForce, health));
        }
        var falling = body.FallingDamageCalculator;
        var isRising = body.Torso.Velocity.Y > 0 && body.IsInAir(1.3f);
        if (isRising && !falling.HasDamageTriggers && !falling.HasRecentlyCreatedTriggers(1)) falling.SetToFallingState();
    }

    private void CatchAllAround(Unit owner, Vector3 center, float range)
    {
        _inRange.Clear();
        var mask = LayerMasks.Solid | (owner.Faction == FactionType.Hero ? LayerMasks.Enemy : LayerMasks.Characters);
        foreach (var collider in Surroundings.InSphere(center, range, mask))
        {
            if (collider.GetComponentInParent<Health>() is { } health) Meet(health, owner, center);
            else if (_alreadyAffectedDebris.Count < MaxDebris && collider.TryGetComponent<IsDebris>(out var debris))
                _alreadyAffectedDebris.AddIfNotContained(debris);
        }
    }

    private void Meet(Health health, Unit owner, Vector3 center)
    {
        _inRange.AddIfNotContained(health);
        if (health.Unit.IsBoss || !TryCatch(health, owner)) return;
        var body = health.Unit.Movement;
        body.HeadBecomeFragile(isFragile: true);
        if (!body.IsHero) body.SetStunTime(stunDuration);
        health.TakeDamage(Damage.Shove(owner, center, Vector3.Up * upwardForce, explosionForce: -3, body.Torso));
    }
}

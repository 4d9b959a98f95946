/*
 * Applies a blast to what lies in a sphere around it: units and glass panes take damage, loose
 * bodies are pushed. DealDamageToAll sorts the colliders and passes them to Reach, to the pane or
 * to Fling. The lists of things already hit outlive a call, so a second, wider call skips earlier
 * units and bodies, but not panes. CauseBarfOnAll makes its own search and ignores the lists.
 */
namespace CornerOffice.Combat;

/// <content>Whom and what it reaches.</content>
public sealed partial class Explosion
{
    private readonly List<Health> _alreadyHitHealths = [];
    private readonly List<Rigidbody> _alreadyHitBodies = [];
    private Unit? _unit;

    private Hero? Hero => _unit == null ? null : _unit.Hero;
    private FactionType Faction => _unit == null ? FactionType.None : _unit.Faction;

    /// <summary>Seen from the side, a blast in the background reaches as far as one in front.</summary>
    private Vector3 Center => LevelManager.MovingOnXZ ? Transform.Position : Transform.Position.WithZ(0);

    private void DealDamageToAll(float range, int layerMask, DamageData damage)
    {
        foreach (var collider in Surroundings.InSphere(Transform.Position, range, layerMask))
        {
            // Health is looked for first, and in parents too, so a limb counts as its unit and is
            // never flung, even if Reach turns the unit down.
            if (collider.GetComponentInParent<Health>() is { } health) Reach(health, damage);
            else if (collider.GetComponent<GlassShatter>() is { } pane)
                pane.TakeDamage(CreateDamage(collider.Transform.Position, null, damage));
            else if (collider.AttachedBody is { } body && !_alreadyHitBodies.Contains(body)) Fling(body, damage);
        }
    }

    /// <summary>Whoever stood behind a wall is safe from the second wave too.</summary>
    private void Reach(Health health, DamageData damage)
    {
        if (!IsTarget(health.Unit) || _alreadyHitHealths.Contains(health)) return;
        // Noted before the wall test, so a unit with several colliders in range is tested and
        // heard only once.
        _alreadyHitHealths.Add(health);
        damage.dealDamageToBodySound.Play(Transform.Position);
        if (IsBlocked(health.Unit.Position)) return;

        health.TakeDamage(CreateDamage(health.Unit.Movement.Position, health, damage));
        if (_unit != null) _unit.Movement.HasDealtDamageTo(health);
        _bodyImpactSound.Play(Transform.Position);
    }

    /// <summary>Corpses too.</summary>
    private void CauseBarfOnAll(AnimationMessageData data)
    {
        foreach (var (health, _) in Surroundings.FindUnits(Transform.Position, _barfRange, LayerMasks.Characters))
        {
            var unit = health.Unit;
            // Without the flag the owner's whole faction is spared; with it, only the owner is.
            var isSpared = unit.Faction == Faction && (!_damageEveryoneExceptOwner || unit == _unit);
            if (!isSpared && !IsBlocked(unit.Position)) unit.AnimationMessages?.BarfDelayedWithCorpses(data);
        }
    }

    private bool IsTarget(Unit unit) => (_damageEveryoneExceptOwner && unit != _unit) || UnitManager.IsEnemy(unit.Faction, Faction);

    /// <summary>
    /// The ray is just as long as the way to the target, so ground behind the target gives no
    /// cover.
    /// </summary>
    private bool IsBlocked(Vector3 target)
    {
        var way = target - Center;
        return Physics.Raycast(Center, way, way.Magnitude, LayerMasks.Ground);
    }

    private Damage CreateDamage(Vector3 victim, Health? health, DamageData damage)
    {
        var force = damage.GetExtraForce(Transform.Position, victim, Hero);

        // Seen from above, a blast lifts its victims.
        var point = LevelManager.MovingOnXZ ? Transform.Position.PlusY(-0.5f) : Transform.Position;
        return new(_unit, damage.GetDamage(Hero, health), damage.damageType, point, force, damage)
        {
            explosionForce = damage.explosionForce,
        };
    }

    private void Fling(Rigidbody body, DamageData damage)
    {
        _alreadyHitBodies.Add(body);
        // The radius follows _knockRange, whatever range the current search used.
        body.AddExplosionForce(3 * damage.explosionForce, Transform.Position, _knockRange + 1, 0.6f, ForceMode.Impulse);
    }
}

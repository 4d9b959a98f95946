namespace CornerOffice.Abilities;

/// <summary>
/// An ability that knocks away enemies who were thrown into the air by an explosion or a shove. This knock counts as another shove.
/// </summary>
public sealed class ActivePassiveTriggerForce : ActivePassiveTriggerAbility
{
    public EffectSoundBank? sound;
    public float force = 5;
    public float upwardForce = 2;

    private List<Health> _targetHealths = [];

    /// <summary>
    /// The victims of this ability's last shove. If the ability is told of a shove with this very list object, the shove was its own, and
    /// must not cause another.
    /// </summary>
    private List<Health>? _lastShoved;

    public override void TriggerOnThese(List<Health> healths)
    {
        if (healths == _lastShoved) return;
        Log.Info("Trigger  Force!");
        _targetHealths = healths;
        _delay = delayBetweenEffects;
    }

    public override bool PerformPassiveAction(Unit unit)
    {
        var airborne = _targetHealths.FindAll(static health => health.IsAirborne());
        foreach (var health in airborne) Knock(unit, health);
        _lastShoved = _targetHealths;
        ActivePassiveManager.TriggerShovePassive(_targetHealths);
        if (airborne.Count > 0) sound.Play();
        return airborne.Count > 0;
    }

    private void Knock(Unit hero, Health health)
    {
        Log.Info($"Knock unit Force {health.IsAlive}");
        var body = health.Unit.Movement;
        body.SlowMovement(0.3f);
        var away = hero.FlatDirectionTo(health.Unit);
        var point = health.Unit.Position - 0.3f * away;
        var velocity = away * force + Vector3.Up * upwardForce;
        if (health.IsAlive) health.TakeDamage(Damage.Shove(hero, point, velocity, explosionForce: 0, body.Torso));
        else body.Knock(velocity, point, explosionForce: 0, spinForce: 1, spinZForce: 0);
        body.Fling(away, force, upwardForce);
    }
}

namespace CornerOffice.Abilities;

/// <summary>Knocks those away from the hero whom a blast or a shove has lifted. That counts as a shove.</summary>
public sealed class ActivePassiveTriggerForce : ActivePassiveTriggerAbility
{
    public EffectSoundBank? sound;
    public float force = 5;
    public float upwardForce = 2;

    private List<Health> _targetHealths = [];

    /// <summary>The list is passed on as it is, so it tells the ability's own shove, also when another one has echoed it.</summary>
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

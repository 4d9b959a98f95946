namespace CornerOffice.Abilities;

/// <summary>
/// An ability that makes enemies play a movement state. With <c>levelUpTrigger</c>, all enemies in sight of the hero play it after a
/// promotion. With <c>returnToEnemyTrigger</c>, an enemy who had changed factions for a while plays it on becoming an enemy again.
/// </summary>
public sealed class ActivePassiveTriggerCauseEnemyMove : ActivePassiveTriggerAbility
{
    public EffectSoundBank? sound;
    public CharacterMovementState causeMovementState = null!;
    public bool onlyCauseMoveIfAlive;
    public float range = 5;

    /// <summary>What the enemies vomit after a promotion, or null if they don't.</summary>
    public AnimationMessageData? barfData;

    public override void TriggerOnThis(Unit triggeringUnit)
    {
        if (triggeringUnit.Health.IsAlive || !onlyCauseMoveIfAlive) Impose(triggeringUnit);
    }

    public override void Trigger(Unit unit) => _delay = delayBetweenEffects;

    public override bool PerformPassiveAction(Unit unit)
    {
        var victims = UnitManager.Instance.FindEnemiesInSight(unit, maxAngle: 360, range, includeDead: false, includeNeutrals: true);
        foreach (var victim in victims)
        {
            Impose(victim);
            if (barfData is null) continue;
            victim.AnimationMessages?.BarfDelayed(barfData);
            Log.Info("Try make barf ");
        }
        sound.Play(unit.Position);
        return victims.Count > 0;
    }

    private void Impose(Unit victim)
    {
        victim.Health.Blame(Owner);
        victim.Movement.TryImposeMovementState(causeMovementState, forceInterrupt: true);
    }
}

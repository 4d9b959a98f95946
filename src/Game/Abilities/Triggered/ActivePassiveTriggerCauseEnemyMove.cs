namespace CornerOffice.Abilities;

/// <summary>Imposes a state: on an enemy who had changed sides and is back, and after a promotion on all around the hero.</summary>
public sealed class ActivePassiveTriggerCauseEnemyMove : ActivePassiveTriggerAbility
{
    public EffectSoundBank? sound;
    public CharacterMovementState causeMovementState = null!;
    public bool onlyCauseMoveIfAlive;
    public float range = 5;

    /// <summary>Makes them sick too, after a promotion.</summary>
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

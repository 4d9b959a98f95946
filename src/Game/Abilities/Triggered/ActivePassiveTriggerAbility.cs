namespace CornerOffice.Abilities;

/// <summary>An ability that answers events: at once, or after a delay. Its flags may name only those that its class answers.</summary>
public abstract class ActivePassiveTriggerAbility : ActivePassiveData
{
    public float delayBetweenEffects = 0.6f;
    public bool explosionTrigger;
    public bool levelUpTrigger;
    public bool forceShoveTrigger;
    public bool returnToEnemyTrigger;

    /// <summary>Seconds until its action; 0 while none is due.</summary>
    protected float _delay;

    public override void InitialSetup(Unit unit) => ActivePassiveManager.RegisterTriggeredPassive(this);

    public override void RunUpdate(Unit unit, float t)
    {
        if (_delay <= 0 || (TimeManager.HasInstance && TimeManager.Instance.IsPaused)) return;
        _delay -= t;
        if (_delay <= 0 && unit.Health.IsAlive) PerformPassiveAction(unit);
    }

    public override bool PerformPassiveAction(Unit unit) => true;

    public override void ExitPassiveAction()
    {
        ActivePassiveManager.UnregisterTriggeredPassive(this);
        _delay = 0;
    }

    /// <summary>Another ability has acted.</summary>
    public virtual void ConsiderTriggering(ActivePassiveData performedPassive) { }

    /// <summary>An explosion or a shove has reached these.</summary>
    public virtual void TriggerOnThese(List<Health> healths) => ReportUnanswered();

    /// <summary>This one has become an enemy again.</summary>
    public virtual void TriggerOnThis(Unit triggeringUnit) => ReportUnanswered();

    /// <summary>This hero was promoted.</summary>
    public virtual void Trigger(Unit unit) => ReportUnanswered();

    private void ReportUnanswered() => Log.Error("Must be overriden", this);
}

namespace CornerOffice.Abilities;

/// <summary>
/// An ability that reacts to events, at once or after a delay. Content may only set the flags of events that the ability's class handles.
/// </summary>
public abstract class ActivePassiveTriggerAbility : ActivePassiveData
{
    /// <summary>Seconds from the event to the action.</summary>
    public float delayBetweenEffects = 0.6f;
    public bool explosionTrigger;
    public bool levelUpTrigger;
    public bool forceShoveTrigger;
    public bool returnToEnemyTrigger;

    /// <summary>Seconds until the ability's action. No action is due if it is 0 or less.</summary>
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

    /// <summary>
    /// Meant for reactions to other abilities. No ability overrides it, and <see cref="ActivePassiveManager.TriggerPassive"/> is never
    /// called.
    /// </summary>
    public virtual void ConsiderTriggering(ActivePassiveData performedPassive) { }

    /// <summary>Called when an explosion or a shove has hit these victims.</summary>
    public virtual void TriggerOnThese(List<Health> healths) => ReportUnanswered();

    /// <summary>Called just before an enemy who had changed factions for a while becomes an enemy again.</summary>
    public virtual void TriggerOnThis(Unit triggeringUnit) => ReportUnanswered();

    /// <summary>Called when the hero was promoted.</summary>
    public virtual void Trigger(Unit unit) => ReportUnanswered();

    private void ReportUnanswered() => Log.Error("Must be overriden", this);
}

namespace CornerOffice.Abilities;

/// <content>What happens in the game reaches every ability that waits for it, whichever hero caused it.</content>
public sealed partial class ActivePassiveManager
{
    private static readonly List<ActivePassiveTriggerAbility> _noTriggers = [];

    private readonly List<ActivePassiveTriggerAbility> _activePassiveTriggers = [];

    /// <summary>In the order in which players got them. The latest answers when the shield of all breaks.</summary>
    private readonly List<ActivePassiveInvulnerability> _invulnerablePassives = [];

    private static List<ActivePassiveTriggerAbility> Triggers => HasInstance ? Instance._activePassiveTriggers : _noTriggers;

    public static void RegisterTriggeredPassive(ActivePassiveTriggerAbility ability)
    {
        if (HasInstance) Triggers.Add(ability);
    }

    public static void UnregisterTriggeredPassive(ActivePassiveTriggerAbility ability) => Triggers.Remove(ability);

    /// <summary>A shield keeps its place when its player comes back with a new hero, and is set up again.</summary>
    public static void RegisterInvulnerablePassive(ActivePassiveInvulnerability shield)
    {
        if (HasInstance) Instance._invulnerablePassives.AddIfNotContained(shield);
    }

    public static void TriggerInvulnerableAbilities(Unit unit)
    {
        if (HasInstance && Instance._invulnerablePassives is [.., var latest]) latest.TriggerWhenDamaged(unit);
    }

    public static void TriggerPassive(ActivePassiveData performedPassive)
    {
        foreach (var ability in Triggers) ability.ConsiderTriggering(performedPassive);
    }

    /// <summary>A hero's explosion has reached these.</summary>
    public static void TriggerExplosivePassive(Explosion explosion, List<Health> healths)
    {
        foreach (var ability in Triggers)
            if (ability.explosionTrigger) ability.TriggerOnThese(healths);
    }

    public static void TriggerShovePassive(List<Health> healths)
    {
        foreach (var ability in Triggers)
        {
            if (!ability.forceShoveTrigger) continue;
            Log.Info($"trigger ability - trigger on shove {ability.Name}");
            ability.TriggerOnThese(healths);
        }
    }

    /// <summary>An enemy's time on another side is over.</summary>
    public static void TriggerReturnToEnemyPassive(Unit unit)
    {
        foreach (var ability in Triggers)
            if (ability.returnToEnemyTrigger) ability.TriggerOnThis(unit);
    }

    /// <summary>A promotion is everybody's.</summary>
    public static void TriggerLevelUp()
    {
        foreach (var ability in Triggers)
            if (ability is { levelUpTrigger: true, Owner: { } hero }) ability.Trigger(hero);
    }
}

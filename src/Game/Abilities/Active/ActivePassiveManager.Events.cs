namespace CornerOffice.Abilities;

/// <content>Events of the game, which are passed to all abilities that wait for them, no matter which hero caused them.</content>
public sealed partial class ActivePassiveManager
{
    private static readonly List<ActivePassiveTriggerAbility> _noTriggers = [];

    private readonly List<ActivePassiveTriggerAbility> _activePassiveTriggers = [];

    /// <summary>
    /// The abilities that give the heroes their common shield, in the order in which players got them. When the shield breaks, only the
    /// last of these abilities reacts.
    /// </summary>
    private readonly List<ActivePassiveInvulnerability> _invulnerablePassives = [];

    private static List<ActivePassiveTriggerAbility> Triggers => HasInstance ? Instance._activePassiveTriggers : _noTriggers;

    public static void RegisterTriggeredPassive(ActivePassiveTriggerAbility ability)
    {
        if (HasInstance) Triggers.Add(ability);
    }

    public static void UnregisterTriggeredPassive(ActivePassiveTriggerAbility ability) => Triggers.Remove(ability);

    /// <summary>
    /// Registers an ability that gives the heroes a shield. If it is registered already, because its player has a new hero, it keeps its
    /// position in the list.
    /// </summary>
    public static void RegisterInvulnerablePassive(ActivePassiveInvulnerability shield)
    {
        if (HasInstance) Instance._invulnerablePassives.AddIfNotContained(shield);
    }

    public static void TriggerInvulnerableAbilities(Unit unit)
    {
        if (HasInstance && Instance._invulnerablePassives is [.., var latest]) latest.TriggerWhenDamaged(unit);
    }

    /// <summary>Tells abilities that another ability has acted. Nothing in the game calls it.</summary>
    public static void TriggerPassive(ActivePassiveData performedPassive)
    {
        foreach (var ability in Triggers) ability.ConsiderTriggering(performedPassive);
    }

    /// <summary>Tells abilities that a hero's explosion has hit these victims.</summary>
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

    /// <summary>Tells abilities that a unit is about to return to the enemy's side.</summary>
    public static void TriggerReturnToEnemyPassive(Unit unit)
    {
        foreach (var ability in Triggers)
            if (ability.returnToEnemyTrigger) ability.TriggerOnThis(unit);
    }

    /// <summary>Tells the abilities of all heroes that there was a promotion.</summary>
    public static void TriggerLevelUp()
    {
        foreach (var ability in Triggers)
            if (ability is { levelUpTrigger: true, Owner: { } hero }) ability.Trigger(hero);
    }
}

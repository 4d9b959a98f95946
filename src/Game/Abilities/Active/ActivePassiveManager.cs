namespace CornerOffice.Abilities;

/// <summary>Runs the abilities that act by themselves.</summary>
public sealed class ActivePassiveManager : SingletonBehaviour<ActivePassiveManager>
{
    /// <summary>Whether abilities act one after the other, so that each new one has to wait for its turn.</summary>
    public bool useSequentialMode;

    private float _currentSilencedCounter;

    /// <summary>Meanwhile no ability of any hero may act.</summary>
    public bool HeroCurrentlySilenced { get; private set; }

    protected override void OnFrame()
    {
        if (_currentSilencedCounter <= 0) return;
        _currentSilencedCounter -= Time.Delta;
        if (_currentSilencedCounter <= 0) SetHeroSilenced(silence: false, hero: null, silenceDuration: 0);
    }

    /// <summary>Holds for all heroes; the one that is named only shows it.</summary>
    public void SetHeroSilenced(bool silence, Unit? hero, float silenceDuration)
    {
        if (silence && !HeroCurrentlySilenced && hero != null) EffectsController.CreateHeroSilencedEffect(hero.Position);
        if (!silence && HeroCurrentlySilenced) EffectsController.ClearOutHeroSilencedEffect();
        HeroCurrentlySilenced = silence;
        if (!silence) return;
        _currentSilencedCounter = silenceDuration;
        foreach (var player in PlayerManager.AllPlayers) player.Abilities.ActivePassiveMoveList?.ClearActivePassiveEffects();
    }

    /// <summary>How many times as fast the cooldowns of a hero's abilities run.</summary>
    public static void SetCoolDownMultiplier(float multiplier, Unit unit)
    {
        foreach (var slot in SlotsOf(unit)) slot.CoolDownMultiplier = multiplier;
    }

    public static void DecreaseCoolDown(float amount, Unit unit)
    {
        foreach (var slot in SlotsOf(unit)) slot.CurrentCoolDownTime -= amount;
    }

    /// <summary>An upgrade takes the slot of the ability that it upgrades. The player's hero may be dead, or gone.</summary>
    public static void AddActivePassiveToMoveList(ActivePassiveData activePassive, Player player)
    {
        if (player.Abilities.ActivePassiveMoveList is not { } abilities) return;
        var replaced = FindUpgraded(activePassive, abilities.Moves);
        if (replaced is not null)
        {
            replaced.ActivePassive!.ExitPassiveAction();
            abilities.RemoveMove(replaced);
        }
        abilities.AddActivePassiveAtIndex(activePassive, replaced?.Index ?? abilities.MovesCount);

        if (!UpgradeManager.HasInstance) return;
        if (replaced is not null) UpgradeManager.Instance.RemoveAllActivePassiveUpgradeOptions(replaced.ActivePassive!);
        UpgradeManager.Instance.ClearAlreadyOfferedActivePassives();
        UpgradeManager.Instance.RemoveActivePassiveFromOptionsAndAddItsUpgrades(activePassive);
    }

    public static bool MoveListContains(ActivePassiveData activePassive, Unit? unit) =>
        SlotsOf(unit).Any(slot => slot.ActivePassive!.prefab == activePassive);

    /// <summary>Whether the hero has the ability, or anything that it upgrades into.</summary>
    public static bool RecursiveCheckIfContainsUpgradedVersion(ActivePassiveData requiredActivePassive, Unit? unit) =>
        MoveListContains(requiredActivePassive, unit)
        || requiredActivePassive.upgradedMoves.Any(upgrade => RecursiveCheckIfContainsUpgradedVersion(upgrade, unit));

    public static bool HasRequriedActivePassive(ActivePassiveData[] requiredMoves, bool requireAllOptions, Unit? unit)
    {
        var met = requiredMoves.Count(required => RecursiveCheckIfContainsUpgradedVersion(required, unit));
        return met == requiredMoves.Length || (met > 0 && !requireAllOptions);
    }

    public static MoveObject? GetMoveBeingUpgraded(ActivePassiveData newActivePassive, Unit? unit) =>
        FindUpgraded(newActivePassive, SlotsOf(unit));

    public static bool IsAnUpgradeOfAnExistingActivePassive(ActivePassiveData newActivePassive, Unit? unit) =>
        GetMoveBeingUpgraded(newActivePassive, unit) is not null;

    private static MoveObject? FindUpgraded(ActivePassiveData upgrade, IReadOnlyList<MoveObject> slots) =>
        slots.FirstOrDefault(slot => slot.ActivePassive!.CanBeUpgradedTo(upgrade));

    private static IReadOnlyList<MoveObject> SlotsOf(Unit? unit) => unit?.ControllingPlayer?.Abilities.ActivePassiveMoveList?.Moves ?? [];
}

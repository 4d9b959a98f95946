namespace CornerOffice.Abilities;

/// <content>The pool of abilities. It is a queue: cards show abilities from its front, which then go to its end.</content>
public sealed partial class UpgradeManager
{
    /// <summary>
    /// In a pool of up to this size, upgrades get no special place, because players see nearly all abilities in each menu anyway.
    /// </summary>
    private const int SmallAbilityPool = 4;

    private const int LastPromotionWithoutPushedUpgrades = 4;

    /// <summary>The ability on a card for which no real ability is left.</summary>
    [Authored] private ActivePassiveData _dummyActivePassive = null!;

    private readonly List<ActivePassiveData> _activePassiveUpgradeOptions = [];

    /// <summary>The abilities that were offered since a player last gained one.</summary>
    private readonly List<ActivePassiveData> _activePassiveOptionsAlreadyOffered = [];

    public void SetUpActivePassiveOptions()
    {
        if (LevelManager.Level is not { } level) return;
        AddMissing(_activePassiveUpgradeOptions, level.alwaysUnlockedActivePassives);
        foreach (var archetype in level.UnlockedArchetypes) AddMissing(_activePassiveUpgradeOptions, archetype.unlockActivePassives);
        var played = PlayerManager.AllPlayers.Select(static player => player.Abilities.Archetype).OfType<OfficeArchitype>();
        foreach (var archetype in played.Distinct()) FitAbilityPoolTo(archetype, isListed: level.archetypes.Contains(archetype));
        _activePassiveUpgradeOptions.Shuffle();
    }

    public void ChooseActivePassivesAndOfferCards(int numberOfCards, bool resetUpgradeOptions, bool allowReroll, bool reRolled)
    {
        if (resetUpgradeOptions) ResetCurrentUpgradeOptions();
        var earned = RunProgress.PromotionsEarned;
        var candidates = _activePassiveUpgradeOptions.Distinct().Where(ability => CanBeOffered(ability, earned)).ToList();
        for (var i = candidates.Count - 1; i >= 0 && candidates.Count > CardsPerMenu; i--)
            if (candidates[i].chanceToBeOffered < Random.Value) candidates.RemoveAt(i);
        if (earned > LastPromotionWithoutPushedUpgrades && candidates.Count > SmallAbilityPool)
            PushUpgrades(candidates, UpgradesWanted(earned));

        for (var i = 0; i < numberOfCards; i++)
        {
            if (i < candidates.Count) OfferAbility(candidates[i]);
            else CreateUpgradeCardUI(moveOption: null, _dummyActivePassive);
        }
        if (allowReroll) AddRerollCard();
        SetUpgradeCardUIToSelectable();
    }

    /// <summary>
    /// Adds the upgrades of an ability to the pool, next to each other. Removes the ability itself, unless it is an upgrade of an ability
    /// that any player has.
    /// </summary>
    public void RemoveActivePassiveFromOptionsAndAddItsUpgrades(ActivePassiveData activePassive)
    {
        var pool = _activePassiveUpgradeOptions;
        var upgrades = activePassive.upgradedMoves;
        if (pool.Count <= SmallAbilityPool) pool.AddRange(upgrades);
        else pool.InsertRange(ChoosePlaceForUpgrades(pool.Count), upgrades.Shuffled());
        RemoveUnlessWanted(activePassive);
    }

    public void RemoveAllActivePassiveUpgradeOptions(ActivePassiveData activePassive) =>
        Array.ForEach(activePassive.upgradedMoves, RemoveUnlessWanted);

    public void ClearAlreadyOfferedActivePassives() => _activePassiveOptionsAlreadyOffered.Clear();

    private static bool UpgradesAnOwnedAbility(ActivePassiveData ability) =>
        PlayerManager.AllPlayers.Exists(player => ActivePassiveManager.IsAnUpgradeOfAnExistingActivePassive(ability, player));

    private static bool CanBeOffered(ActivePassiveData ability, int earned) =>
        ability.minPromotionLevel <= earned && PlayerManager.AllPlayers.Exists(
            player => ActivePassiveManager.HasRequriedActivePassive(ability.requiredMoves, ability.requireAllOptions, player));

    /// <summary>
    /// Returns how many upgrades of owned abilities the next cards should include: one at every third promotion, later two at every
    /// fifth.
    /// </summary>
    private static int UpgradesWanted(int earned)
    {
        if (earned <= 14) return earned % 3 == 2 ? 1 : 0;
        return earned % 5 == 4 ? 2 : 0;
    }

    /// <summary>
    /// Returns the index at which the upgrades of an ability are inserted into the pool. Later in the run, it is the very end in half of
    /// all cases. Otherwise it is random. In larger pools, it is sometimes so far back that the next two menus don't show the upgrades.
    /// </summary>
    private static int ChoosePlaceForUpgrades(int poolSize)
    {
        var draw = Random.Value;
        if (draw < 0.5f && RunProgress.PromotionsEarned > LastPromotionWithoutPushedUpgrades) return poolSize;
        var earliest = poolSize < 8 || draw is > 0.5f and < 0.8f ? 0 : 2 * CardsPerMenu;
        return Random.Range(earliest, poolSize - 1);
    }

    /// <summary>
    /// Changes the pool for a player's archetype. Adds the upgrades of the archetype's starting abilities, and the abilities in
    /// <see cref="OfficeArchitype.replaceActivePassives"/>. Removes the starting abilities, and those that a starting or replacing ability
    /// lists in <see cref="ActivePassiveData.activePassivesToRemoveIfActive"/>. If the level doesn't list the archetype, the upgrades are
    /// in the pool twice.
    /// </summary>
    private void FitAbilityPoolTo(OfficeArchitype archetype, bool isListed)
    {
        var pool = _activePassiveUpgradeOptions;
        var starting = archetype.startingActivePassives;
        if (!isListed) starting.ForEach(RemoveActivePassiveFromOptionsAndAddItsUpgrades);
        pool.AddRange(starting.SelectMany(static ability => ability.upgradedMoves));
        foreach (var replacement in archetype.replaceActivePassives)
        {
            Log.Info($"Replace with this {replacement.Name}");
            pool.Add(replacement);
        }
        var removed = starting.Concat(archetype.replaceActivePassives).SelectMany(static ability => ability.activePassivesToRemoveIfActive);
        pool.RemoveAll(removed.Concat(starting).ToList().Contains);
    }

    /// <summary>Removes an ability from the pool, unless it is an upgrade of an ability that any player has.</summary>
    private void RemoveUnlessWanted(ActivePassiveData ability)
    {
        if (!UpgradesAnOwnedAbility(ability)) _activePassiveUpgradeOptions.Remove(ability);
    }

    /// <summary>
    /// Moves upgrades of owned abilities to the front if the next cards include fewer than <paramref name="wanted"/>. Upgrades that were
    /// already offered stay where they are.
    /// </summary>
    private void PushUpgrades(List<ActivePassiveData> candidates, int wanted)
    {
        for (var missing = wanted - candidates.Take(CardsPerMenu).Count(UpgradesAnOwnedAbility); missing > 0; missing--)
        {
            var index = candidates.FindIndex(CardsPerMenu,
                ability => !_activePassiveOptionsAlreadyOffered.Contains(ability) && UpgradesAnOwnedAbility(ability));
            if (index >= 0) candidates.Move(index, 0);
        }
    }

    private void OfferAbility(ActivePassiveData ability)
    {
        CreateUpgradeCardUI(moveOption: null, ability);
        _activePassiveOptionsAlreadyOffered.Add(ability);
        _activePassiveUpgradeOptions.Remove(ability);
        if (ability.offerOnlyOnce) Log.Info($"Never offer {ability.Name} again");
        else _activePassiveUpgradeOptions.Add(ability);
    }
}

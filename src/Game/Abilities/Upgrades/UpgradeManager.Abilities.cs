namespace CornerOffice.Abilities;

/// <content>The pool of abilities: a queue, whose cards come from the front and go to the back.</content>
public sealed partial class UpgradeManager
{
    /// <summary>Up to so many abilities are too few to be put in any order.</summary>
    private const int SmallAbilityPool = 4;

    private const int LastPromotionWithoutPushedUpgrades = 4;

    /// <summary>For the cards that no ability is left for.</summary>
    [Authored] private ActivePassiveData _dummyActivePassive = null!;

    private readonly List<ActivePassiveData> _activePassiveUpgradeOptions = [];

    /// <summary>Since a hero last gained one.</summary>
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

    /// <summary>Its upgrades enter the pool side by side.</summary>
    public void RemoveActivePassiveFromOptionsAndAddItsUpgrades(ActivePassiveData activePassive)
    {
        var (pool, upgrades) = (_activePassiveUpgradeOptions, activePassive.upgradedMoves);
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

    private static int UpgradesWanted(int earned)
    {
        if (earned <= 14) return earned % 3 == 2 ? 1 : 0;
        return earned % 5 == 4 ? 2 : 0;
    }

    /// <summary>Later in the run, half of them go to the very end; otherwise most go behind the next two menus.</summary>
    private static int ChoosePlaceForUpgrades(int poolSize)
    {
        var draw = Random.Value;
        if (draw < 0.5f && RunProgress.PromotionsEarned > LastPromotionWithoutPushedUpgrades) return poolSize;
        var earliest = poolSize < 8 || draw is > 0.5f and < 0.8f ? 0 : 2 * CardsPerMenu;
        return Random.Range(earliest, poolSize - 1);
    }

    private void FitAbilityPoolTo(OfficeArchitype archetype, bool isListed)
    {
        var (pool, starting) = (_activePassiveUpgradeOptions, archetype.startingActivePassives);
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

    /// <summary>An upgrade stays as long as anybody has what it upgrades.</summary>
    private void RemoveUnlessWanted(ActivePassiveData ability)
    {
        if (!UpgradesAnOwnedAbility(ability)) _activePassiveUpgradeOptions.Remove(ability);
    }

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

namespace CornerOffice.Abilities;

/// <content>The pool of passives. It is filtered again for each menu.</content>
public sealed partial class UpgradeManager
{
    /// <summary>The passive that is offered when no other is left.</summary>
    [Authored] private PassiveData _dummyPassive = null!;

    /// <summary>The note for players who look for the reroll card. Passives can't be rerolled.</summary>
    [Authored, Template] private GameObject _noReRollPrefab = null!;

    private GameObject? _noReRollNote;
    private readonly List<PassiveData> _passiveUpgradeOptions = [];
    private bool _hasShownClumsyEnemies;

    public void SetupPassiveOptions()
    {
        if (LevelManager.Level is not { } level) return;
        AddMissing(_passiveUpgradeOptions, level.alwaysUnlockedPassives);
        foreach (var archetype in level.UnlockedArchetypes) AddMissing(_passiveUpgradeOptions, archetype.unlockPassives);
    }

    public void RemovePassiveFromOptions(PassiveData passiveToRemove) => _passiveUpgradeOptions.Remove(passiveToRemove);

    /// <summary>Offers up to three passives. At most one of them has <see cref="PassiveData.onlyOfferOnce"/>. There is no reroll.</summary>
    public void Choose3PassiveUpgradesAndOffer(bool reRolled)
    {
        ClearAllUpgradeCards();
        var candidates = PutInOrder(FindPassiveCandidates());
        while (candidates.Count > 0 && currentPassiveUpgradeCards.Count < CardsPerMenu)
        {
            var passive = candidates[0];
            AddPassiveCard(passive);
            _hasShownClumsyEnemies |= passive.clumsyEnemies;
            candidates.RemoveAll(other => other == passive || (passive.onlyOfferOnce && other.onlyOfferOnce));
        }
        if (numberOfReRolls > 0) _noReRollNote = Instantiate(_noReRollPrefab, upgradeCardsParent);
        SetUpgradeCardUIToSelectable();
        UISoundHolder.Current.PlayPassiveAppearSound();
    }

    /// <summary>
    /// Returns the passives from which a menu would choose now. A passive that is listed more than once is drawn more often.
    /// </summary>
    public List<PassiveData> FindPassiveCandidates()
    {
        var earned = RunProgress.PromotionsEarned;
        var passives = PassiveManager.Current;
        var unowned = _passiveUpgradeOptions.FindAll(passive => passive.canRepeat || !passives.AlreadyHasPassive(passive));
        var candidates = unowned.FindAll(passive => earned >= passive.minPromotionLevel && earned < passive.maxPromotionLevel);
        if (passives.HasBasicTraining())
            foreach (var passive in unowned.Where(IsFavouredByTraining)) candidates.AddRange([passive, passive]);
        candidates.RemoveAll(static passive => !HasPrerequisites(passive));
        if (CustomGameManager.Game is { } game)
            candidates.RemoveAll(passive => game.excludedPassives.Contains(passive.Name) || !game.HasUseFor(passive));
        PassiveFitness.RemoveUseless(candidates, numberOfReRolls, favourClumsyEnemies: !_hasShownClumsyEnemies);
        return candidates;
    }

    private static bool IsFavouredByTraining(PassiveData passive) =>
        passive.isPassiveBasic
        && passive is { increaseMaxHealth: 0, increaseMaxHealthPerMove: false, canMissAttackWithoutBreakingCombo: false };

    private static bool HasPrerequisites(PassiveData passive)
    {
        if (passive.onlyAvailableAfter is { } earlier && !PassiveManager.Current.AlreadyHasPassive(earlier)) return false;
        if (passive.requiredExpansion is { IsOwned: false }) return false;
        var players = PlayerManager.AllPlayers;
        if (passive.onlyAvailableAfterActivePassive is { } ability
            && !players.Exists(player => ActivePassiveManager.RecursiveCheckIfContainsUpgradedVersion(ability, player))) return false;
        var anyOf = passive.onlyAvailableAfterActivePassives;
        return anyOf.Length == 0 || players.Exists(player => anyOf.Any(one => ActivePassiveManager.MoveListContains(one, player)));
    }

    /// <summary>
    /// Returns the passives in the order in which they are offered. Passives that are offered only once come first, but up to two random
    /// passives may be moved before them.
    /// </summary>
    private List<PassiveData> PutInOrder(List<PassiveData> candidates)
    {
        if (candidates.Count == 0) return [_dummyPassive];
        candidates.Shuffle();
        var ordered = candidates.OrderByDescending(static passive => passive.onlyOfferOnce).ToList();
        if (ordered.Count <= CardsPerMenu) return ordered;
        for (var overtakers = Random.Range(0, 3); overtakers > 0; overtakers--) ordered.Insert(0, ordered.Pop());
        return ordered;
    }
}

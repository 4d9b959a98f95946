namespace CornerOffice.Abilities;

/// <content>The pool of moves, and the bonus cards that can replace a move's card.</content>
public sealed partial class UpgradeManager
{
    private const int FirstPromotionWithBonusCards = 5;
    private const int LastPromotionWithPlainMoves = 17;
    private const float HurtEnoughForHealthCard = 0.51f;

    /// <summary>The move with which a small pool is filled up.</summary>
    [Authored] private CharacterMovementState _dummyUpgrade = null!;

    private readonly List<CharacterMovementState> _moveUpgradeOptions = [];

    /// <summary>A counter that decides when the next card for rerolls or for double experience comes.</summary>
    private int _nonMoveCardRandomIndex;

    /// <summary>Decides about health cards, which are only offered while this is even.</summary>
    private int _nonMoveCardCount;

    /// <summary>Whether this menu offers mutated moves. It stays set after a reroll.</summary>
    private bool _wasLevel2;

    /// <summary>Whether this menu has shown its bonus card. A reroll doesn't bring another one.</summary>
    private bool _hadBonusCard;

    public static void RemoveUpgradeCardFromList(CharacterMovementState upgradeCard, List<CharacterMovementState> upgradeCardOptions)
    {
        if (upgradeCardOptions.LastIndexOf(upgradeCard) is >= 0 and var index) upgradeCardOptions.RemoveAt(index);
    }

    /// <summary>
    /// Fills the pool with all moves that can be offered. Moves that a hero already has are included, since a move can be taken twice.
    /// </summary>
    public void SetUpMoveOptions()
    {
        if (LevelManager.Level is not { } level) return;
        AddMissing(_moveUpgradeOptions, level.alwaysUnlockedMoves);
        foreach (var archetype in level.UnlockedArchetypes) AddMissing(_moveUpgradeOptions, archetype.startingMoves);
        foreach (var player in PlayerManager.AllPlayers)
        {
            if (player.Abilities.Archetype is not { } archetype) continue;
            if (!level.archetypes.Contains(archetype)) AddMissing(_moveUpgradeOptions, archetype.startingMoves);
            AddMissing(_moveUpgradeOptions, archetype.commonMoves);
        }
        if (!IsReloadOfUse) _moveUpgradeOptions.RemoveAll(static move => move is ReloadMovementState);
        _moveUpgradeOptions.RemoveAll(static move => CustomGameManager.HasBanned(move.Name));
    }

    /// <summary>
    /// Offers three cards, or sometimes four if there are several players. A reroll brings moves that this menu hasn't shown yet, as long
    /// as there are enough.
    /// </summary>
    public void Choose3MoveUpgradesAndOffer(bool reRolled)
    {
        ResetCurrentUpgradeOptions();
        if (LevelManager.HasFacilityRules) return;
        if (!reRolled) _wasLevel2 = _hadBonusCard = false;
        if (!reRolled || _moveUpgradeOptions.Count < CardsPerMenu)
        {
            _moveUpgradeOptions.Clear();
            SetUpMoveOptions();
        }
        while (_moveUpgradeOptions.Count < CardsPerMenu) _moveUpgradeOptions.Add(_dummyUpgrade);

        var cards = CardsPerMenu;
        var earned = RunProgress.PromotionsEarned;
        if (earned >= FirstPromotionWithBonusCards && PlayerManager.PlayerCount == 1)
        {
            _wasLevel2 |= earned > LastPromotionWithPlainMoves;
            if (!_hadBonusCard) ConsiderBonusCard(earned);
            _hadBonusCard |= currentUpgradeCards.Count > 0;
        }
        else if (earned >= FirstPromotionWithBonusCards && TryAddDoubleXPCardForSeveral(earned)) cards++;
        while (currentUpgradeCards.Count < cards) AddRandomMoveOption(createLevel2Card: _wasLevel2);
        AddRerollCard();
        SetUpgradeCardUIToSelectable();
    }

    public void AddRandomMoveOption(bool createLevel2Card)
    {
        var move = _moveUpgradeOptions.ChooseRandom();
        RemoveUpgradeCardFromList(move, _moveUpgradeOptions);
        CreateUpgradeCardUI(createLevel2Card ? move.OfferedMutation ?? move : move, activePassiveOption: null);
    }

    /// <summary>Whether a reload move is useful. The first one needs three moves with ammunition, and another one needs six.</summary>
    private static bool IsReloadOfUse =>
        MoveManager.HasInstance && MoveManager.Instance.HasMovesNeedingAmmo(MoveManager.Instance.AlreadyHasReload() ? 6 : 3);

    private static bool IsAnyHeroHurt =>
        PlayerManager.GetAllPlayerHeros().Any(static hero => hero.Unit.Health.NormalizedHealth < HurtEnoughForHealthCard);

    private static void AddMissing<T>(List<T> pool, List<T> options)
    {
        foreach (var option in options) pool.AddIfNotContained(option);
    }

    /// <summary>
    /// Adds the card for double experience about as often as a single player gets it, and returns whether it did. The card comes in
    /// addition to the three moves, so that each of several players can choose among three.
    /// </summary>
    private bool TryAddDoubleXPCardForSeveral(int earned)
    {
        if (earned % 2 == 0 || _nonMoveCardRandomIndex++ % 2 != 0 || !ExpansionData.ExecutiveFloors.IsOwned) return false;
        AddDoubleXPCard();
        return true;
    }

    private void ConsiderBonusCard(int earned)
    {
        if (_nonMoveCardRandomIndex % 6 == 2)
        {
            AddExtraRerollCard();
            _nonMoveCardRandomIndex++;
            return;
        }
        if (earned % 2 == 0) return;
        if (_nonMoveCardCount % 2 == 0 && IsAnyHeroHurt)
        {
            AddHealthCard();
            _nonMoveCardCount += 2;
            return;
        }
        if (_nonMoveCardRandomIndex % 3 == 0 && ExpansionData.ExecutiveFloors.IsOwned)
        {
            AddDoubleXPCard();
            _wasLevel2 = true;
        }
        else AddExtraRerollCard();
        _nonMoveCardRandomIndex++;
        _nonMoveCardCount++;
    }
}

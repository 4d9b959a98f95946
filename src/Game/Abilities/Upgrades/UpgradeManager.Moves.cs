namespace CornerOffice.Abilities;

/// <content>The pool of moves, and the bonus cards that may take a move's place.</content>
public sealed partial class UpgradeManager
{
    private const int FirstPromotionWithBonusCards = 5;
    private const int LastPromotionWithPlainMoves = 17;
    private const float HurtEnoughForHealthCard = 0.51f;

    /// <summary>Pads a pool that has run low.</summary>
    [Authored] private CharacterMovementState _dummyUpgrade = null!;

    private readonly List<CharacterMovementState> _moveUpgradeOptions = [];

    /// <summary>Spaces out the cards for rerolls and for double experience.</summary>
    private int _nonMoveCardRandomIndex;

    /// <summary>A health card comes only while it is even.</summary>
    private int _nonMoveCardCount;

    /// <summary>This menu offers moves in their mutated form, also after a reroll.</summary>
    private bool _wasLevel2;

    /// <summary>This menu has shown its bonus card, and a reroll promises other cards.</summary>
    private bool _hadBonusCard;

    public static void RemoveUpgradeCardFromList(CharacterMovementState upgradeCard, List<CharacterMovementState> upgradeCardOptions)
    {
        if (upgradeCardOptions.LastIndexOf(upgradeCard) is >= 0 and var index) upgradeCardOptions.RemoveAt(index);
    }

    /// <summary>Moves that a hero owns stay in it: a second one is a second slot.</summary>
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

    /// <summary>Rerolls draw from what the menu has not shown yet, while that lasts.</summary>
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
        else if (earned >= FirstPromotionWithBonusCards && TryAddFastTrackForSeveral(earned)) cards++;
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

    /// <summary>The first one takes three moves with ammunition, a further one six.</summary>
    private static bool IsReloadOfUse =>
        MoveManager.HasInstance && MoveManager.Instance.HasMovesNeedingAmmo(MoveManager.Instance.AlreadyHasReload() ? 6 : 3);

    private static bool IsAnyHeroHurt =>
        PlayerManager.GetAllPlayerHeros().Any(static hero => hero.Unit.Health.NormalizedHealth < HurtEnoughForHealthCard);

    private static void AddMissing<T>(List<T> pool, List<T> options)
    {
        foreach (var option in options) pool.AddIfNotContained(option);
    }

    /// <summary>As often as for one who plays alone, but beside the moves: each is to have the choice of three.</summary>
    private bool TryAddFastTrackForSeveral(int earned)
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

namespace CornerOffice.Abilities;

/// <summary>Fills the upgrade menu with cards, from the run's pools of moves, passives and abilities.</summary>
public sealed partial class UpgradeManager : SingletonBehaviour<UpgradeManager>
{
    private const int CardsPerMenu = 3;

    public GameObject upgradeScreen = null!;

    public Transform upgradeCardsParent = null!;

    /// <summary>The description for each player, by player index. The parent of each text is the player's panel.</summary>
    public Text[] cardDescription = [];

    public Image[] cardDescriptionBorder = [];

    [Template] public PassiveCard emptyPassiveCardPrefab = null!;

    /// <summary>The number of rerolls that are left in this run, for all players together.</summary>
    public int numberOfReRolls = 3;

    [NotAuthored] public List<UpgradeCard> currentUpgradeCards = [];
    [NotAuthored] public List<PassiveCard> currentPassiveUpgradeCards = [];

    /// <summary>The items that the heroes have taken in shops during this run.</summary>
    [NotAuthored] public List<ShopItems> currentShopItems = [];

    [Authored, Template] private UpgradeCard _upgradeCardPrefab = null!;
    [Authored, Template] private UpgradeCard _doubleXPCardPrefab = null!;
    [Authored, Template] private UpgradeCard _extraReRollCardPrefab = null!;
    [Authored, Template] private UpgradeCard _healthCardPrefab = null!;
    [Authored, Template] private ReRollCard _reRollPrefab = null!;

    /// <summary>
    /// The passive on the second card of the health menu (<see cref="UpgradeMenuContoller.OpenHealthMenu"/>), which an
    /// <see cref="UpgradeTrigger"/> opens.
    /// </summary>
    [Authored] private PassiveData _collectionRangePassive = null!;

    /// <summary>All cards that can be picked, from left to right.</summary>
    private readonly List<PromotionCard> _cards = [];

    public IReadOnlyList<PromotionCard> Cards => _cards;
    public ReRollCard? CurrentReRollCard { get => field.OrNull(); private set; }

    /// <summary>
    /// Whether several players can pick the same card. They can if the menu gives more picks than it has cards with a move, an ability or
    /// a passive, so that players who pick later have as much choice as the others. Bonus cards don't count.
    /// </summary>
    public bool OffersCopies => RunProgress.Current.PicksGiven > _cards.Count(static card => card.IsExclusive);

    /// <summary>
    /// The first card that isn't taken, or null if all are. Bonus cards are never taken, because every player can pick them.
    /// </summary>
    public PromotionCard? FirstFreeCard => _cards.Find(static card => !card.IsTaken);

    protected override void OnBegin()
    {
        upgradeScreen.SetActive(false);
        SetUpMoveOptions();
        SetUpActivePassiveOptions();
        SetupPassiveOptions();
        SwitchOffAllDescriptions();
    }

    public void AddHealthCard() => AddCard(_healthCardPrefab).Setup();
    public void AddDoubleXPCard() => AddCard(_doubleXPCardPrefab).Setup();
    public void AddExtraRerollCard() => AddCard(_extraReRollCardPrefab).Setup();
    public void AddCollectionCard() => AddPassiveCard(_collectionRangePassive);

    /// <summary>Adds the reroll card if any rerolls are left.</summary>
    public void AddRerollCard()
    {
        if (numberOfReRolls > 0) CurrentReRollCard = Instantiate(_reRollPrefab, upgradeCardsParent);
    }

    public void CreateUpgradeCardUI(CharacterMovementState? moveOption, ActivePassiveData? activePassiveOption)
    {
        var card = AddCard(_upgradeCardPrefab);
        card.moveSet = moveOption;
        card.activePassive = activePassiveOption;
        card.Setup();
        if (activePassiveOption is null || !LevelManager.HasFacilityRules) return;
        if (UpgradesAnOwnedAbility(activePassiveOption)) card.ShowCornerIconUpgradeMove();
        else card.ShowCornerIconNewMove();
    }

    /// <summary>Replaces the cards with new ones, for players who haven't picked yet.</summary>
    public void ReRoll()
    {
        numberOfReRolls--;
        ClearAllUpgradeCards();
        if (LevelManager.HasFacilityRules)
            ChooseActivePassivesAndOfferCards(CardsPerMenu, resetUpgradeOptions: true, allowReroll: true, reRolled: true);
        else Choose3MoveUpgradesAndOffer(reRolled: true);
    }

    /// <summary>Uses up the player's pick in this menu. A reroll doesn't restore it.</summary>
    public void SetPlayerChosenUpgradeThisRound(Player player) => RunProgress.Current.CountPick(player);

    /// <summary>Moves the cursors of all players who haven't picked yet to the first card.</summary>
    public void SetUpgradeCardUIToSelectable()
    {
        foreach (var player in PlayerManager.AllPlayers)
            if (RunProgress.Current.IsAwaiting(player)) player.UIController.SetFocus(_cards[0].Button);
    }

    /// <summary>
    /// Keeps a player's cursor valid. After picking, it stays on the picked card or is removed. Before that, it is always on something
    /// that can be clicked.
    /// </summary>
    public void KeepCursorInPlace(Player player)
    {
        var cursor = player.UIController;
        var card = cursor.CurrentSelection?.GetComponent<PromotionCard>();
        if (!RunProgress.Current.IsAwaiting(player))
        {
            if (card != null && card.WasPickedBy(player)) cursor.FreezeSelection();
            else cursor.DeleteCursor(this);
            return;
        }
        if (card is { CanBeTaken: true } || cursor.CurrentSelection?.GetComponent<ReRollCard>() != null) return;
        cursor.SetFocus((FirstFreeCard ?? _cards.FirstOrDefault())?.Button);
    }

    /// <summary>Sets the description in a player's panel. An empty description hides the panel.</summary>
    public void SetCardDesciption(string description, int playerInt)
    {
        if (playerInt >= cardDescription.Length) return;
        cardDescription[playerInt].Value = description.ToUpperInvariant();
        PanelOf(playerInt).SetActive(description.Length > 0);
        if (PlayerManager.GetPlayer(playerInt) is { } player) cardDescriptionBorder[playerInt].Color = player.Details.Colors.playerUIColor;
    }

    public void SwitchOffCardDescription(int playerInt) => SetCardDesciption("", playerInt);

    /// <summary>Removes the cards of moves, abilities and bonuses.</summary>
    public void ResetCurrentUpgradeOptions() => Discard(currentUpgradeCards);

    public void ClearAllUpgradeCards()
    {
        Discard(currentUpgradeCards);
        Discard(currentPassiveUpgradeCards);
        if (CurrentReRollCard is { } reroll) Discard(reroll.GameObject);
        if (_noReRollNote != null) Discard(_noReRollNote);
        (CurrentReRollCard, _noReRollNote) = (null, null);
        SwitchOffAllDescriptions();
    }

    private GameObject PanelOf(int playerIndex) => cardDescription[playerIndex].Transform.Parent!.GameObject;

    private void SwitchOffAllDescriptions()
    {
        for (var i = 0; i < cardDescription.Length; i++) SwitchOffCardDescription(i);
    }

    private T AddCard<T>(T template) where T : PromotionCard
    {
        var card = Instantiate(template, upgradeCardsParent);
        _cards.Add(card);
        return card;
    }

    private void AddPassiveCard(PassiveData passive) => AddCard(emptyPassiveCardPrefab).Setup(passive);

    private void Discard<T>(List<T> cards) where T : PromotionCard
    {
        foreach (var card in cards)
        {
            _cards.Remove(card);
            Discard(card.GameObject);
        }
        cards.Clear();
    }

    /// <summary>Destroys a card. It is disabled at once, so that the next card can take its place in the row.</summary>
    private static void Discard(GameObject card)
    {
        card.SetActive(false);
        Destroy(card);
    }
}

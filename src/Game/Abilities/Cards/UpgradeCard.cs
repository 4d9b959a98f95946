namespace CornerOffice.Abilities;

/// <summary>A card that gives a move, an ability or a bonus. Any number of players may pick the same bonus.</summary>
public sealed partial class UpgradeCard : PromotionCard
{
    public enum UpgradeCardTypes
    {
        Move,
        FullHealth,
        ExtraXP,
        ExtraRerolls,
        SomeHealth,
        Wave,
    }

    private const int RerollsPerCard = 3;
    private const float DoubleExperienceSeconds = 121;
    private const float BandageShare = 0.5f;

    /// <summary>The kind of bonus. Ignored if the card gives a move or an ability.</summary>
    public UpgradeCardTypes upgradeCardTypes;

    /// <summary>The icon of a card that brings a bonus, such as health, instead of a move.</summary>
    public Sprite? passiveIcon;

    public Image iconPlaceHolder = null!;
    public GameObject cornerIconNew = null!;
    public GameObject cornerIconUpgrade = null!;
    public Button upgradeButton = null!;

    [Authored, Template] private MoveUIPlacement? _moveUIPlacementScript;

    /// <summary>The label that says what kind of thing the card gives.</summary>
    [Authored] private Text? _kind;

    /// <summary>
    /// The text that replaces the card's label if all players already have its move or ability. If only some have it, the text is shown
    /// in their panels instead.
    /// </summary>
    [Authored] private LocalisedString _oneMore = new();

    [NotAuthored] public CharacterMovementState? moveSet;
    [NotAuthored] public ActivePassiveData? activePassive;

    public override Button Button => upgradeButton;

    public override bool IsExclusive => moveSet is not null || activePassive is not null;

    private string? BonusKey => upgradeCardTypes switch
    {
        UpgradeCardTypes.FullHealth => "UI_Label_Promotion_FullHealth",
        UpgradeCardTypes.ExtraXP => "UI_Label_Promotion_FastTrack",
        UpgradeCardTypes.ExtraRerolls => "UI_Label_Promotion_ExtraRerolls",
        UpgradeCardTypes.SomeHealth => "UI_Label_Promotion_Bandage",
        _ => null,
    };

    public void Setup()
    {
        cornerIconNew.SetActive(false);
        cornerIconUpgrade.SetActive(false);
        if (waveData is not null)
        {
            ShowWave(waveData);
            return;
        }
        UpgradeManager.Instance.currentUpgradeCards.Add(this);
        if (_kind != null && PlayerManager.AllPlayers.TrueForAll(HasAlready)) _kind.Value = _oneMore.Localise();
        if (moveSet is not null) Show(moveSet.icon, moveSet.LocalisedName, moveSet.LocalisedDescription);
        else if (activePassive is not null) Show(activePassive.icon, activePassive.DisplayName, activePassive.Description);
        else if (BonusKey is { } key)
            Show(passiveIcon, LocalisationManager.LocaliseKey(key), LocalisationManager.LocaliseKey($"{key}_Desc"));
    }

    public void ShowCornerIconNewMove() => cornerIconNew.SetActive(true);
    public void ShowCornerIconUpgradeMove() => cornerIconUpgrade.SetActive(true);

    /// <summary>
    /// Called when the card is selected. Shows its description if there is only one player. With several players, their cursors call
    /// <c>OnSelect</c> instead.
    /// </summary>
    public void IsSelected()
    {
        if (PlayerManager.PlayerCount == 1 && waveData is null) OnSelect(PlayerManager.Main!);
    }

    protected override string DescribeTo(Player player)
    {
        // A player who already has the move or ability knows its numbers. The panel shows the text for one more copy instead of the
        // numbers.
        var isOneMoreForSome = HasAlready(player) && !PlayerManager.AllPlayers.TrueForAll(HasAlready);
        if (isOneMoreForSome) return MoveFacts.WithFacts(CardDescription, _oneMore.Localise());
        return moveSet is null ? base.DescribeTo(player) : moveSet.DescribeWithFacts(player);
    }

    protected override void GiveTo(Player player)
    {
        if (moveSet is not null) GiveMove(player, moveSet);
        else if (activePassive is null) GiveBonus(player);
        else if (!activePassive.isDummyMove) ActivePassiveManager.AddActivePassiveToMoveList(activePassive, player);
        if (IsExclusive) PassiveManager.Current.CalculateHeroMaxHealth(showDamageNumbers: true);
        UISoundHolder.Current.PlayUISelectionSound();
    }

    protected override void AskForPlace(Player player)
    {
        if (FindRowToPlaceIn(player) is not { } row) return;
        var marker = Instantiate(_moveUIPlacementScript!, row.UIListParent.Transform);
        marker.SetUpUI(row.AssociatedMoveList!.MovesCount, moveSet!, player, isOnePlayer: false);
    }

    private bool HasAlready(Player player)
    {
        if (activePassive is not null) return ActivePassiveManager.MoveListContains(activePassive, player);
        return moveSet is not null && player.Abilities.PrimaryMoveList?.Moves.Any(slot => slot.CharacterMovementState == moveSet) == true;
    }

    /// <summary>
    /// Returns the row of moves in which the player chooses a place for the card's move, or null if the player needn't choose.
    /// </summary>
    private MoveListUIHolder? FindRowToPlaceIn(Player player) =>
        MoveSettings.CanPlaceMoves && moveSet is { isDummyUpgrade: false } && player.Abilities.PrimaryMoveList is { } moves
            ? MoveUIManager.Instance.GetMoveListHolder(player, moves)
            : null;

    /// <summary>
    /// Adds a move at the end of the player's list. Does nothing if the player chooses the move's place. The move that would be played
    /// next stays the next one.
    /// </summary>
    private void GiveMove(Player player, CharacterMovementState move)
    {
        if (move.isDummyUpgrade || FindRowToPlaceIn(player) != null) return;
        var current = player.Abilities.CurrentPrimaryMove;
        player.Abilities.PrimaryMoveList?.AddMove(move);
        if (current is not null) player.Abilities.SetPrimaryIndexTo(current);
        PassiveManager.Current.CalculateMaxAmmo(player.VontelHero);
    }

    private void GiveBonus(Player player)
    {
        var health = player.HasLivingHero ? player.VontelHero!.Unit.Health : null;
        switch (upgradeCardTypes)
        {
            case UpgradeCardTypes.ExtraRerolls:
                UpgradeManager.Instance.numberOfReRolls += RerollsPerCard;
                break;
            case UpgradeCardTypes.ExtraXP:
                ExperienceUI.Instance.DoubleXPUntil(Time.Now + DoubleExperienceSeconds);
                break;
            case UpgradeCardTypes.FullHealth:
                health?.Reset();
                break;
            case UpgradeCardTypes.SomeHealth:
                health?.ReceiveHealing(health.MaxHealth * BandageShare, showDamageNumber: true);
                break;
        }
    }

    private void Show(Sprite? icon, string title, string description)
    {
        if (icon is not null) iconPlaceHolder.Sprite = icon;
        cardName.Value = title.ToUpperInvariant();
        CardDescription = description;
    }
}

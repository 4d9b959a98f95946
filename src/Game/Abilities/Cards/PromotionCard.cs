namespace CornerOffice.Abilities;

/// <summary>A card of the upgrade menu, on which a player spends the one pick that the menu gives.</summary>
public abstract class PromotionCard : Behaviour, IMultiplePlayerCursorHandler
{
    /// <summary>Presses that were still meant for the fight pick nothing.</summary>
    private const float SecondsUntilInteractive = 0.5f;

    /// <summary>Takes the colour of the player who picks the card.</summary>
    public Image backgroundImage = null!;

    public Text cardName = null!;

    [Authored] private ApprovalStamp _stamp = null!;

    /// <summary>The players who picked it, also when it can be had once more.</summary>
    [Authored] private Text? _signed;

    private readonly List<Player> _pickedBy = [];
    private float _secondsShown;

    public string CardDescription { get; protected set; } = "";
    public bool IsTaken { get; private set; }

    public bool CanBeTaken => !IsTaken || UpgradeManager.Instance.OffersCopies;

    public abstract Button Button { get; }

    /// <summary>Whether the first to pick it takes it from the others.</summary>
    public virtual bool IsExclusive => true;

    protected override void OnFrame() => _secondsShown += Time.RealDelta;

    public bool WasPickedBy(Player player) => _pickedBy.Contains(player);

    public virtual void OnSelect(Player player) =>
        UpgradeManager.Instance.SetCardDesciption(DescribeTo(player), player.Details.PlayerIndex);
    public void OnDeselect(Player player) { }
    public void OnClick(Player player) => CardClicked(player, forceInteract: false);
    public RectTransform? RectToFill() => null;

    /// <summary>A forced click need not wait for the card's first half second to pass.</summary>
    public virtual void CardClicked(Player player, bool forceInteract)
    {
        if (!forceInteract && _secondsShown < SecondsUntilInteractive) return;
        if (!CanBeTaken || !RunProgress.Current.IsAwaiting(player)) return;

        UpgradeManager.Instance.SetPlayerChosenUpgradeThisRound(player);
        _pickedBy.Add(player);
        Sign();
        IsTaken = IsExclusive;
        foreach (var card in UpgradeManager.Instance.Cards) card.ShowWhetherFree();
        GiveTo(player);
        MoveUIManager.Instance.ResetSinglePlayersMoveListUI(player, startWithMoveUIPaused: false);
        AskForPlace(player);
        AdjustPlayerCursorsAfterSelection(player);
    }

    /// <summary>
    /// The player's cursor stays on the card, and all others leave it. Where they can have the same, they stay, and their next press
    /// counts at once.
    /// </summary>
    public void AdjustPlayerCursorsAfterSelection(Player player)
    {
        backgroundImage.Color = player.Details.Colors.playerUIColor;
        foreach (var other in PlayerManager.AllPlayers)
        {
            var cursor = other.UIController;
            if (cursor.CurrentSelection != Button) continue;
            if (WasPickedBy(other)) cursor.FreezeSelection();
            else if (!CanBeTaken) cursor.GiveWayTo(UpgradeManager.Instance.FirstFreeCard?.Button);
        }
    }

    private void Sign()
    {
        if (_signed == null || PlayerManager.PlayerCount == 1) return;
        _signed.Value = string.Join(' ', _pickedBy.Select(static player => player.Details.Sign));
    }

    private void ShowWhetherFree()
    {
        Button.Interactable = CanBeTaken;
        var isFree = CanBeTaken && RunProgress.Current.HasPickLeft;
        _stamp.Show(_pickedBy.Count > 0 && (IsTaken || !isFree), offersCopy: IsTaken && isFree);
    }

    protected virtual string DescribeTo(Player player) => CardDescription;

    /// <summary>The player's hero may be dead, or gone.</summary>
    protected abstract void GiveTo(Player player);

    /// <summary>For a gift whose place in the move bar the player chooses.</summary>
    protected virtual void AskForPlace(Player player) { }
}

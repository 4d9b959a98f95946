namespace CornerOffice.Abilities;

/// <summary>A card of the upgrade menu. Each player can pick one card of a menu.</summary>
public abstract class PromotionCard : Behaviour, IMultiplePlayerCursorHandler
{
    /// <summary>The card's background, which takes the colour of the player who picks the card.</summary>
    public Image backgroundImage = null!;

    public Text cardName = null!;

    [Authored] private ApprovalStamp _stamp = null!;

    /// <summary>Shows which players have picked the card, unless only one plays.</summary>
    [Authored] private Text? _signed;

    private readonly List<Player> _pickedBy = [];
    private float _secondsShown;

    public string CardDescription { get; protected set; } = "";
    public bool IsTaken { get; private set; }

    public bool CanBeTaken => !IsTaken || UpgradeManager.Instance.OffersCopies;

    public abstract Button Button { get; }

    /// <summary>Whether the card can only be picked once, unless copies are offered.</summary>
    public virtual bool IsExclusive => true;

    protected override void OnFrame() => _secondsShown += Time.RealDelta;

    public bool WasPickedBy(Player player) => _pickedBy.Contains(player);

    public virtual void OnSelect(Player player) =>
        UpgradeManager.Instance.SetCardDesciption(DescribeTo(player), player.Details.PlayerIndex);
    public void OnDeselect(Player player) { }
    public void OnClick(Player player) => CardClicked(player, forceInteract: false);
    public RectTransform? RectToFill() => null;

    /// <summary>Picks the card for a player. A forced click also works in the card's first half second.</summary>
    public virtual void CardClicked(Player player, bool forceInteract)
    {
        if (!forceInteract && _secondsShown < PressGuard.SecondsToSee) return;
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
    /// Gives the card the player's colour, and freezes the cursors of all players who have picked the card. Other cursors on it move to a
    /// free card, unless this card can be picked again.
    /// </summary>
    public void AdjustPlayerCursorsAfterSelection(Player player)
    {
        backgroundImage.Color = player.Details.Colors.playerUIColor;
        foreach (var other in PlayerManager.AllPlayers)
        {
            var cursor = other.UIController;
            if (cursor.CurrentSelection != Button) continue;
            if (WasPickedBy(other)) cursor.FreezeSelection();
            else if (!CanBeTaken) cursor.SetFocus(UpgradeManager.Instance.FirstFreeCard?.Button);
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

    /// <summary>Gives the player what is on the card. The player's hero may be dead or destroyed.</summary>
    protected abstract void GiveTo(Player player);

    /// <summary>Lets the player choose a place in the move bar, if the card gives something that needs one.</summary>
    protected virtual void AskForPlace(Player player) { }
}

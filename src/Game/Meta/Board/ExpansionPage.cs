namespace CornerOffice.Meta;

/// <summary>
/// The description of the expansion card under a player's cursor. Each player has a page, so that a player can read while the others
/// move.
/// </summary>
public sealed class ExpansionPage : Behaviour
{
    [Authored] private Text _expansionLabel = null!;
    [Authored] private Text _expansionDescription = null!;
    [Authored] private Text _expansionCashBonusText = null!;
    [Authored] private Text _buyHint = null!;
    [Authored] private LocalisedString _buy = new();

    /// <summary>The band in the colour of the page's player. The page of a lone player has none.</summary>
    [Authored] private Image? _band;

    private Player? _reader;

    /// <summary>The card that the page describes. The player's cursor may have left it for a button beside the board.</summary>
    public ExpansionUnlockButton? Card { get => field.OrNull(); private set; }

    protected override void OnLateFrame()
    {
        // The card isn't interactable while the game buys one because of the story.
        var canBuy = Card is { IsAffordable: true, buttonSelectable.IsInteractable: true };
        var isOnCard = _reader != null && _reader.UIController.CurrentSelection == Card?.buttonSelectable;
        _buyHint.GameObject.SetActive(canBuy && isOnCard);
    }

    public void BelongTo(Player reader)
    {
        _reader = reader;
        GameObject.SetActive(true);
        _buyHint.Player = reader.Input.ControlSet;
        if (_band != null) _band.Color = reader.Details.Colors.playerUIColor;
    }

    public void TellOf(ExpansionUnlockButton card)
    {
        Card = card;
        _buyHint.Value = _buy.Localise();
    }

    public void Write(string expansionName, string expansionDescription, int cashBonus)
    {
        _expansionLabel.Value = expansionName;
        _expansionDescription.Value = expansionDescription;
        _expansionCashBonusText.Enabled = cashBonus > 0;
        _expansionCashBonusText.Value =
            cashBonus > 0 ? $"+ ${cashBonus}k <size=70%>{LocalisationManager.LocaliseKey("UI_Label_ExpansionUnlock_PerFloor")}</size>" : "";
    }
}

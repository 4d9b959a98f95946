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

    /// <summary>The card that the page describes.</summary>
    public ExpansionUnlockButton? Card { get => field.OrNull(); private set; }

    protected override void OnLateFrame()
    {
        // While the game buys a card because of the story, the player's key does nothing.
        _buyHint.GameObject.SetActive(Card is { IsAffordable: true, buttonSelectable.IsInteractable: true });
    }

    public void BelongTo(Player reader)
    {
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

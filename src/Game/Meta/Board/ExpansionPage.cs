namespace CornerOffice.Meta;

/// <summary>What the board tells a player of the card under their cursor. Each of several has a page, and reads on while others move.</summary>
public sealed class ExpansionPage : Behaviour
{
    [Authored] private Text _expansionLabel = null!;
    [Authored] private Text _expansionDescription = null!;
    [Authored] private Text _expansionCashBonusText = null!;
    [Authored] private Text _buyHint = null!;
    [Authored] private LocalisedString _buy = new();

    /// <summary>In the place of that, when the next press spends what belongs to several, or comes from who may not have read it.</summary>
    [Authored] private LocalisedString _areYouSure = new();

    /// <summary>Shows whose page it is, where there are several.</summary>
    [Authored] private Image? _band;

    /// <summary>The card that it tells of.</summary>
    public ExpansionUnlockButton? Card { get => field.OrNull(); private set; }

    /// <summary>A player who has not moved the cursor yet may only have pressed on, as through the pages before.</summary>
    public bool HasLookedAround { get; private set; }

    public void BelongTo(Player reader)
    {
        GameObject.SetActive(true);
        _buyHint.Player = reader.Input.ControlSet;
        if (_band != null) _band.Color = reader.Details.Colors.playerUIColor;
    }

    public void TellOf(ExpansionUnlockButton card)
    {
        HasLookedAround |= Card != null && Card != card;
        Card = card;
        _buyHint.GameObject.SetActive(card.IsAffordable);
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

    public void AskAgain()
    {
        _buyHint.Value = _areYouSure.Localise();
        _buyHint.RequireComponent<ScaleSpringBounce>().Bounce(xM: 1.1f, xSpeed: 2, yM: 1.3f, ySpeed: 6);
    }
}

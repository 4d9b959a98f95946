/*
 * Shows one passive on an upgrade card and gives it to a player once the base class accepts the
 * click. Setup must run first, because GiveTo reads the passive that it stores.
 */
namespace CornerOffice.Abilities;

public sealed class PassiveCard : PromotionCard
{
    public Button passiveButton = null!;
    public Image icon = null!;

    [NotAuthored] public PassiveData passiveCardstats = null!;

    [Authored] private EffectSoundBank? _clickSound;

    public override Button Button => passiveButton;

    public void Setup(PassiveData passive)
    {
        passiveCardstats = passive;
        icon.Sprite = passive.passiveIcon;
        cardName.Value = passive.nameKey.Localise().ToUpperInvariant();
        CardDescription = passive.Description;
        UpgradeManager.Instance.currentPassiveUpgradeCards.Add(this);
        // Such a passive leaves the options as soon as its card is set up, even if nobody picks
        // it.
        if (passive.onlyOfferOnce) UpgradeManager.Instance.RemovePassiveFromOptions(passive);
    }

    protected override void GiveTo(Player player)
    {
        player.Abilities.AddPassive(passiveCardstats, player);
        // Runs only after a pick, so ignoring the card doesn't remove a passive here.
        if (!passiveCardstats.canRepeat) UpgradeManager.Instance.RemovePassiveFromOptions(passiveCardstats);
        MoveUIManager.Instance.AddPassiveUI(passiveCardstats);
        UpgradeManager.Instance.SwitchOffCardDescription(player.Details.PlayerIndex);
        _clickSound.Play();
    }
}

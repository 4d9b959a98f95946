namespace CornerOffice.Abilities;

/// <summary>The countdown of a promotion. A player who takes too long gets a card, and a place for the new move.</summary>
public sealed class PromotionRollCall : RollCall
{
    protected override int Choices => RunProgress.Current.PicksMade;
    protected override bool IsWaitedFor(Player player) => RunProgress.Current.IsAwaiting(player) || MoveUIPlacement.FindOf(player) != null;

    /// <summary>Takes the card on which the player's cursor is, or else the first that is free.</summary>
    protected override void ChooseFor(Player player)
    {
        if (MoveUIPlacement.FindOf(player) is { } marker)
        {
            marker.PlaceMove();
            return;
        }
        var chosen = player.UIController.CurrentSelection;
        if (!MutateManager.Instance.isMutation && chosen?.GetComponent<PromotionCard>() == null)
            chosen = UpgradeManager.Instance.FirstFreeCard?.Button;
        if (chosen != null) player.UIController.ClickAt(chosen);
    }
}

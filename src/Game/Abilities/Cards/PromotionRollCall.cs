namespace CornerOffice.Abilities;

/// <summary>The countdown of a promotion. For a player who takes too long, it picks a card, and a place for the new move.</summary>
public sealed class PromotionRollCall : RollCall
{
    protected override int Choices => RunProgress.Current.PicksMade;
    protected override bool IsWaitedFor(Player player) => RunProgress.Current.IsAwaiting(player) || MoveUIPlacement.FindOf(player) != null;

    /// <summary>
    /// Places the player's new move if that is due. Otherwise picks the card under the player's cursor, or else the first free card.
    /// </summary>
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

namespace CornerOffice.Abilities;

/// <summary>
/// The countdown of a promotion. For a player who takes too long, it picks a card, a place for the new move, or a move to mutate. If there
/// is nothing to pick, the player gets nothing.
/// </summary>
public sealed class PromotionRollCall : RollCall
{
    protected override bool HasToChoose(Player player) => RunProgress.Current.IsAwaiting(player) || MoveUIPlacement.FindOf(player) != null;

    /// <summary>Picks what is under the player's cursor. If that can't be picked, picks the first thing that can.</summary>
    protected override void ChooseFor(Player player)
    {
        if (MoveUIPlacement.FindOf(player) is { } marker) marker.PlaceMove();
        else if (FindOption(player) is { } option) player.UIController.ClickAt(option);
        else RunProgress.Current.GiveUpPick(player);
    }

    private static Selectable? FindOption(Player player)
    {
        var selected = player.UIController.CurrentSelection;
        if (MutateManager.Instance.isMutation)
        {
            if (selected?.GetComponent<MoveUI>() is { CanMutate: true }) return selected;
            return MoveUIManager.Instance.SetPlayerCursorFocusToFirstOption(player) is { CanMutate: true } move ? move.Selectable : null;
        }
        if (selected?.GetComponent<PromotionCard>() is { CanBeTaken: true }) return selected;
        var upgrades = UpgradeManager.Instance;
        return (upgrades.FirstFreeCard ?? upgrades.Cards.FirstOrDefault(static card => card.CanBeTaken))?.Button;
    }
}

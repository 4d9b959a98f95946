namespace CornerOffice.Abilities;

/// <summary>While a promotion's cards lie there. The menu picks for a player who does not answer.</summary>
public sealed class PromotionRollCall : RollCall
{
    protected override bool IsWaitedFor(Player player) => RunProgress.Current.IsAwaiting(player) || MoveUIPlacement.IsPlacing(player);
    protected override float SecondsUntilChosenFor(Player player) => RunProgress.Current.SecondsUntilPickedFor(player);
}

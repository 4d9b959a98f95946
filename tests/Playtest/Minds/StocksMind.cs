namespace CornerOffice.Playtest;

/// <summary>
/// Names the company, watches the market move, and leaves. The player with the keyboard types the name. If all have pads, the leading
/// player takes a suggested name. If the player at the keyboard does nothing, the leading player reaches over and types.
/// </summary>
internal sealed class StocksMind(Seat seat) : MenuMind(seat, readingSeconds: 2)
{
    private const float SecondsUntilReachingOver = 12;

    private readonly float _reachesOverAt = Time.RealNow + SecondsUntilReachingOver;

    protected override EControl? Choose(Sight sight)
    {
        if (!StockExchangeRankingScreen.HasInstance) return null;
        var exchange = StockExchangeRankingScreen.Instance;
        if (!exchange.creationScreenGroup.Interactable) return Seat.Leads && CursorIn(sight) != null ? EControl.Pause : null;
        if (NameEntry.IsLeftToPads && !Seat.Leads) return null;
        if (NameEntry.IsLeftToPads) return exchange.nameInput.Value == "" ? EControl.Secondary : EControl.Submit;
        if (Seat.Controller.Pad is not null && !(Seat.Leads && Time.RealNow > _reachesOverAt)) return null;

        Seat.Controller.Enter("Tester");
        AwaitEffect();
        return null;
    }
}

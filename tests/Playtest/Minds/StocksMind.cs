namespace CornerOffice.Playtest;

/// <summary>Names its company, watches the market move, and leaves.</summary>
internal sealed class StocksMind(Seat seat) : MenuMind(seat, readingSeconds: 2)
{
    protected override EControl? Choose(Sight sight)
    {
        if (!Seat.Leads || !StockExchangeRankingScreen.HasInstance) return null;
        var exchange = StockExchangeRankingScreen.Instance;
        if (!exchange.creationScreenGroup.Interactable) return CursorIn(sight) == null ? null : EControl.Pause;
        if (Seat.Controller.Pad is not null) return exchange.nameInput.Value == "" ? EControl.Secondary : EControl.Submit;

        Seat.Controller.Enter("Tester");
        AwaitEffect();
        return null;
    }
}

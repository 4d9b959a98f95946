namespace CornerOffice.Playtest;

/// <summary>
/// Names the company, watches the market move, and leaves. The player with the keyboard types the name. If all have pads, the leading
/// player takes a suggested name.
/// </summary>
internal sealed class StocksMind(Seat seat) : MenuMind(seat, readingSeconds: 2)
{
    protected override EControl? Choose(Sight sight)
    {
        if (!StockExchangeRankingScreen.HasInstance) return null;
        var exchange = StockExchangeRankingScreen.Instance;
        if (!exchange.creationScreenGroup.Interactable) return Seat.Leads && CursorIn(sight) != null ? EControl.Pause : null;
        if (SkippedLetters.IsLeftToPads && !Seat.Leads) return null;
        if (SkippedLetters.IsLeftToPads) return exchange.nameInput.Value == "" ? EControl.Secondary : EControl.Submit;
        if (Seat.Controller.Pad is not null) return null;

        Seat.Controller.Enter("Tester");
        AwaitEffect();
        return null;
    }
}

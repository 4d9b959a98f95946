namespace CornerOffice.Playtest;

/// <summary>Watches the performance review until its end, and goes on to the board of expansions.</summary>
internal sealed class ReviewMind(Seat seat) : MenuMind(seat, readingSeconds: 7)
{
    protected override EControl? Choose(Sight sight) => Seat.Leads && TPRStatsScreen.HasInstance
        ? Click(sight, TPRStatsScreen.Instance.continueButton.GetComponentInChildren<Selectable>())
        : null;
}

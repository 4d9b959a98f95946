namespace CornerOffice.Playtest;

/// <summary>Turns the pages that show newly unlocked careers. Only the leading player does this.</summary>
internal sealed class UnlockMind(Seat seat) : MenuMind(seat, readingSeconds: 2)
{
    protected override EControl? Choose(Sight sight) => Seat.Leads ? EControl.Submit : null;
}

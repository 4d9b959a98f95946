namespace CornerOffice.Playtest;

internal sealed class UnlockMind(Seat seat) : MenuMind(seat, readingSeconds: 2)
{
    protected override EControl? Choose(Sight sight) => Seat.Leads ? EControl.Submit : null;
}

namespace CornerOffice.Playtest;

/// <summary>Backs out of a screen where there is nothing to win: the timetable, the drawing board, the laboratory's findings.</summary>
internal sealed class BackToTownMind(Seat seat) : MenuMind(seat, readingSeconds: 1)
{
    protected override EControl? Choose(Sight sight)
    {
        if (!Seat.Leads) return null;
        return Seat.Controller.Pad is null ? EControl.Pause : EControl.Secondary;
    }
}

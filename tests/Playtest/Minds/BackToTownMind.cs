namespace CornerOffice.Playtest;

/// <summary>Has strayed into the timetable or onto the drawing board, where there is nothing to win, and backs out.</summary>
internal sealed class BackToTownMind(Seat seat) : MenuMind(seat, readingSeconds: 1)
{
    protected override EControl? Choose(Sight sight)
    {
        if (!Seat.Leads) return null;
        return Seat.Controller.Pad is null ? EControl.Pause : EControl.Secondary;
    }
}

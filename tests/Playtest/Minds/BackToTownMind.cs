namespace CornerOffice.Playtest;

/// <summary>Has strayed into the timetable or onto the drawing board, where there is nothing to win, and backs out.</summary>
internal sealed class BackToTownMind(Seat seat) : MenuMind(seat, readingSeconds: 1)
{
    public static EControl? WayBack(Seat seat)
    {
        if (!seat.Leads) return null;
        return seat.Controller.Pad is null ? EControl.Pause : EControl.Secondary;
    }

    protected override EControl? Choose(Sight sight) => WayBack(Seat);
}

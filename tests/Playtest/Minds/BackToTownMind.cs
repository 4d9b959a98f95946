namespace CornerOffice.Playtest;

/// <summary>Leaves a screen where there is nothing to win: the timetable, the drawing board, the laboratory's findings.</summary>
internal sealed class BackToTownMind(Seat seat) : MenuMind(seat, readingSeconds: 1)
{
    /// <summary>Returns the control that goes back to town; null if another player has to press it.</summary>
    public static EControl? WayBack(Seat seat)
    {
        if (!seat.Leads) return null;
        return seat.Controller.Pad is null ? EControl.Pause : EControl.Secondary;
    }

    protected override EControl? Choose(Sight sight) => WayBack(Seat);
}

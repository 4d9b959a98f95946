namespace CornerOffice.Playtest;

/// <summary>
/// Goes back to town from screens on which a tester has nothing to do: the timetable at the bus stop, the drawing board, and the screen
/// that follows the laboratory.
/// </summary>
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

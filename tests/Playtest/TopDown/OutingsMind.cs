namespace CornerOffice.Playtest;

/// <summary>Takes the bus to the yard or the gym.</summary>
internal sealed class OutingsMind(Seat seat) : MenuMind(seat, readingSeconds: 1)
{
    /// <summary>The line of the timetable; null for a mode that the bus does not serve.</summary>
    public static string? LineOf(Options options) => options.Mode switch
    {
        "yard" => "Yard",
        "gym" => "Gym",
        _ => null,
    };

    protected override EControl? Choose(Sight sight) => Seat.Leads ? Click(sight, Find(sight, LineOf(Seat.Options)!)) : null;
}

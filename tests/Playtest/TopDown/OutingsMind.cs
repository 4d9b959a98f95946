namespace CornerOffice.Playtest;

/// <summary>Takes a line of the bus.</summary>
internal sealed class OutingsMind(Seat seat, string line) : MenuMind(seat, readingSeconds: 1)
{
    /// <summary>The line of the timetable; null for a mode that the bus does not serve.</summary>
    public static string? LineOf(Options options) => options.Mode switch
    {
        "yard" => "Yard",
        "gym" => "Gym",
        _ => null,
    };

    protected override EControl? Choose(Sight sight) => Seat.Leads ? Click(sight, Find(sight, line)) : null;
}

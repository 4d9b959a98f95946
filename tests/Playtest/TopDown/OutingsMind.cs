namespace CornerOffice.Playtest;

/// <summary>Chooses one line of the bus timetable, such as the gym, in the scene <c>outings</c>.</summary>
internal sealed class OutingsMind(Seat seat, string line) : MenuMind(seat, readingSeconds: 1)
{
    /// <summary>Returns the line of the timetable for a mode; null if the bus does not go there.</summary>
    public static string? LineOf(Options options) => options.Mode switch
    {
        "yard" => "Yard",
        "gym" => "Gym",
        _ => null,
    };

    protected override EControl? Choose(Sight sight) => Seat.Leads ? Click(sight, Find(sight, line)) : null;
}

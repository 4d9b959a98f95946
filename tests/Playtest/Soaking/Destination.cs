namespace CornerOffice.Playtest;

/// <summary>
/// A place to which the monkeys go from town, and the seconds for which they stay. Monkeys are testers who press buttons at random.
/// </summary>
/// <param name="Mode">
/// The <c>./playtest</c> mode whose options and save the visit uses. Places without a mode of their own borrow one.
/// </param>
/// <param name="Line">The line on the bus's timetable; null if the place is not reached by bus.</param>
internal sealed record Destination(string Name, string Mode, float Seconds, string? Line = null)
{
    public const string Intro = "intro", Garage = "garage", Credits = "credits", Title = "title";

    /// <summary>
    /// Seconds for places where nothing counts as progress. The stay and the way out must end before the watchdog reports a failure.
    /// </summary>
    private const float IdleSeconds = 50;

    /// <summary>All places of a soak. They are visited again and again, each time in another order.</summary>
    public static Destination[] Round { get; } =
    [
        .. Enumerable.Repeat(new Destination("tower", "tower", 170), 4),
        new(Intro, "tower", 150),
        new("facility", "facility", 130),
        new("yard", "yard", 60, "Yard"),
        new("gym", "gym", 40, "Gym"),
        new("builder", "gym", IdleSeconds, "Builder"),
        new("plots", "gym", 20, "Plots"),
        new(Garage, "startup", IdleSeconds),
        new("startup", "startup", 90),
        new(SideModes.Arena, SideModes.Arena, 50),
        new(WarehouseMind.Mode, WarehouseMind.Mode, 100),
        new(SideModes.Lab, SideModes.Lab, 80),
        new(SideModes.Takeover, SideModes.Takeover, 70),
        new(Title, "tower", 25),
        new(Credits, "tower", IdleSeconds),
    ];
}

namespace CornerOffice.Playtest;

/// <summary>Where the monkeys go from town, and for how long.</summary>
/// <param name="Mode">As the testers' options name it.</param>
/// <param name="Line">Of the bus's timetable.</param>
internal sealed record Destination(string Name, string Mode, float Seconds, string? Line = null)
{
    public const string Intro = "intro", Garage = "garage", Credits = "credits", Title = "title";

    /// <summary>Where nothing counts as progress, a stay and the way out must fit into the watchdog's patience.</summary>
    private const float IdleSeconds = 50;

    /// <summary>Is gone through again and again, each time in another order.</summary>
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

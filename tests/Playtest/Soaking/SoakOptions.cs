namespace CornerOffice.Playtest;

/// <summary>The options of a soak on the command line.</summary>
internal sealed record SoakOptions
{
    public const string Command = "soak";

    public static string Usage => $"""
        ./playtest soak [OPTION ..]     players who press buttons at random visit every mode, again and again, in one process
          --minutes N   of the game's time; 120 unless given
          --seed N      the same seed plays the same way again; even seeds play in Chinese
          --players N   4 unless given
          --only PLACE  {string.Join(", ", Destination.Round.Select(static place => place.Name).Distinct())}
        """;

    public int Minutes { get; private init; } = 120;
    public int Seed { get; private init; } = 1;
    public int Players { get; private init; } = Seat.MaxPlayers;
    public Destination[] Round { get; private init; } = Destination.Round;

    /// <summary>
    /// Returns the options of a command line; null if something in it is unknown, or if a single player would visit only the arena.
    /// </summary>
    public static SoakOptions? Parse(string[] arguments)
    {
        SoakOptions? options = new();
        foreach (var pair in arguments.Chunk(2))
            options = pair is [var option, var value] ? options?.With(option, value) : null;
        return options is { Players: 1, Round: [{ Name: SideModes.Arena }] } ? null : options;
    }

    public string FileOf(string ending) => Path.Combine("artifacts", "playtest", $"soak-seed-{Seed}{ending}");

    private SoakOptions? With(string option, string value)
    {
        if (option == "--only")
            return Array.Find(Destination.Round, place => place.Name == value) is { } only ? this with { Round = [only] } : null;
        if (!int.TryParse(value, out var number) || number <= 0) return null;
        return option switch
        {
            "--minutes" => this with { Minutes = number },
            "--seed" => this with { Seed = number },
            "--players" when number <= Seat.MaxPlayers => this with { Players = number },
            _ => null,
        };
    }
}

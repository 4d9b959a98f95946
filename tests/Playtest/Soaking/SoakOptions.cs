namespace CornerOffice.Playtest;

/// <summary>The options of a soak on the command line.</summary>
internal sealed record SoakOptions
{
    public const string Command = "soak";

    private const string WorkerFlag = "--worker";

    public static string Usage => $"""
        ./playtest soak [OPTION ..]     players who press buttons at random, leave and come back visit every mode, again and again
          --minutes N   of the game's time, for each seed; 120 unless given
          --seed N      the first seed: the same seed plays the same way again; seeds 5 to 8 play in Chinese, 13 to 16, and so on
          --seeds N     the number of soaks, each with another seed and in a process of its own; 1 unless given
          --jobs N      the number of soaks at once; one for each core unless given
          --players N   unless given, seed 1 has 4 players, seed 2 has 3, and so on to 1, then 4 again
          --only PLACE  {string.Join(", ", Destination.Round.Select(static place => place.Name).Distinct())}
        """;

    public int Minutes { get; private init; } = 120;
    public int Seed { get; private init; } = 1;
    public int Seeds { get; private init; } = 1;
    public int Jobs { get; private init; } = Environment.ProcessorCount;
    public int Players { get => field > 0 ? field : Seat.MaxPlayers - (Seed - 1) % Seat.MaxPlayers; private init; }
    public string Language => Texts.Languages[(Seed - 1) / Seat.MaxPlayers % Texts.Languages.Count];
    public Destination[] Round { get; private init; } = Destination.Round;

    /// <summary>Whether another process started this one, together with others. It then prints only failures.</summary>
    public bool IsWorker { get; private init; }

    /// <summary>
    /// Returns the options of a command line; null if something in it is unknown, or if a single player would visit only the arena.
    /// </summary>
    public static SoakOptions? Parse(IEnumerable<string> arguments)
    {
        SoakOptions? options = new();
        foreach (var pair in arguments.Chunk(2))
            options = pair is [var option, var value] ? options?.With(option, value) : null;
        return options is { Players: 1, Round: [{ Name: SideModes.Arena }] } ? null : options;
    }

    /// <summary>Returns the arguments that are added to the command line, so that a worker process plays this seed.</summary>
    public static string[] WorkerArgumentsFor(int seed) => ["--seed", $"{seed}", "--seeds", "1", WorkerFlag, "1"];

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
            "--seeds" => this with { Seeds = number },
            "--jobs" => this with { Jobs = number },
            WorkerFlag => this with { IsWorker = true },
            "--players" when number <= Seat.MaxPlayers => this with { Players = number },
            _ => null,
        };
    }
}

namespace CornerOffice.Playtest;

/// <summary>What the command line asks for.</summary>
internal sealed record Options
{
    public const string Usage = """
        ./playtest [MODE] [OPTION ..]
          MODE          tower
          --players N   1 to 4
          --temper T    careful, masher or monkey
          --seeds N     how many runs; they take the four starting careers in turn
          --seed N      the first seed: the same seed plays the same run again
          --wins N      begins with a save that has so many wins
          --refuse      refuses the shareholders' contract, which it otherwise signs
          --expansions  begins with a save that owns every expansion
          --jobs N      how many runs at once; one for each core unless given
          --pictures    writes a sheet of each run
        Sheets, pictures of failures and each run's diary go to artifacts/playtest.
        """;

    public const string WorkerFlag = "--worker";
    public const string SeedFlag = "--seed";

    private static readonly Dictionary<string, string> _levelsByMode = new() { ["tower"] = "Normal Tower" };

    public string Mode { get; private init; } = "tower";
    public int Players { get; private init; } = 1;
    public Temper Temper { get; private init; }
    public int Seeds { get; private init; } = 1;
    public int Seed { get; private init; } = 1;
    public int Wins { get; private init; }
    public bool OwnsExpansions { get; private init; }
    public int Jobs { get; private init; } = Environment.ProcessorCount;
    public bool RefusesContract { get; private init; }
    public bool TakesPictures { get; private init; }

    /// <summary>This process plays <see cref="Seed"/> for another one.</summary>
    public bool IsWorker { get; private init; }

    public LevelInfo Level => Assets.Find<LevelInfo>(_levelsByMode[Mode])!;

    /// <summary>Null when something is not understood. Of an option that is given twice, the later counts.</summary>
    public static Options? Parse(IEnumerable<string> arguments)
    {
        Options? options = new();
        for (var words = new Queue<string>(arguments); options is not null && words.TryDequeue(out var word);)
            options = word switch
            {
                "--pictures" => options with { TakesPictures = true },
                "--refuse" => options with { RefusesContract = true },
                "--expansions" => options with { OwnsExpansions = true },
                WorkerFlag => options with { IsWorker = true },
                _ when _levelsByMode.ContainsKey(word) => options with { Mode = word },
                _ => words.TryDequeue(out var value) ? options.With(word, value) : null,
            };
        return options;
    }

    /// <summary>Where a run leaves something.</summary>
    public string FileOf(int seed, string ending) =>
        Path.Combine("artifacts", "playtest", $"{Mode}-{Temper}-{Players}-seed-{seed}{ending}".ToLowerInvariant());

    private Options? With(string option, string value)
    {
        if (option == "--temper")
            return Enum.TryParse<Temper>(value, ignoreCase: true, out var temper) ? this with { Temper = temper } : null;
        if (!int.TryParse(value, out var number)) return null;
        return (option, number) switch
        {
            ("--players", >= 1 and <= 4) => this with { Players = number },
            ("--seeds", > 0) => this with { Seeds = number },
            (SeedFlag, > 0) => this with { Seed = number },
            ("--wins", >= 0) => this with { Wins = number },
            ("--jobs", > 0) => this with { Jobs = number },
            _ => null,
        };
    }
}

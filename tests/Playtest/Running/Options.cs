namespace CornerOffice.Playtest;

/// <summary>What the command line asks for.</summary>
internal sealed record Options
{
    public const string Usage = """
        ./playtest [MODE] [OPTION ..]
          MODE          tower, facility, yard, gym, startup, arena (two or more), takeover, lab, warehouse; or all
                        career plays a fresh save to the ending and the credits, and restarts the program after each run
                        trials puts each career, move, mutation and passive through the same short fight
          --players N   1 to 4
          --temper T    careful, masher or monkey
          --seeds N     the number of saves to play, each with another of the unlocked careers
          --seed N      the first seed: the same seed plays the same run again
          --wins N      begins with a save that has N wins, and the careers and expansions that are usual by then
          --earlier N   begins with a save that has already begun N runs; as many as wins unless given
          --refuse      refuses the shareholders' contract the first time; without this, it is signed at once
          --expansions  begins with a save that owns every expansion and the careers that expansions unlock
          --salary N    takes the second or third salary, or the highest that the save has earned if that is lower
          --floors N    stops each run of the tower after N floors
          --times N     plays each save N times, and fails if two plays of it differ in any way
          --towers      plays each seed in every tower: those after 3, 2 and 1 wins, and that of a first run
          --career NAME always takes this career, by the name on its card or in its file
          --only A,B    plays only these trials: careers, moves, mutations, passives, or single ones by name
          --run N       continues a career with run N, from the save that it had before that run
          --jobs N      the number of runs at once; one for each core unless given
          --pictures    writes a sheet of each run
          --drops       pulls the pads out one at a time, and plugs them in again
        Sheets, pictures of failures and each run's diary go to artifacts/playtest.
        """;

    private const string WorkerFlag = "--worker";
    private const string SeedFlag = "--seed";
    private const string WinsFlag = "--wins";
    private const string RunFlag = "--run";
    private const string PlayFlag = "--play";
    private const int WinsOfTallestTower = 3;
    private const int MaxSeeds = 1000;

    private static readonly Dictionary<string, string> _levelsByMode = new()
    {
        ["tower"] = "Normal Tower",
        [SideModes.Arena] = "CinematicXY Arena",
        [SideModes.Takeover] = "Hostile Takeover",
        [SideModes.Lab] = "Science Facility",
        [WarehouseMind.Mode] = "Fulfillment Center",
        ["facility"] = "Roroduzad Facility",
        ["yard"] = "CinematicXZ",
        ["gym"] = "CinematicXZ",
        ["startup"] = "Normal Tower Startup",
    };

    public static IEnumerable<string> Modes => _levelsByMode.Keys;

    public string Mode { get; private init; } = "tower";
    public int Players { get; private init; } = 1;
    public Temper Temper { get; private init; }
    public int Seeds { get; private init; } = 1;
    public int Seed { get; private init; } = 1;
    public int Wins { get; private init; }

    /// <summary>
    /// The number of runs that the save has already begun. It decides which rooms are at the bottom of the tower, because they take
    /// turns. If it isn't given, it is the number of wins.
    /// </summary>
    public int EarlierRuns { get => field < 0 ? Wins : field; private init; } = -1;

    public bool OwnsExpansions { get; private init; }

    /// <summary>The highest salary that a tester takes, from 1 to 3. The salary is the difficulty.</summary>
    public int Salary { get; private init; } = 1;

    /// <summary>Floors after which a run of the tower ends.</summary>
    public int Floors { get; private init; } = int.MaxValue;

    public bool PlaysAllTowers { get; private init; }

    /// <summary>Whether a whole career is played: a fresh save, run after run, to the ending and the credits.</summary>
    public bool IsCareer { get; private init; }

    /// <summary>The name of the <see cref="OfficeArchitype"/> that all testers choose, or null if they choose by the seed.</summary>
    public string? Career { get; private init; }

    /// <summary>The things that are tested in trials; empty for all.</summary>
    public string[] Only { get; private init; } = [];

    /// <summary>The number of a career's run, from 1.</summary>
    public int Run { get; private init; } = 1;

    /// <summary>How often each save is played.</summary>
    public int Times { get; private init; } = 1;

    /// <summary>The number of this play of the save, from 1.</summary>
    public int Play { get; private init; } = 1;
    public int Jobs { get; private init; } = Environment.ProcessorCount;
    public bool RefusesContract { get; private init; }
    public bool TakesPictures { get; private init; }
    public bool DropsPads { get; private init; }

    /// <summary>Whether another process started this one to play <see cref="Seed"/>.</summary>
    public bool IsWorker { get; private init; }

    public LevelInfo Level => Assets.Find<LevelInfo>(_levelsByMode[Mode])!;

    /// <summary>The seed of the random numbers. It is different for each run of a career.</summary>
    public int Luck => Seed + (Run - 1) * MaxSeeds;

    public Options NextRun => this with { Run = Run + 1 };
    public string FolderOfCareer => Path.Combine("artifacts", "playtest", $"career-{Temper}-{Players}-seed-{Seed}".ToLowerInvariant());

    private string Pay => Salary > 1 ? $"-salary-{Salary}" : "";
    private string Earlier => EarlierRuns != Wins ? $"-earlier-{EarlierRuns}" : "";
    private string Again => Play > 1 ? $"-play-{Play}" : "";

    /// <summary>The arguments that are added to the command line, so that a worker process plays this save.</summary>
    public string[] WorkerArguments =>
        [WorkerFlag, SeedFlag, $"{Seed}", RunFlag, $"{Run}", WinsFlag, $"{Wins}", PlayFlag, $"{Play}"];

    /// <summary>
    /// Returns the options of a command line, or null if it contains a mistake. If an option is given twice, the later one counts.
    /// </summary>
    public static Options? Parse(IEnumerable<string> arguments)
    {
        Options? options = new();
        for (var words = new Queue<string>(arguments); options is not null && words.TryDequeue(out var word);)
            options = word switch
            {
                "--pictures" => options with { TakesPictures = true },
                "--drops" => options with { DropsPads = true },
                "--refuse" => options with { RefusesContract = true },
                "--towers" => options with { PlaysAllTowers = true },
                "--expansions" => options with { OwnsExpansions = true },
                Careers.Command => options with { IsCareer = true },
                WorkerFlag => options with { IsWorker = true },
                _ when _levelsByMode.ContainsKey(word) => options with { Mode = word },
                _ => words.TryDequeue(out var value) ? options.With(word, value) : null,
            };
        return options is { Mode: SideModes.Arena, Players: 1 } ? options with { Players = 2 } : options;
    }

    /// <summary>Returns the options for each play of each save.</summary>
    public List<Options> ForEachSave() =>
        [.. ForEachTower().SelectMany(tower => Enumerable.Range(Seed, Seeds).SelectMany(seed => ForEachPlay(tower with { Seed = seed })))];

    /// <summary>Returns the path of a run's file with this ending.</summary>
    public string FileOf(string ending) => IsCareer
        ? Path.Combine(FolderOfCareer, $"run-{Run}{ending}")
        : Path.Combine("artifacts", "playtest",
            $"{Mode}-{Temper}-{Players}-wins-{Wins}{(OwnsExpansions ? "-expanded" : "")}".ToLowerInvariant()
            + $"{Pay}{Earlier}-seed-{Seed}{Again}{ending}");

    /// <summary>Returns the options for each tower. The tallest comes first, so that no long run is left for the end.</summary>
    private IEnumerable<Options> ForEachTower() =>
        PlaysAllTowers ? Enumerable.Range(0, WinsOfTallestTower + 1).Reverse().Select(wins => this with { Wins = wins }) : [this];

    private IEnumerable<Options> ForEachPlay(Options save) => Enumerable.Range(1, Times).Select(play => save with { Play = play });

    private static OfficeArchitype? FindCareer(string name)
    {
        var careers = Assets.All<OfficeArchitype>();
        var found = careers.FirstOrDefault(career => career.Name == name || career.nameKey.Localise() == name);
        if (found is null)
        {
            var names = careers.Select(static career => career.nameKey.Localise());
            Console.Error.WriteLine($"No career is called {name}{Nearest.Hint(name, names)}");
        }
        return found;
    }

    private Options? With(string option, string value)
    {
        if (option == "--only") return this with { Only = value.Split(',') };
        if (option == "--career") return FindCareer(value) is { } career ? this with { Career = career.Name } : null;
        if (option == "--temper")
            return Enum.TryParse<Temper>(value, ignoreCase: true, out var temper) ? this with { Temper = temper } : null;
        if (!int.TryParse(value, out var number)) return null;
        return (option, number) switch
        {
            ("--players", >= 1 and <= 4) => this with { Players = number },
            ("--seeds", > 0) => this with { Seeds = number },
            (SeedFlag, > 0) => this with { Seed = number },
            (WinsFlag, >= 0) => this with { Wins = number },
            ("--earlier", >= 0) => this with { EarlierRuns = number },
            (RunFlag, > 0) => this with { Run = number },
            ("--salary", >= 1 and <= 3) => this with { Salary = number },
            ("--floors", > 0) => this with { Floors = number },
            ("--times", > 0) => this with { Times = number },
            (PlayFlag, > 0) => this with { Play = number },
            ("--jobs", > 0) => this with { Jobs = number },
            _ => null,
        };
    }
}

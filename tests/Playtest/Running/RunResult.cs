namespace CornerOffice.Playtest;

internal enum Outcome
{
    Won,
    Lost,

    /// <summary>
    /// The run was stopped. Testers who press random controls (<see cref="Monkey"/>) play for a fixed time. Others stop after the number
    /// of floors in <see cref="Options.Floors"/>.
    /// </summary>
    Stopped,

    Failed,
}

internal sealed record RunResult(int Seed, Outcome Outcome)
{
    /// <summary>Wins that the save had before the run.</summary>
    public int Wins { get; init; }

    /// <summary>Whether the save was given all expansions.</summary>
    public bool IsExpanded { get; init; }

    public string Career { get; init; } = "";

    /// <summary>The highest floor that was reached, from 1.</summary>
    public int Floor { get; init; }
    public string FloorName { get; init; } = "";

    /// <summary>Minutes of play in the level, including the promotion menus.</summary>
    public float Minutes { get; init; }
    public int Promotions { get; init; }
    public int Expansions { get; init; }

    /// <summary>Health that the heroes lost, by cause.</summary>
    public Dictionary<string, float> Hurts { get; init; } = [];

    /// <summary>How the heroes did on each floor of the tower, beginning with the lowest.</summary>
    public List<Stay> Stays { get; init; } = [];

    /// <summary>What each move and passive did, by name.</summary>
    public Dictionary<string, Use> Uses { get; init; } = [];

    /// <summary>Names of things in the game that the run did not show, grouped by heading.</summary>
    public Dictionary<string, string[]> Unmet { get; init; } = [];

    /// <summary>The save as the program had read it when it started. Empty unless the run belongs to <c>./playtest career</c>.</summary>
    public Dictionary<string, string> ProgressAtStart { get; init; } = [];

    /// <summary>The save as the program knew it when it quit. Empty unless the run belongs to <c>./playtest career</c>.</summary>
    public Dictionary<string, string> ProgressAtQuit { get; init; } = [];
    public bool HasSeenCredits { get; init; }

    /// <summary>A checksum of the whole run. Two runs that were exactly the same have the same checksum.</summary>
    public ulong Course { get; init; }

    /// <summary>How often the physics had to undo a body's step, because it had become far too fast. This should never happen.</summary>
    public int StepsTakenBack { get; init; }

    public string Failure { get; init; } = "";
}

namespace CornerOffice.Playtest;

internal enum Outcome
{
    Won,
    Lost,

    /// <summary>A monkey's time is over, or the run has come as far up as it was to.</summary>
    Stopped,

    Failed,
}

/// <summary>What came of one run. The floor counts from 1; the minutes are those in the level, its menus included.</summary>
internal sealed record RunResult(int Seed, Outcome Outcome)
{
    /// <summary>Before the run.</summary>
    public int Wins { get; init; }

    /// <summary>The save was given all expansions.</summary>
    public bool IsExpanded { get; init; }

    public string Career { get; init; } = "";
    public int Floor { get; init; }
    public string FloorName { get; init; } = "";
    public float Minutes { get; init; }
    public int Promotions { get; init; }
    public int Expansions { get; init; }

    /// <summary>The health that the heroes lost, by what took it.</summary>
    public Dictionary<string, float> Hurts { get; init; } = [];

    /// <summary>In the tower, from the lowest floor on.</summary>
    public List<Stay> Stays { get; init; } = [];

    /// <summary>By the names of moves and passives.</summary>
    public Dictionary<string, Use> Uses { get; init; } = [];

    /// <summary>The names of what the game has and the run did not show, under their headings.</summary>
    public Dictionary<string, string[]> Unmet { get; init; } = [];

    /// <summary>Of a career: the save as the program read it, and as it knew it when it quit.</summary>
    public Dictionary<string, string> ProgressAtStart { get; init; } = [];

    public Dictionary<string, string> ProgressAtQuit { get; init; } = [];
    public bool HasSeenCredits { get; init; }

    /// <summary>Two plays that were alike to the last bit have the same.</summary>
    public ulong Course { get; init; }

    /// <summary>How often the physics had to take a body's step back, as it had run away. It should never.</summary>
    public int StepsTakenBack { get; init; }

    public string Failure { get; init; } = "";
}

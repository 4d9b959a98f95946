namespace CornerOffice.Playtest;

internal enum Outcome
{
    Won,
    Lost,

    /// <summary>A monkey's time is over, or it has found the way out of the game.</summary>
    Stopped,

    Failed,
}

/// <summary>What came of one seed. The floor counts from 1; the minutes are those in the level, its menus included.</summary>
internal sealed record RunResult(int Seed, Outcome Outcome)
{
    public string Career { get; init; } = "";
    public int Floor { get; init; }
    public string FloorName { get; init; } = "";
    public float Minutes { get; init; }
    public int Promotions { get; init; }
    public int Expansions { get; init; }

    /// <summary>The health that the heroes lost, by what took it.</summary>
    public Dictionary<string, float> Hurts { get; init; } = [];

    public string Failure { get; init; } = "";
}

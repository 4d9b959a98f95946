namespace CornerOffice.Playtest;

/// <summary>What came of one loadout with one seed.</summary>
internal sealed record TrialResult(string Kind, string Name)
{
    /// <summary>The name of the plain loadout that it is measured against.</summary>
    public string? Baseline { get; init; }

    public float StaffSeconds { get; init; }

    /// <summary>What the boss lost in its time.</summary>
    public float BossDamagePerSecond { get; init; }

    /// <summary>Less what was healed or added.</summary>
    public float HealthLost { get; init; }

    /// <summary>Of all harm to staff and boss, for a move: 0 to 1.</summary>
    public float OwnShare { get; init; }

    public string? Failure { get; init; }
}

namespace CornerOffice.Playtest;

/// <summary>The result of a <see cref="Trial"/>, which tests one loadout with one seed.</summary>
internal sealed record TrialResult(string Kind, string Name)
{
    /// <summary>
    /// The name of the same loadout without the tested move or passive, for comparison. Null for careers, and for loadouts that test
    /// nothing.
    /// </summary>
    public string? Baseline { get; init; }

    /// <summary>Seconds that the hero needed to defeat both waves of staff.</summary>
    public float StaffSeconds { get; init; }

    /// <summary>Health that the boss lost per second.</summary>
    public float BossDamagePerSecond { get; init; }

    /// <summary>Health that the hero lost, minus what was healed or added.</summary>
    public float HealthLost { get; init; }

    /// <summary>For a move, its share of all damage to staff and boss, from 0 to 1.</summary>
    public float OwnShare { get; init; }

    public string? Failure { get; init; }
}

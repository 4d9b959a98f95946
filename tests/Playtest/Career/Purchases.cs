namespace CornerOffice.Playtest;

/// <summary>
/// Chooses the expansions for a save that is prepared with some wins: about as many as a player has usually bought by then, or all.
/// </summary>
internal static class Purchases
{
    /// <summary>
    /// Expansion points that a save earns for each win, including those from the lost runs in between. Measured over whole careers.
    /// </summary>
    private const int PointsPerWin = 4;

    public static List<ExpansionData> Of(Options options)
    {
        var all = options.Level.expansions.FindAll(static expansion => !expansion.isGameModeExpansion);
        if (options.OwnsExpansions) return all;
        var dice = new System.Random(options.Seed);
        var points = PointsPerWin * options.Wins;
        List<ExpansionData> owned = [];
        while (all.FindAll(CanBuy) is { Count: > 0 } offers)
        {
            owned.Add(offers[dice.Next(offers.Count)]);
            points -= owned[^1].expansionPointsCost;
        }
        return owned;

        bool CanBuy(ExpansionData expansion) => !owned.Contains(expansion)
            && expansion.expansionPointsCost <= points && expansion.requiredNumberOfCompletions <= options.Wins
            && (expansion.requiredExpansion is null || owned.Contains(expansion.requiredExpansion));
    }
}

/*
 * Turns run results into aligned text for the console. Line makes the row under Heading for a
 * single run, while Sums takes the whole list, splits it by wins and expansions, and lets
 * SumsOfTower describe each group. Both rank the causes of lost health through WorstHurts. Nothing
 * is stored between calls.
 */
namespace CornerOffice.Playtest;

/// <summary>The summary that is printed: a line for each run, then the totals.</summary>
internal static class Report
{
    public const string Heading =
        "wins  seed  career              outcome  floor                minutes  promotions  bought  health lost to";

    public static string Line(RunResult run)
    {
        // The widths follow the columns of Heading, so change both together. A longer value is not
        // cut, but pushes the rest of its row to the right.
        var line = $"{run.Wins,4}  {run.Seed,4}  {run.Career,-18}  {Word(run.Outcome),-7}  {run.Floor,2} {run.FloorName,-16}"
            + $"  {run.Minutes,8:0.0}  {run.Promotions,10}  {run.Expansions,6}  {WorstHurts([run], 2)}";
        return run.Outcome == Outcome.Failed ? $"{line}\n      {run.Failure}" : line;
    }

    /// <summary>
    /// Runs lazily: the lines are worked out while the caller enumerates them, so the list must not
    /// change until then.
    /// </summary>
    public static IEnumerable<string> Sums(List<RunResult> runs)
    {
        foreach (var tower in runs.GroupBy(static run => (run.Wins, run.IsExpanded)).OrderBy(static tower => tower.Key))
        {
            yield return "";
            yield return $"After {tower.Key.Wins} wins{(tower.Key.IsExpanded ? ", with all expansions" : "")}";
            foreach (var line in SumsOfTower([.. tower])) yield return $"  {line}";
        }
        yield return "";
        foreach (var kind in runs.SelectMany(static run => run.Unmet).GroupBy(static list => list.Key, static list => list.Value))
        {
            // Keeps only what each listing run missed: lists of A, B and B, C leave B. Runs
            // without lists, such as those of other modes, have no influence.
            var unmet = kind.Aggregate(static (left, list) => [.. left.Intersect(list)]);
            yield return $"{kind.Key} not met: {(unmet.Length == 0 ? "none" : string.Join(", ", unmet))}";
        }
        if (runs.Sum(static run => run.StepsTakenBack) is > 0 and var steps)
            yield return $"Steps that the physics undid because a body became too fast: {steps}";
        var failed = runs.Count(static run => run.Outcome == Outcome.Failed);
        yield return failed == 0 ? "No run failed" : $"FAILED: {failed} of {runs.Count} runs";
    }

    private static IEnumerable<string> SumsOfTower(List<RunResult> runs)
    {
        var wins = runs.FindAll(IsWon);
        // Groups are never empty, so the division is safe from zero. It drops the fraction: 2 of 3
        // gives 66%. Failed and stopped runs count as not won.
        yield return $"{wins.Count} of {runs.Count} won ({100 * wins.Count / runs.Count}%): " + string.Join(", ",
            runs.GroupBy(static run => run.Career).Select(static career => $"{career.Key} {career.Count(IsWon)} of {career.Count()}"));
        // Spread needs at least one run, because Min, Max and Average throw on an empty list.
        if (wins.Count > 0)
            yield return $"A win takes {Spread(wins, static run => run.Minutes)} minutes"
                + $" and brings {Spread(wins, static run => run.Promotions)} promotions";

        var losses = runs.Where(static run => run.Outcome == Outcome.Lost).CountBy(static run => (run.Floor, run.FloorName)).ToList();
        if (losses.Count > 0)
            yield return "Lost on floor " + string.Join(", ",
                losses.OrderBy(static loss => loss.Key).Select(static loss => $"{loss.Key.Floor} {loss.Key.FloorName} ({loss.Value})"));
        yield return $"Heroes lost the most health to: {WorstHurts(runs, 5)}";
        // Stays begin with the lowest floor, so index 0 becomes floor 1. Each run starts there,
        // which makes the groups come out in ascending order without sorting. A floor's averages
        // cover only the runs that have a stay for it.
        var stays = runs.SelectMany(static run => run.Stays.Index())
            .GroupBy(static stay => stay.Index + 1, static stay => stay.Item).ToList();
        if (stays.Count > 0)
            yield return "Lowest health on each floor, and the time there: " + string.Join(", ", stays.Select(static floor =>
                $"{floor.Key}: {100 * floor.Average(static stay => stay.LowestHealth):0}% "
                + $"{floor.Average(static stay => stay.Seconds):0} s"));
    }

    private static bool IsWon(RunResult run) => run.Outcome == Outcome.Won;
    private static string Word(Outcome outcome) => outcome == Outcome.Failed ? "FAILED" : outcome.ToString().ToLowerInvariant();

    private static string Spread(List<RunResult> runs, Func<RunResult, float> measure) =>
        $"{runs.Min(measure):0.#} to {runs.Max(measure):0.#} (mean {runs.Average(measure):0.#})";

    /// <summary>
    /// Adds up each cause over the given runs, so the figures are totals, not means: 3 and 4.5 from
    /// Falls print as 7.5.
    /// </summary>
    private static string WorstHurts(IEnumerable<RunResult> runs, int count) => string.Join(", ", runs
        .SelectMany(static run => run.Hurts)
        .AggregateBy(static hurt => hurt.Key, 0f, static (sum, hurt) => sum + hurt.Value)
        .OrderByDescending(static hurt => hurt.Value).Take(count)
        .Select(static hurt => $"{hurt.Key} {hurt.Value:0.#}"));
}

namespace CornerOffice.Playtest;

/// <summary>
/// Tables that show how often each career, move and passive appeared in a list of runs, and how much damage each move did. "Let go" is the
/// number of staff who lost their last health to the move. "Times even share" is 2 if the move did twice the damage that it would have done
/// if all moves that the player had were equally strong.
/// </summary>
internal static class ArsenalReport
{
    public static IEnumerable<string> Lines(List<RunResult> runs)
    {
        yield return $"\n{"career",-20}  runs  won  mean floor";
        foreach (var career in runs.GroupBy(static run => run.Career).OrderBy(static career => career.Key))
            yield return $"{career.Key,-20}  {career.Count(),4}  {career.Count(IsWon),3}  {career.Average(static run => run.Floor),10:0.0}";

        var things = runs.SelectMany(static run => run.Uses.Select(use => (run, name: use.Key, use: use.Value)))
            .GroupBy(static one => one.name, static one => (one.run, one.use)).OrderBy(static thing => thing.Key)
            .ToLookup(static thing => thing.First().use.IsPassive);
        yield return $"\n{"move",-20}  offered  held  won  let go  % of its runs' damage  times even share";
        foreach (var move in things[false]) yield return $"{Counts(move)}  {Effects([.. move])}";
        yield return $"\n{"passive",-20}  offered  held  won";
        foreach (var passive in things[true]) yield return Counts(passive);
    }

    private static bool IsWon(RunResult run) => run.Outcome == Outcome.Won;

    private static string Counts(IGrouping<string, (RunResult run, Use use)> thing) =>
        $"{thing.Key,-20}  {thing.Sum(static one => one.use.Offers),7}  {thing.Count(static one => one.use.IsHeld),4}"
        + $"  {thing.Count(static one => one.use.IsHeld && IsWon(one.run)),3}";

    private static string Effects(List<(RunResult run, Use use)> all)
    {
        var played = all.FindAll(static one => one.use.IsHeld || one.use.Damage > 0);
        var whole = played.Sum(static one => one.run.Uses.Values.Sum(static use => use.Damage));
        if (whole == 0) return "";
        var damage = played.Sum(static one => one.use.Damage);
        var evenShare = played.Sum(static one => one.use.EvenShare);
        return $"{played.Sum(static one => one.use.LastBlows),6}  {100 * damage / whole,21:0}"
            + (evenShare > 0 ? $"  {damage / evenShare,16:0.0}" : "");
    }
}

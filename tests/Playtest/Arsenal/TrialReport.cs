namespace CornerOffice.Playtest;

/// <summary>
/// A table for each kind of tested thing, with the strongest first, and the names of the outliers. Careers and plain loadouts are compared
/// with the average of their kind, everything else with its baseline.
/// </summary>
internal static class TrialReport
{
    /// <summary>A loadout is an outlier if its pace is above this number, or below 1 divided by this number.</summary>
    private const float OutlierPace = 1.5f;

    public static IEnumerable<string> Lines(List<TrialResult> results)
    {
        var means = results.Where(static one => one.Failure is null).GroupBy(static one => (one.Kind, one.Name)).Select(Mean).ToList();
        foreach (var kind in means.GroupBy(static mean => mean.Kind))
        {
            var rows = kind.Select(mean => (mean, pace: PaceOf(mean, means.Find(plain => plain.Name == mean.Baseline) ?? Mean(kind))))
                .OrderByDescending(static row => row.pace).ToList();
            yield return $"\n{kind.Key,-32}  pace  staff s  boss damage/s  health lost  own share";
            foreach (var (mean, pace) in rows)
                yield return $"{mean.Name,-32}  {pace,4:0.00}  {mean.StaffSeconds,7:0}  {mean.BossDamagePerSecond,13:0.00}"
                    + $"  {mean.HealthLost,11:0.0}  {mean.OwnShare,9:0%;;''}";
            if (kind.Key == Loadout.PlainKind) continue;
            yield return $"Changed nothing: {Names(kind.Where(mean => means.Exists(plain => IsSameFight(mean, plain))))}";
            yield return $"Far ahead: {Names(rows.Where(static row => row.pace > OutlierPace).Select(static row => row.mean))}";
            yield return $"Far behind: {Names(rows.Where(static row => row.pace < 1 / OutlierPace).Select(static row => row.mean))}";
        }
        foreach (var failed in results.Where(static one => one.Failure is not null))
            yield return $"FAILED: {failed.Name}: {failed.Failure}";
    }

    /// <summary>Returns how many times as fast a loadout fights as its baseline. Staff and boss count equally.</summary>
    private static float PaceOf(TrialResult one, TrialResult baseline) =>
        MathF.Sqrt(baseline.StaffSeconds / one.StaffSeconds * one.BossDamagePerSecond / baseline.BossDamagePerSecond);

    private static bool IsSameFight(TrialResult one, TrialResult plain) => plain.Name == one.Baseline
        && (one.StaffSeconds, one.BossDamagePerSecond, one.HealthLost) == (plain.StaffSeconds, plain.BossDamagePerSecond, plain.HealthLost);

    private static TrialResult Mean(IEnumerable<TrialResult> trials) => trials.First() with
    {
        StaffSeconds = trials.Average(static one => one.StaffSeconds),
        BossDamagePerSecond = trials.Average(static one => one.BossDamagePerSecond),
        HealthLost = trials.Average(static one => one.HealthLost),
        OwnShare = trials.Average(static one => one.OwnShare),
    };

    private static string Names(IEnumerable<TrialResult> some) =>
        string.Join(", ", some.Select(static one => one.Name).DefaultIfEmpty("none"));
}

namespace CornerOffice.Playtest;

/// <summary>
/// Compares the counts of each <see cref="Census"/> of a soak, to find what grows in memory. A census is taken at each return to town.
/// Caches fill at first, and sounds come and go. So a count is reported if its minimum in the last quarter of the returns exceeds its
/// maximum in the second quarter by more than its <c>Slack</c>. A count with <c>IsExact</c> is also reported if it ever exceeds its maximum
/// of the first quarter.
/// </summary>
internal sealed class Growth
{
    /// <summary>A type is reported only if the number of its objects has grown by at least this much.</summary>
    public const int FewestWorthNaming = 20;

    public const int FewestReturns = 12;
    private const int MaxKindsNamed = 8;

    private readonly List<float[]> _returns = [];
    private Census? _early;
    private Census? _latest;

    public bool HasEnoughReturns => _returns.Count >= FewestReturns;

    public static string Heading => string.Concat(Census.Columns.Select(static column => $"  {column.Name,6}"));

    public static string Line(IEnumerable<float> values) =>
        string.Concat(values.Zip(Census.Columns, static (value, column) => $"  {$"{value:0}".PadLeft(Math.Max(6, column.Name.Length))}"));

    /// <param name="isEarly">
    /// Whether this is the first half of the soak. The last early census is compared with the latest one, to name what has grown.
    /// </param>
    public void Add(Census census, bool isEarly)
    {
        _returns.Add(census.Values);
        _latest = census;
        if (isEarly) _early = census;
    }

    /// <summary>Returns the minimum and the maximum of each quarter.</summary>
    public IEnumerable<(string title, string line)> Sums()
    {
        for (var quarter = 0; quarter < 4 && _returns.Count >= 4; quarter++)
        {
            yield return ($"quarter {quarter + 1}, least", Line(Census.Columns.Select((_, column) => Of(quarter, column).Min())));
            yield return ("most", Line(Census.Columns.Select((_, column) => Of(quarter, column).Max())));
        }
    }

    public IEnumerable<string> FindFailures()
    {
        if (!HasEnoughReturns) yield break;
        foreach (var (column, (name, slack, isExact)) in Census.Columns.Index())
        {
            var before = Of(quarter: 1, column).Max();
            var after = Of(quarter: 3, column).Min();
            var atFirst = Of(quarter: 0, column).Max();
            var most = _returns.Max(values => values[column]);
            if (after > before + slack) yield return $"Still growing: {name}, from at most {before:0} to at least {after:0}";
            else if (isExact && most > atFirst) yield return $"Grown since the first quarter: {name}, from {atFirst:0} to {most:0}";
        }
    }

    /// <summary>Returns the types that have more objects than in the middle of the soak, and the fields that lead to them.</summary>
    public IEnumerable<string> NameGrownKinds() => (_latest?.Kinds ?? [])
        .Select(kind => (kind, more: kind.Value.count - (_early?.Kinds.GetValueOrDefault(kind.Key).count ?? 0)))
        .Where(static grown => grown.more >= FewestWorthNaming).OrderByDescending(static grown => grown.more).Take(MaxKindsNamed)
        .Select(static grown => $"{grown.more} more of {grown.kind.Key}: {grown.kind.Value.way}");

    private IEnumerable<float> Of(int quarter, int column) =>
        _returns[(quarter * _returns.Count / 4)..((quarter + 1) * _returns.Count / 4)].Select(values => values[column]);
}

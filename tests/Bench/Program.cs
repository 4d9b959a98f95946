using System.Globalization;

namespace CornerOffice.Bench;

/// <summary>Measures what must stay fast, and fails when something has become too slow.</summary>
internal static class Program
{
    private static int Main()
    {
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        var isFastEnough = true;
        var table = new List<string> { $"{"",-52} {"measured",10} {"limit",10}" };
        foreach (var type in typeof(Benchmark).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Benchmark))).OrderBy(type => type.Name))
        {
            var benchmark = (Benchmark)Activator.CreateInstance(type)!;
            var measured = benchmark.Measure();
            var isOver = measured > benchmark.Limit;
            isFastEnough &= !isOver;
            table.Add($"{benchmark.Name,-52} {measured,10:0.##} {benchmark.Limit,10:0.##}{(isOver ? "  TOO SLOW" : "")}");
        }

        // After all that the game says meanwhile.
        foreach (var row in table) Console.WriteLine(row);
        return isFastEnough ? 0 : 1;
    }
}

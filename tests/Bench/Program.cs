using System.Globalization;

namespace CornerOffice.Bench;

/// <summary>Runs all benchmarks, or those that are named, and fails if something has become too slow.</summary>
internal static class Program
{
    private static int Main(string[] names)
    {
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        if (names is ["--replay", var seed]) return PrintFight(int.Parse(seed));

        var benchmarks = All(names);
        if (Array.Find(names, name => !benchmarks.Exists(benchmark => benchmark.GetType().Name == name)) is { } unknown)
        {
            Console.Error.WriteLine($"There is no benchmark {unknown}");
            return 1;
        }

        var log = new LogFile("artifacts/bench/log.txt");
        var isFastEnough = true;
        Console.WriteLine($"{"",-52} {"measured",10} {"limit",10}");
        foreach (var benchmark in benchmarks)
        {
            var measured = Measure(benchmark, log);
            var isOver = measured > benchmark.Limit;
            isFastEnough &= !isOver;
            Console.WriteLine($"{benchmark.Name,-52} {measured,10:0.##} {benchmark.Limit,10:0.##}{(isOver ? "  TOO HIGH" : "")}");
        }

        return isFastEnough ? 0 : 1;
    }

    private static double Measure(Benchmark benchmark, LogFile log)
    {
        try
        {
            return benchmark.Measure();
        }
        catch
        {
            Console.Error.WriteLine(log.End);
            throw;
        }
    }

    /// <summary>
    /// Returns all benchmarks, or those that are named. <see cref="TowerEntry"/> comes first: after others, the runtime has optimised more
    /// of the code, which makes the second entry faster, but hardly the first one.
    /// </summary>
    private static List<Benchmark> All(string[] names) =>
    [
        .. typeof(Benchmark).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(Benchmark)) && (names.Length == 0 || names.Contains(type.Name)))
            .OrderByDescending(type => type == typeof(TowerEntry)).ThenBy(type => type.Name)
            .Select(type => (Benchmark)Activator.CreateInstance(type)!),
    ];

    /// <summary>Prints a checksum of a fight. A test compares it between processes.</summary>
    private static int PrintFight(int seed)
    {
        using var stage = new Stage(seed);
        BusyTower.StartFight(stage, BusyTower.Enter(stage), 12);
        var course = new Course();
        for (var frame = 0; frame < 300; frame++)
        {
            stage.Frame();
            course.Note();
        }
        Console.WriteLine(course.Number);
        return 0;
    }
}

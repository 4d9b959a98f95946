using System.Collections.Concurrent;
using System.Diagnostics;
using System.Threading;
using System.Threading.Tasks;

namespace CornerOffice.Playtest;

/// <summary>Plays several soaks at once, each in a process of its own, which prints its failures itself.</summary>
internal static class Soaks
{
    /// <summary>Plays the soaks, and returns false if something failed or memory leaked in one of them.</summary>
    public static bool Play(SoakOptions options, string[] arguments)
    {
        if (options.Seeds == 1) return Soak.Play(options);
        var failures = 0;
        var oneByOne = Partitioner.Create(Enumerable.Range(options.Seed, options.Seeds), EnumerablePartitionerOptions.NoBuffering);
        Parallel.ForEach(oneByOne, new() { MaxDegreeOfParallelism = options.Jobs }, seed =>
        {
            string[] command = [typeof(Soaks).Assembly.Location, .. arguments, .. SoakOptions.WorkerArgumentsFor(seed)];
            using var worker = Process.Start("dotnet", command);
            worker.WaitForExit();
            if (worker.ExitCode != 0) Interlocked.Increment(ref failures);
        });
        Console.WriteLine(failures == 0 ? "No soak failed" : $"FAILED: {failures} of the {options.Seeds} soaks");
        return failures == 0;
    }
}

using System.Collections.Concurrent;
using System.Threading;
using System.Threading.Tasks;

namespace CornerOffice.Playtest;

/// <summary>Plays every mode with the same options, several at once, and prints a line for each run.</summary>
internal static class AllModes
{
    public const string Command = "all";

    /// <summary>Plays the modes, and returns false if a run has failed.</summary>
    public static bool Play(Options options, string[] arguments)
    {
        var failures = 0;
        Console.WriteLine($"{"mode",-10}{Report.Heading}");
        var oneByOne = Partitioner.Create(Options.Modes, EnumerablePartitionerOptions.NoBuffering);
        Parallel.ForEach(oneByOne, new() { MaxDegreeOfParallelism = options.Jobs }, mode =>
        {
            string[] ofMode = [.. arguments, mode, "--jobs", "1"];
            Workers.PlayAll(Options.Parse(ofMode)!, ofMode, run =>
            {
                Console.WriteLine($"{mode,-10}{Report.Line(run)}");
                if (run.Outcome == Outcome.Failed) Interlocked.Increment(ref failures);
            });
        });
        Console.WriteLine(failures == 0 ? "No run failed" : $"FAILED: {failures} of the runs");
        return failures == 0;
    }
}

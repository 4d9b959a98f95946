using System.Collections.Concurrent;
using System.Threading.Tasks;

namespace CornerOffice.Playtest;

/// <summary>Plays fresh saves until the story's ending and the credits. Each run is a process of its own.</summary>
internal static class Careers
{
    public const string Command = "career";

    private const int MaxRuns = 30;

    /// <summary>The file in which the game keeps this career's progress.</summary>
    public static string SaveOf(Options options) => Path.Combine(options.FolderOfCareer, "preferences.json");

    public static List<RunResult> PlayAll(Options options, string[] arguments, Action<RunResult> onResult)
    {
        var runs = new ConcurrentQueue<RunResult>();
        var oneByOne = Partitioner.Create(options.ForEachSave(), EnumerablePartitionerOptions.NoBuffering);
        Parallel.ForEach(oneByOne, new() { MaxDegreeOfParallelism = options.Jobs }, save =>
        {
            foreach (var run in Play(save, arguments))
            {
                runs.Enqueue(run);
                onResult(run);
            }
        });
        return [.. runs];
    }

    public static string Sum(IEnumerable<RunResult> runsOfOneSave)
    {
        var runs = runsOfOneSave.ToList();
        var end = runs[^1].HasSeenCredits ? "reached the ending and the credits" : "did NOT reach the credits";
        return $"Seed {runs[0].Seed} {end} in {runs.Count} runs of {runs.Sum(static run => run.Minutes):0} minutes together,"
            + $" with {runs.DistinctBy(static run => run.Career).Count()} careers and {runs[^1].Expansions} expansions";
    }

    private static IEnumerable<RunResult> Play(Options first, string[] arguments)
    {
        RestoreSave(first);
        RunResult? last = null;
        for (var options = first; last is not ({ Outcome: Outcome.Failed } or { HasSeenCredits: true }); options = options.NextRun)
        {
            if (last is not null) File.Copy(SaveOf(options), CopyBefore(options), overwrite: true);
            var run = Workers.Ask(options, arguments);
            if (run.Outcome != Outcome.Failed && FindFailure(options, last, run) is { } failure)
                run = run with { Outcome = Outcome.Failed, Failure = failure };
            yield return last = run;
        }
    }

    private static string? FindFailure(Options options, RunResult? before, RunResult run)
    {
        if (before is not null && Progress.FindDifference(before.ProgressAtQuit, run.ProgressAtStart) is { } difference)
            return $"The restart changed the save. {difference}";
        return options.Run >= MaxRuns && !run.HasSeenCredits ? $"No ending in {MaxRuns} runs" : null;
    }

    /// <summary>
    /// Prepares the save for a run. The first run begins without a save. For a later run, this restores the copy of the save that was made
    /// before that run was last played.
    /// </summary>
    private static void RestoreSave(Options options)
    {
        if (options.Run > 1)
        {
            File.Copy(CopyBefore(options), SaveOf(options), overwrite: true);
            return;
        }
        if (Directory.Exists(options.FolderOfCareer)) Directory.Delete(options.FolderOfCareer, recursive: true);
        Directory.CreateDirectory(options.FolderOfCareer);
    }

    private static string CopyBefore(Options options) => Path.Combine(options.FolderOfCareer, $"before-run-{options.Run}.json");
}

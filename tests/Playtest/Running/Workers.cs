using System.Collections.Concurrent;
using System.Diagnostics;
using System.Text.Json;
using System.Threading.Tasks;

namespace CornerOffice.Playtest;

/// <summary>The processes that play the seeds. Each returns its result, and writes everything else into the diary of its run.</summary>
internal static class Workers
{
    public static List<RunResult> PlayAll(Options options, string[] arguments, Action<RunResult> onResult)
    {
        var saves = options.ForEachSave();
        var results = new RunResult[saves.Count];
        var oneByOne = Partitioner.Create(Enumerable.Range(0, saves.Count), EnumerablePartitionerOptions.NoBuffering);
        Parallel.ForEach(oneByOne, new() { MaxDegreeOfParallelism = options.Jobs }, index =>
        {
            results[index] = Ask(saves[index], arguments);
            onResult(results[index]);
        });
        return [.. results];
    }

    /// <summary>Plays the run of a worker process.</summary>
    public static void Serve(Options options)
    {
        var answer = Console.Out;
        using var diary = WriteConsoleTo(options.FileOf(".txt"));
        using var session = new Session(options);
        answer.WriteLine(JsonSerializer.Serialize(session.Play()));
    }

    /// <summary>Writes the console's output to a file, so that the game's log stands between the lines of the diary.</summary>
    public static StreamWriter WriteConsoleTo(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var file = new StreamWriter(path) { AutoFlush = true };
        Console.SetOut(file);
        Console.SetError(file);
        Log.Keep = static (level, line) => Console.WriteLine(level == LogLevel.Info ? line : $"{level}: {line}");
        return file;
    }

    public static RunResult Ask(Options save, string[] arguments) => Run(save, arguments, out var answer) is not 0 and var code
        ? new(save.Seed, Outcome.Failed) { Wins = save.Wins, Failure = $"The process ended with code {code}" }
        : JsonSerializer.Deserialize<RunResult>(answer)!;

    /// <summary>Starts a worker, waits until it ends, and returns its exit code.</summary>
    public static int Run(Options save, string[] arguments, out string answer)
    {
        string[] command = [typeof(Workers).Assembly.Location, .. arguments, .. save.WorkerArguments];
        using var worker = Process.Start(new ProcessStartInfo("dotnet", command) { RedirectStandardOutput = true })!;
        answer = worker.StandardOutput.ReadToEnd();
        worker.WaitForExit();
        return worker.ExitCode;
    }
}

using System.Collections.Concurrent;
using System.Diagnostics;
using System.Text.Json;
using System.Threading.Tasks;

namespace CornerOffice.Playtest;

/// <summary>
/// The processes that play the runs, one run each. Each process returns its result, and writes everything else into the diary of its run.
/// </summary>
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

    /// <summary>Called in a worker process. Plays one run, and writes the result to standard output as JSON.</summary>
    public static void Serve(Options options)
    {
        var answer = Console.Out;
        using var diary = WriteConsoleTo(options.FileOf(".txt"));
        using var session = new Session(options);
        answer.WriteLine(JsonSerializer.Serialize(session.Play()));
    }

    /// <summary>
    /// Sends the console output and the game's log to one file, so that the lines of the log and of the diary are in order.
    /// </summary>
    public static StreamWriter WriteConsoleTo(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var file = new StreamWriter(path) { AutoFlush = true };
        Console.SetOut(file);
        Console.SetError(file);
        Log.Keep = static (level, line) => Console.WriteLine(level == LogLevel.Info ? line : $"{level}: {line}");
        return file;
    }

    /// <summary>Plays one run in a worker process, and returns its result.</summary>
    public static RunResult Ask(Options options, string[] arguments) => Run(options, arguments, out var answer) is not 0 and var code
        ? new(options.Seed, Outcome.Failed) { Wins = options.Wins, Failure = $"The process ended with code {code}" }
        : JsonSerializer.Deserialize<RunResult>(answer)!;

    /// <summary>
    /// Starts a worker, waits until it ends, and returns its exit code. <paramref name="answer"/> is what it wrote to standard output.
    /// </summary>
    public static int Run(Options options, string[] arguments, out string answer)
    {
        string[] command = [typeof(Workers).Assembly.Location, .. arguments, .. options.WorkerArguments];
        using var worker = Process.Start(new ProcessStartInfo("dotnet", command) { RedirectStandardOutput = true })!;
        answer = worker.StandardOutput.ReadToEnd();
        worker.WaitForExit();
        return worker.ExitCode;
    }
}

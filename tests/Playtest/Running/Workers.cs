using System.Collections.Concurrent;
using System.Diagnostics;
using System.Text.Json;
using System.Threading.Tasks;

namespace CornerOffice.Playtest;

/// <summary>The processes that play the seeds. Each answers with its results, and writes all else into the diary of its run.</summary>
internal static class Workers
{
    public static List<RunResult> PlayAll(Options options, string[] arguments, Action<RunResult> onResult)
    {
        var saves = options.ForEachSave();
        var results = new List<RunResult>[saves.Count];
        var oneByOne = Partitioner.Create(Enumerable.Range(0, saves.Count), EnumerablePartitionerOptions.NoBuffering);
        Parallel.ForEach(oneByOne, new() { MaxDegreeOfParallelism = options.Jobs }, index =>
        {
            results[index] = Ask(saves[index], arguments);
            results[index].ForEach(onResult);
        });
        return [.. results.SelectMany(static runs => runs)];
    }

    /// <summary>In a worker.</summary>
    public static void Serve(Options options)
    {
        var answer = Console.Out;
        using var diary = WriteConsoleTo(options.FileOf(".txt"));
        using var session = new Session(options);
        answer.WriteLine(JsonSerializer.Serialize(session.Play()));
    }

    public static StreamWriter WriteConsoleTo(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var file = new StreamWriter(path) { AutoFlush = true };
        Console.SetOut(file);
        Console.SetError(file);
        return file;
    }

    private static List<RunResult> Ask(Options save, string[] arguments)
    {
        string[] command = [typeof(Workers).Assembly.Location, .. arguments, .. save.WorkerArguments];
        using var worker = Process.Start(new ProcessStartInfo("dotnet", command) { RedirectStandardOutput = true })!;
        var answer = worker.StandardOutput.ReadToEnd();
        worker.WaitForExit();
        return worker.ExitCode == 0
            ? JsonSerializer.Deserialize<List<RunResult>>(answer)!
            : [new(save.Seed, Outcome.Failed) { Wins = save.Wins, Failure = $"The process ended with code {worker.ExitCode}" }];
    }
}

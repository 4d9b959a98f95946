using System.Diagnostics;
using System.Text.Json;
using System.Threading.Tasks;

namespace CornerOffice.Playtest;

/// <summary>The processes that play the seeds. Each answers with its result, and writes all else into the diary of its run.</summary>
internal static class Workers
{
    public static List<RunResult> PlayAll(Options options, string[] arguments, Action<RunResult> onResult)
    {
        var results = new RunResult[options.Seeds];
        Parallel.For(0, options.Seeds, new() { MaxDegreeOfParallelism = options.Jobs },
            index => onResult(results[index] = Ask(options.Seed + index, arguments)));
        return [.. results];
    }

    /// <summary>In a worker.</summary>
    public static void Serve(Options options)
    {
        var answer = Console.Out;
        var path = options.FileOf(options.Seed, ".txt");
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using var diary = new StreamWriter(path) { AutoFlush = true };
        Console.SetOut(diary);
        Console.SetError(diary);
        using var session = new Session(options);
        answer.WriteLine(JsonSerializer.Serialize(session.Play()));
    }

    private static RunResult Ask(int seed, string[] arguments)
    {
        string[] command = [typeof(Workers).Assembly.Location, .. arguments, Options.WorkerFlag, Options.SeedFlag, $"{seed}"];
        using var worker = Process.Start(new ProcessStartInfo("dotnet", command) { RedirectStandardOutput = true })!;
        var answer = worker.StandardOutput.ReadToEnd();
        worker.WaitForExit();
        return worker.ExitCode == 0
            ? JsonSerializer.Deserialize<RunResult>(answer)!
            : new(seed, Outcome.Failed) { Failure = $"The process ended with code {worker.ExitCode}" };
    }
}

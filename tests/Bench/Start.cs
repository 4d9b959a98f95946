using System.Diagnostics;

namespace CornerOffice.Bench;

/// <summary>The time from the start of the published game until its first scene is on the screen.</summary>
internal sealed class Start : Benchmark
{
    public const string GameFolder = "artifacts/game";

    public override string Name => "Start until the first picture, s";
    public override double Limit => 2;

    public override double Measure() => Median(() => StartOnce(GameFolder));

    public static double StartOnce(string folder)
    {
        const string log = "artifacts/Corner Office/log.txt";
        Directory.CreateDirectory(Path.GetDirectoryName(log)!);
        File.Delete(log);
        var start = Stopwatch.GetTimestamp();
        using var game = Process.Start(new ProcessStartInfo(Path.Combine(folder, "CornerOffice"))
        {
            Environment =
            {
                ["SDL_VIDEO_DRIVER"] = "offscreen",
                ["SDL_AUDIO_DRIVER"] = "dummy",
                ["XDG_DATA_HOME"] = Path.GetFullPath("artifacts"),
                // The benchmarks draw on one thread, but the published game uses several.
                ["LP_NUM_THREADS"] = null,
            },
        })!;
        while (!File.Exists(log) || !File.ReadAllText(log).Contains("First picture"))
            if (game.WaitForExit(5)) throw new InvalidOperationException("The game ended before its first picture");
        var seconds = Stopwatch.GetElapsedTime(start).TotalSeconds - SecondsInQueue(game);
        game.Kill();
        game.WaitForExit();
        return seconds;
    }

    /// <summary>
    /// Returns the seconds for which the game's main thread had to wait for the processor, because of other programs; 0 on systems that
    /// don't tell.
    /// </summary>
    private static double SecondsInQueue(Process game)
    {
        var times = $"/proc/{game.Id}/schedstat";
        return File.Exists(times) ? long.Parse(File.ReadAllText(times).Split(' ')[1]) / 1e9 : 0;
    }
}

using System.Diagnostics;

namespace CornerOffice.Bench;

/// <summary>From the call of the built game until its first scene is on the screen.</summary>
internal sealed class Start : Benchmark
{
    public override string Name => "Start until the first picture, s";
    public override double Limit => 2;

    public override double Measure() => Median(StartOnce);

    private static double StartOnce()
    {
        var start = Stopwatch.GetTimestamp();
        using var game = Process.Start(new ProcessStartInfo("artifacts/game/CornerOffice")
        {
            RedirectStandardOutput = true,
            Environment = { ["SDL_VIDEO_DRIVER"] = "offscreen", ["SDL_AUDIO_DRIVER"] = "dummy" },
        })!;
        while (game.StandardOutput.ReadLine() is { } line)
            if (line == "First picture") break;
        var seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        game.Kill();
        game.WaitForExit();
        return seconds;
    }
}

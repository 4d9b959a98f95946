/*
 * Runs the Bench program with seeds 1, 1 and 2, and compares the last line that each run prints.
 * The first two must agree and the third must differ.
 */
using System.Diagnostics;

namespace CornerOffice.Tests;

public sealed class ReplayTests
{
    /// <summary>The fights run in processes of their own, because hash codes and memory addresses differ only between processes.</summary>
    [Fact]
    public void TheSameSeedGivesTheSameFightInAnotherProcess()
    {
        // ToList starts all three processes before ConvertAll waits for the first, so the fights
        // run side by side.
        var fights = new[] { 1, 1, 2 }.Select(StartFight).ToList().ConvertAll(ReadOutcome);
        Assert.Equal(fights[0], fights[1]);
        Assert.NotEqual(fights[0], fights[2]);
    }

    private static Process StartFight(int seed)
    {
        var bench = Path.Combine(AppContext.BaseDirectory.Replace("Game.Tests", "Bench"), "CornerOffice.Bench.dll");
        return Process.Start(new ProcessStartInfo("dotnet", [bench, "--replay", $"{seed}"]) { RedirectStandardOutput = true })!;
    }

    private static string ReadOutcome(Process fight)
    {
        using (fight)
        {
            // The output is read to its end before the wait, because a child that fills the pipe
            // would block and never exit.
            var outcome = fight.StandardOutput.ReadToEnd().Trim().Split('\n')[^1];
            fight.WaitForExit();
            Assert.Equal(0, fight.ExitCode);
            return outcome;
        }
    }
}

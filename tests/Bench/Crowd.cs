namespace CornerOffice.Bench;

/// <summary>How much longer a frame takes with four times as many fighters. It should be little more than four times as long.</summary>
internal sealed class Crowd : Benchmark
{
    private const int Fights = 4;
    private const int Moments = 9;

    public override string Name => "A frame with 100 fighting / with 25";
    public override double Limit => 4.5;

    /// <summary>
    /// Each fight is repeated exactly, and the fastest time of each half second counts. Slower times come from other programs on the same
    /// core, or from the runtime, which is still optimising during the first fight.
    /// </summary>
    public override double Measure()
    {
        var (large, small) = (new double[Moments], new double[Moments]);
        Array.Fill(large, double.MaxValue);
        Array.Fill(small, double.MaxValue);
        for (var i = 0; i < Fights; i++)
        {
            KeepQuickest(small, MeasureMoments(25));
            KeepQuickest(large, MeasureMoments(100));
        }
        return large.Sum() / small.Sum();
    }

    /// <summary>Returns the median of the milliseconds that half a second of a fight takes.</summary>
    public static double MeasureFight(int fighters) => MeasureMoments(fighters).Order().ElementAt(Moments / 2);

    private static double[] MeasureMoments(int fighters)
    {
        using var stage = new Stage();
        BusyTower.StartFight(stage, BusyTower.Enter(stage), fighters);
        return [.. Enumerable.Range(0, Moments).Select(_ => Milliseconds(() => stage.Run(0.5f)))];
    }

    private static void KeepQuickest(double[] quickest, double[] times)
    {
        for (var i = 0; i < Moments; i++) quickest[i] = Math.Min(quickest[i], times[i]);
    }
}

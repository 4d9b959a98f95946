namespace CornerOffice.Bench;

/// <summary>How much longer a frame takes with four times as many fighters. It should be little more than four times as long.</summary>
internal sealed class Crowd : Benchmark
{
    private const int Fights = 7;
    private const int Frames = 270;
    private const int FramesInHalfSecond = 30;

    public override string Name => "A frame with 100 fighting / with 25";
    public override double Limit => 4.5;

    /// <summary>
    /// Repeats both fights exactly, by turns. The median time of each frame counts, since the fastest time would favour the small fight.
    /// While many other programs run, the result can still be above 5: they probably take more of the processor's cache than the large
    /// fight can spare.
    /// </summary>
    public override double Measure()
    {
        var (small, large) = (new List<double[]>(), new List<double[]>());
        for (var i = 0; i < Fights; i++)
        {
            small.Add(MeasureFrames(25));
            large.Add(MeasureFrames(100));
        }
        return MedianOfEach(large).Sum() / MedianOfEach(small).Sum();
    }

    /// <summary>Returns the median of the milliseconds that half a second of a fight takes.</summary>
    public static double MeasureFight(int fighters)
    {
        var halfSeconds = MeasureFrames(fighters).Chunk(FramesInHalfSecond).Select(static frames => frames.Sum()).Order().ToList();
        return halfSeconds[halfSeconds.Count / 2];
    }

    private static double[] MeasureFrames(int fighters)
    {
        using var stage = new Stage();
        BusyTower.StartFight(stage, BusyTower.Enter(stage), fighters);
        return [.. Enumerable.Range(0, Frames).Select(_ => Milliseconds(stage.Frame))];
    }
}

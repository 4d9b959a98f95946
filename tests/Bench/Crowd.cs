namespace CornerOffice.Bench;

/// <summary>How much longer a frame takes with four times as many fighters. It should be little more than four times as long.</summary>
internal sealed class Crowd : Benchmark
{
    private const int Fights = 5;
    private const int Frames = 270;
    private const int FramesInHalfSecond = 30;

    /// <summary>Memory that is larger than the cache of usual processors: 64 MB.</summary>
    private readonly long[] _largerThanCache = new long[8 << 20];

    public override string Name => "A frame with 100 fighting / with 25";
    public override double Limit => 4.5;

    /// <summary>
    /// Repeats both fights exactly, by turns. The median time of each frame counts, since the fastest time would favour the small fight.
    /// Before each frame, the processor's cache is cleared. Otherwise the small fight would stay in it while other programs push the large
    /// one out, and the result would depend on them.
    /// </summary>
    public override double Measure()
    {
        var (small, large) = (new List<double[]>(), new List<double[]>());
        for (var i = 0; i < Fights; i++)
        {
            small.Add(MeasureFrames(25, ClearCache));
            large.Add(MeasureFrames(100, ClearCache));
        }
        return MedianOfEach(large).Sum() / MedianOfEach(small).Sum();
    }

    /// <summary>Returns the median of the milliseconds that half a second of a fight takes.</summary>
    public static double MeasureFight(int fighters)
    {
        var halfSeconds = MeasureFrames(fighters).Chunk(FramesInHalfSecond).Select(static frames => frames.Sum()).Order().ToList();
        return halfSeconds[halfSeconds.Count / 2];
    }

    private static double[] MeasureFrames(int fighters, Action? beforeFrame = null)
    {
        using var stage = new Stage();
        BusyTower.StartFight(stage, BusyTower.Enter(stage), fighters);
        var frames = new double[Frames];
        for (var i = 0; i < Frames; i++)
        {
            beforeFrame?.Invoke();
            frames[i] = Milliseconds(stage.Frame);
        }
        return frames;
    }

    private void ClearCache()
    {
        for (var i = 0; i < _largerThanCache.Length; i++) _largerThanCache[i]++;
    }
}

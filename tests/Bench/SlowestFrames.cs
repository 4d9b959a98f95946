namespace CornerOffice.Bench;

/// <summary>
/// Compares the slowest frames of a fight with the median, while the hero is moved up floor by floor and new floors are built.
/// </summary>
internal sealed class SlowestFrames : Benchmark
{
    private const int Rounds = 9;
    private const int FramesOnAFloor = 300;

    /// <summary>
    /// The number of times that the hero is moved up a floor. One more would switch off the floor on which the fight takes place.
    /// </summary>
    private const int Rides = 3;

    public override string Name => "Slowest frame in a hundred / the median";
    public override double Limit => 2;

    /// <summary>
    /// Plays everything several times, exactly alike. What makes a frame slow in the game does so each time, unlike other programs.
    /// </summary>
    public override double Measure()
    {
        var frames = MedianOfEach([.. Enumerable.Range(0, Rounds).Select(static _ => MeasureFrames())]).Order().ToList();
        return frames[frames.Count * 99 / 100] / frames[frames.Count / 2];
    }

    /// <summary>
    /// Returns the time of each frame, divided by the median of the round, because the machine can be busier in some rounds than in others.
    /// </summary>
    private static double[] MeasureFrames()
    {
        using var stage = new Stage();
        var floorIndex = 2;
        var fighters = BusyTower.StartFight(stage, BusyTower.Enter(stage, floorIndex), 25);
        var frames = new double[(Rides + 1) * FramesOnAFloor - 1];
        for (var i = 0; i < frames.Length; i++)
            frames[i] = (i + 1) % FramesOnAFloor == 0 ? Milliseconds(() => BusyTower.GoTo(stage, ++floorIndex)) : Milliseconds(stage.Frame);
        if (fighters.Exists(unit => unit == null)) throw new InvalidOperationException("The fight did not last");
        var median = frames.Order().ElementAt(frames.Length / 2);
        return [.. frames.Select(frame => frame / median)];
    }
}

namespace CornerOffice.Bench;

/// <summary>
/// Compares the slowest frames of a fight with the median, while the hero is moved up floor by floor and new floors are built.
/// </summary>
internal sealed class SlowestFrames : Benchmark
{
    private const int FramesOnAFloor = 300;

    /// <summary>
    /// The number of times that the hero is moved up a floor. One more would switch off the floor on which the fight takes place.
    /// </summary>
    private const int Rides = 3;

    public override string Name => "Slowest frame in a hundred / the median";
    public override double Limit => 2;

    public override double Measure()
    {
        using var stage = new Stage();
        var floorIndex = 2;
        var fighters = BusyTower.StartFight(stage, BusyTower.Enter(stage, floorIndex), 25);
        var frame = 0;
        var frames = Sorted(() => Milliseconds(() =>
        {
            if (++frame % FramesOnAFloor == 0) BusyTower.GoTo(stage, ++floorIndex);
            else stage.Frame();
        }), rounds: (Rides + 1) * FramesOnAFloor - 1);
        if (fighters.Exists(unit => unit == null)) throw new InvalidOperationException("The fight did not last");
        return frames[frames.Length * 99 / 100] / frames[frames.Length / 2];
    }
}

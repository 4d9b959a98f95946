namespace CornerOffice.Bench;

/// <summary>A fight goes on while the hero rides up and floors are built.</summary>
internal sealed class SlowestFrames : Benchmark
{
    public override string Name => "Slowest frame in a hundred / the median";
    public override double Limit => 2;

    public override double Measure()
    {
        using var stage = new Stage();
        var floorIndex = 2;
        BusyTower.StartFight(stage, BusyTower.Enter(stage, floorIndex), 25);
        var frame = 0;
        var frames = Sorted(() => Milliseconds(() =>
        {
            if (++frame % 300 == 0) BusyTower.GoTo(stage, ++floorIndex);
            else stage.Frame();
        }), rounds: 1500);
        return frames[frames.Length * 99 / 100] / frames[frames.Length / 2];
    }
}

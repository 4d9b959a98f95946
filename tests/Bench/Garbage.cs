namespace CornerOffice.Bench;

/// <summary>Bytes that a frame of the tower leaves for the garbage collector while nothing special happens.</summary>
internal sealed class Garbage : Benchmark
{
    public override string Name => "Garbage in a steady frame, bytes";
    public override double Limit => 0;

    public override double Measure()
    {
        using var stage = new Stage(width: 320, height: 180);
        Quality.Level = Quality.PlainLevel;
        var floor = BusyTower.Enter(stage);
        TowerRun.Empty(floor);
        stage.Run(5);
        for (var i = 0; i < 10; i++) stage.DrawFrame();

        // Sometimes a sound begins, so the median frame counts.
        return Median(() =>
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            stage.DrawFrame();
            return GC.GetAllocatedBytesForCurrentThread() - before;
        });
    }
}

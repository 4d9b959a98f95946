namespace CornerOffice.Bench;

/// <summary>Bytes that a fight leaves for the garbage collector, with all its hits, states and sounds.</summary>
internal sealed class FightGarbage : Benchmark
{
    public override string Name => "Garbage in a frame with 25 fighting, mean bytes";

    /// <summary>
    /// The limit isn't 0, because some objects are created again and again by design: a copy of each state that is played, a component
    /// for each timed push, hit records.
    /// </summary>
    public override double Limit => 800;

    public override double Measure()
    {
        const int Frames = 3600;
        using var stage = new Stage();
        BusyTower.StartFight(stage, BusyTower.Enter(stage), 25);
        EnemySpawner.Instance.Enabled = false;
        stage.Run(40);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Frames; i++) stage.Frame();
        return (GC.GetAllocatedBytesForCurrentThread() - before) / (double)Frames;
    }
}

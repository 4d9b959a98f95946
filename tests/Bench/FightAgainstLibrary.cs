namespace CornerOffice.Bench;

/// <summary>
/// All that engine and game do in a fight, against what the physics library needs for it. What the library calls during
/// its step (our filter, shapes and substep hooks) counts as its own.
/// </summary>
internal sealed class FightAgainstLibrary : Benchmark
{
    public override string Name => "A frame with 25 fighting / the library's steps in it";
    public override double Limit => 1.5;

    public override double Measure()
    {
        using var stage = new Stage();
        BusyTower.StartFight(stage, BusyTower.Enter(stage), 25);
        stage.Run(10);
        double inLibrary = 0;
        Physics.World.Solver.PreStep += _ => inLibrary -= ThreadClock.Milliseconds;
        Physics.World.Solver.PostStep += _ => inLibrary += ThreadClock.Milliseconds;
        return Median(() =>
        {
            inLibrary = 0;
            return Milliseconds(() => stage.Run(0.5f)) / inLibrary;
        });
    }
}

namespace CornerOffice.Bench;

/// <summary>Four times the fighters must not cost much more than four times the time.</summary>
internal sealed class Crowd : Benchmark
{
    public override string Name => "A frame with 100 fighting / with 25";
    public override double Limit => 5;

    /// <summary>In the first fight the runtime is still optimising.</summary>
    public override double Measure()
    {
        MeasureFight(25);
        return MeasureFight(100) / MeasureFight(25);
    }

    public static double MeasureFight(int fighters)
    {
        using var stage = new Stage();
        BusyTower.StartFight(stage, BusyTower.Enter(stage), fighters);
        return Median(() => Milliseconds(() => stage.Run(0.5f)));
    }
}

using System.Reflection;
using Jitter2;

namespace CornerOffice.Bench;

/// <summary>
/// The time of a whole frame in a fight, divided by the time that the physics library takes in it. The engine's search for contacts,
/// which replaces the library's own, counts as the library's. The engine's callbacks before and after each substep don't.
/// </summary>
internal sealed class FightAgainstLibrary : Benchmark
{
    private double _inLibrary;

    public override string Name => "A frame with 25 fighting / the library's steps in it";

    /// <summary>
    /// A value of 1 would mean that only the library takes time. About half of what is above 1 comes from the casts with which every
    /// figure looks for the ground in each step.
    /// </summary>
    public override double Limit => 1.8;

    public override double Measure()
    {
        using var stage = new Stage();
        BusyTower.StartFight(stage, BusyTower.Enter(stage), 25);
        stage.Run(10);
        CountFromStartOfStep();
        Physics.World.Solver.PostStep += _ => _inLibrary += ThreadClock.Milliseconds;
        LeaveOut(nameof(World.PreSubStep));
        LeaveOut(nameof(World.PostSubStep));
        return Median(() =>
        {
            _inLibrary = 0;
            return Milliseconds(() => stage.Run(0.5f)) / _inLibrary;
        });
    }

    /// <summary>Starts the clock at the beginning of the library's step, before the engine searches for contacts.</summary>
    private void CountFromStartOfStep()
    {
        var listeners = typeof(World).GetField(nameof(World.PreStep), BindingFlags.Instance | BindingFlags.NonPublic)!;
        var engine = (World.WorldStep)listeners.GetValue(Physics.World.Solver)!;
        listeners.SetValue(Physics.World.Solver, new World.WorldStep(_ => _inLibrary -= ThreadClock.Milliseconds) + engine);
    }

    /// <summary>Subtracts the time that the engine's callbacks take within a step of the library.</summary>
    private void LeaveOut(string moment)
    {
        var listeners = typeof(World).GetField(moment, BindingFlags.Instance | BindingFlags.NonPublic)!;
        var engine = (World.WorldStep)listeners.GetValue(Physics.World.Solver)!;
        listeners.SetValue(Physics.World.Solver, new World.WorldStep(step =>
        {
            _inLibrary += ThreadClock.Milliseconds;
            engine(step);
            _inLibrary -= ThreadClock.Milliseconds;
        }));
    }
}

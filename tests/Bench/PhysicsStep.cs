/*
 * Times twenty steps of the engine and then twenty of the bare library on the same running world,
 * and divides the first time by the second. For the library's turn, reflection takes the listeners
 * off its two substep events, and they are put back before the round ends.
 */
using System.Reflection;
using Jitter2;

namespace CornerOffice.Bench;

/// <summary>A step with many fighters, against the physics library alone with the same bodies and joints.</summary>
internal sealed class PhysicsStep : Benchmark
{
    private const int Fighters = 25;

    /// <summary>When the library calls the engine.</summary>
    private static readonly FieldInfo[] _moments =
        [.. new[] { nameof(World.PreSubStep), nameof(World.PostSubStep) }.Select(name => typeof(World).GetField(name, BindingFlags.Instance | BindingFlags.NonPublic)!)];

    public override string Name => $"Physics step, {Fighters} fighters / library alone";
    public override double Limit => 1.3;

    public override double Measure()
    {
        using var stage = new Stage();
        Scenes.Load("first-floor");
        var fighter = Assets.Find<GameObject>("hero")!;
        // 25 / 2 is 12 in whole numbers, so the fighters stand one unit apart from x = -12 to 12.
        for (var i = 0; i < Fighters; i++) EngineObject.Instantiate(fighter, new(i - Fighters / 2, 1, 0), Quaternion.Identity);
        stage.Run(2);

        var library = Physics.World.Solver;
        return Median(() =>
        {
            stage.Run(0.1f);
            var whole = Milliseconds(() => Repeat(() => Physics.Step(Time.PhysicsStep)));
            stage.Run(0.1f);
            // Kept in the order of _moments, because the loop below puts them back by index.
            // Without them, the next round would run without the engine's callbacks.
            var listeners = _moments.Select(moment => moment.GetValue(library)).ToArray();
            foreach (var moment in _moments) moment.SetValue(library, null);
            var alone = Milliseconds(() => Repeat(() => library.Step(Time.PhysicsStep, multiThread: false)));
            for (var i = 0; i < _moments.Length; i++) _moments[i].SetValue(library, listeners[i]);
            return whole / alone;
        });
    }

    private static void Repeat(Action step)
    {
        for (var i = 0; i < 20; i++) step();
    }
}

namespace CornerOffice.Engine.Tests;

public sealed class StepTests
{
    [Fact]
    public void TheSameScriptGivesTheSameFallAndAStepLeavesNoGarbage() => Assert.Equal(Fall(), Fall());

    /// <summary>A step takes the longer, the more pairs the solver keeps an eye on.</summary>
    [Fact]
    public void WhoIsFastIsOnlyComparedWithWhatIsNear()
    {
        using var stage = new Stage();
        for (var i = 0; i < 10; i++) Things.Floating(new(2 * i, 0, 0)).Velocity = new(20, 0, 0);
        stage.Run(1);
        Assert.Equal(0, Physics.World.Solver.DynamicTree.HashSetInfo.Count);
    }

    private static Vector3 Fall()
    {
        using var stage = new Stage();
        Things.Box(default, new(100, 1, 100));
        var bodies = Enumerable.Range(0, 40).Select(i => Things.Ball(new(i % 5 * 0.9f, 2 + i, i % 3 * 0.3f))).ToArray();
        stage.Run(3);
        var before = GC.GetAllocatedBytesForCurrentThread();
        stage.Run(1);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1000);
        return bodies.Aggregate(Vector3.Zero, (sum, body) => sum + body.Position);
    }
}

/*
 * Drops 40 balls onto a floor twice, each time in a new stage, and compares the sums of their
 * final positions.
 */
namespace CornerOffice.Engine.Tests;

public sealed class StepTests
{
    [Fact]
    public void PhysicsStepsAreRepeatableAndAllocateNothing() => Assert.Equal(Fall(), Fall());

    private static Vector3 Fall()
    {
        using var stage = new Stage();
        Things.Box(default, new(100, 1, 100));
        var bodies = Enumerable.Range(0, 40).Select(i => Things.Ball(new(i % 5 * 0.9f, 2 + i, i % 3 * 0.3f))).ToArray();
        // These three seconds come before the measurement, so memory that is allocated once at the
        // start does not count.
        stage.Run(3);
        var before = GC.GetAllocatedBytesForCurrentThread();
        stage.Run(1);

        // Even one object in each of the 60 frames would take more than 1000 bytes.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1000);
        return bodies.Aggregate(Vector3.Zero, (sum, body) => sum + body.Position);
    }
}

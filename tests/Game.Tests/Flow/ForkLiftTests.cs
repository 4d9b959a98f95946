/*
 * Drives the fork lift with held keys and reads its position and tilt, to check that it obeys one
 * or two drivers, keeps them aboard, lands upright and stays within its yard. Each test loads the
 * "forklift" scene and lets it settle for a second before it measures or steers.
 */
namespace CornerOffice.Tests.Flow;

public sealed class ForkLiftTests : GameTest
{
    [Fact]
    public void TheForkLiftTakesItsDriverBothWaysAndTipsBack()
    {
        Enter(players: 1, "forklift");
        Stage.Run(1);
        var forkLift = Scenes.FindFirst<ForkLiftController>()!.Transform;
        var start = forkLift.Position.X;
        // The three drives build on each other: more than 5 units to the right, then back to
        // within 1 of the start, then tipped until the forward direction points upward by more
        // than 0.1.
        Drive(Key.D, () => forkLift.Position.X > start + 5);
        Drive(Key.A, () => forkLift.Position.X < start + 1);
        Drive(Key.W, () => forkLift.Forward.Y > 0.1f);

        void Drive(Key key, Func<bool> isThere)
        {
            Stage.Hands.Hold(key);
            Assert.True(Stage.RunUntil(isThere, 3), $"{key} does not move the fork lift far enough");
            Stage.Hands.Release(key);
            // The hero has to be within one unit of the fork lift after each drive, so a driver
            // who was left behind fails the test.
            Assert.InRange(TowerRun.Hero().Position.X - forkLift.Position.X, -1, 1);
        }
    }

    [Fact]
    public void TwoDriversStayOnAndTheSecondCanAlsoDriveAlone()
    {
        Enter(players: 2, "forklift");
        Stage.Run(1);
        var forkLift = Scenes.FindFirst<ForkLiftController>()!.Transform;
        var goal = forkLift.Position.X + 5;
        Stage.Hands.Hold(Key.D);
        Stage.Hands.Hold(Key.Right);
        Stage.WaitFor(() => forkLift.Position.X > goal, 3);
        for (var player = 0; player < 2; player++) Assert.InRange(TowerRun.Hero(player).Position.X - forkLift.Position.X, -1, 1);

        Stage.Hands.Release(Key.D);
        Stage.Hands.Release(Key.Right);
        // Only the second player's key is held now, so the way back is that player's doing.
        Stage.Hands.Hold(Key.Left);
        Stage.WaitFor(() => forkLift.Position.X < goal - 2, 3);
    }

    [Fact]
    public void AWildDriveEndsOnFourWheels()
    {
        Enter(players: 1, "forklift");
        Stage.Run(1);
        var forkLift = Scenes.FindFirst<ForkLiftController>()!.Transform;
        foreach (var (key, seconds) in new[] { (Key.D, 2.5f), (Key.W, 1), (Key.D, 2), (Key.A, 1), (Key.S, 1), (Key.D, 2), (Key.A, 1.5f) })
        {
            Stage.Hands.Hold(key);
            Stage.Run(seconds);
            Stage.Hands.Release(key);
        }
        Stage.Run(1);
        Assert.InRange(forkLift.Up.Y, 0.9f, 1);
    }

    [Theory]
    [InlineData(Key.A)]
    [InlineData(Key.D)]
    public void ADriverCannotClimbOutOfTheYard(Key towardEnd)
    {
        Enter(players: 1, "forklift");
        Stage.Run(1);
        Stage.Hands.Hold(towardEnd);
        // Sixty jumps, a quarter of a second apart, press against the end of the yard for 15
        // seconds.
        for (var jumps = 0; jumps < 60; jumps++)
        {
            Stage.Hands.Tap(Key.Space);
            Stage.Run(0.25f);
            Assert.InRange(TowerRun.Hero().Position.Y, 0, 6);
        }
    }

    [Fact]
    public void ThingsThatFallOffTheEdgeAreRemoved()
    {
        Enter(players: 1, "forklift");
        var crate = Scenes.FindFirst<BreakableProp>()!;
        crate.Transform.Position = new(0, -1, 20);
        // The variable is never reassigned. The comparison becomes true because a destroyed object
        // counts as equal to null.
        Stage.WaitFor(() => crate == null, 12);
    }
}

/*
 * Checks states that carry a body from one place to another: dodging, tumbling, walking in depth
 * and running uphill. Each test opens its own ring, starts the state or steers the hero, runs the
 * ring and then compares positions.
 */
namespace CornerOffice.Tests.States;

public sealed class MovingStateTests
{
    [Fact]
    public void ADodgeRollsThroughOneFoeAndPushesTheNextAway()
    {
        using var ring = new Ring();
        var (first, next) = (ring.Send(1), ring.Send(4.1f));
        var hero = ring.Hero;
        ring.Run(0.5f);
        var dodge = Assets.Find<DodgingMovementState>("Dodge")!;
        hero.Movement.PlayMovementState(dodge, true);
        ring.WaitFor(() => !hero.Movement.IsCurrentlyPlaying(dodge), 1.5f);
        // Past 3 while the first foe is still within 0.2 of its place at 1 means that the hero
        // went through it.
        Assert.True(hero.Position.X > 3);
        Assert.Equal(1, first.Position.X, 0.2f);

        ring.Run(0.3f);
        // The foe started at 4.1, so it was pushed at least 0.8, without losing health.
        Assert.True(next.Position.X > 4.9f);
        Assert.Equal(next.Health.MaxHealth, next.Health.CurrentHealth);
    }

    [Fact]
    public void ADodgingHeroTakesNoDamage()
    {
        using var ring = new Ring();
        var health = ring.Hero.Health;
        ring.Hero.Movement.PlayMovementState(Assets.Find<DodgingMovementState>("Dodge"), true);
        health.TakeDamage(new(null, 5, DamageType.Bullet, null));
        Assert.Equal(health.MaxHealth, health.CurrentHealth);
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void AFallenWorkerGetsUpUnlessItIsStunned(bool isAwake, float height)
    {
        using var ring = new Ring();
        var worker = ring.Send(3).Movement;
        ring.Run(0.5f);
        if (!isAwake) worker.SetStunTime(5);
        worker.PlayMovementState(worker.tumblingState, true);
        worker.AddVelocityToAllBodies(new(3, 2));
        ring.Run(0.8f);
        Assert.True(worker.Torso.Position.Y < 0.5f);
        ring.Run(2);
        // Rounding turns the height into a yes or no: 1 for a standing worker, 0 for one whose
        // torso is still below 0.5.
        Assert.Equal(height, MathF.Round(worker.Torso.Position.Y));
    }

    [Fact]
    public void AWorkerWhoWalksToTheFrontStaysThere()
    {
        using var ring = new Ring();
        var worker = ring.Send(3).Movement;
        ring.Run(0.5f);
        var walk = DataAsset.Create<MoveInZMovementState>("Walk");
        (walk.targetZ, walk.takeFullControl, walk.fullBodyAnimationState) = (-1.5f, true, "Run");
        worker.PlayMovementState(walk, true);
        ring.WaitFor(() => !worker.IsCurrentlyPlaying(walk), 2);
        ring.Run(2);
        Assert.Equal(-1.5f, worker.Torso.Position.Z, 0.1f);
        Assert.False(worker.IsWalkingOnXZPlane);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void ARunGoesUpASlope(int way)
    {
        using var ring = new Ring();
        // Position and tilt both change sign with the way, so the slope rises away from the hero
        // on either side. Its lower end is about 1.55 below its middle, near the floor.
        Figures.Build(new(way * 7, 1.45f, 0), new(12, 0.2f, 6)).Transform.Rotation = Quaternion.Euler(0, 0, way * 15);
        ring.Hero.GameObject.Lead().Way = way;
        ring.WaitFor(() => ring.Hero.Position.X * way > 7, 1.6f);
        Assert.InRange(ring.Hero.Position.Y, 2, 3);
    }
}

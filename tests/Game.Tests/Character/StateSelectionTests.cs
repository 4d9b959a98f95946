/*
 * Checks the rules by which an intern's movement states replace each other, and how stuns begin
 * and end. The constructor switches off the worker's AI and adds a puppet, so that only the test
 * and the physics drive the worker. Tests request states by name through State, let _stage run,
 * and compare the state that plays. A few also check the edge of the level and standing on things
 * that are not ground.
 */
namespace CornerOffice.Tests.Character;

/// <summary>Which state may interrupt which, and what stun does.</summary>
public sealed class StateSelectionTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly CharacterMovement _worker;

    public StateSelectionTests()
    {
        Figures.LayFloor();
        _worker = Figures.Spawn(0, 0, "intern").RequireComponent<CharacterMovement>();
        _worker.AI!.Enabled = false;
        _worker.GameObject.Lead();
        _stage.Run(0.5f);
    }

    public void Dispose() => _stage.End();

    /// <summary>
    /// Even <c>forceInterrupt</c> doesn't restart the state "Get Up". While the character lives, it doesn't interrupt a state with
    /// <c>cannotEverBeInterruptedWhileAlive</c> either.
    /// </summary>
    [Fact]
    public void OnlyForceReplacesAStateThatCannotBeInterrupted()
    {
        _worker.PlayMovementState(State("Get Up"), true);
        // Each line relies on "Get Up" still playing: an unforced request fails, a forced restart
        // of the same state fails, and only then does a forced change to another state succeed.
        Assert.False(_worker.PlayMovementState(State("Idle"), false));
        Assert.False(_worker.PlayMovementState(State("Get Up"), true));
        Assert.True(_worker.PlayMovementState(State("Idle"), true));

        _worker.CurrentMovementState!.cannotEverBeInterruptedWhileAlive = true;
        // Both ways of starting a state must refuse. If either returned true, the whole expression
        // would be true.
        Assert.False(_worker.PlayMovementState(State("Duck"), true) || _worker.TryImposeMovementState(State("Duck"), true));
        Kill();
        Assert.True(_worker.IsCurrentlyPlaying(State("Death")));
    }

    [Fact]
    public void AQueuedStateFollowsWhateverRuns()
    {
        _worker.PlayMovementState(State("Get Up"), true);
        _worker.QueueMovementState(State("Duck"));
        // "Get Up" does not yield to an unforced request, so the queued state gets its turn only
        // when the running one is ended here.
        _worker.ExitState();
        Assert.True(_worker.IsCurrentlyPlaying(State("Duck")));
    }

    [Fact]
    public void AWorkerWhoIgnoresAStunPlaysADistractedState()
    {
        _worker.ChangeIgnoreDistractionMoves(State("Idle Distracted"), State("Run Distracted"));
        // The stun is refused even when forced, yet it has an effect: from now on the distracted
        // versions of idling and running are played.
        Assert.False(_worker.TryImposeMovementState(State("Stunned"), true));
        _stage.Run(0.5f);
        Assert.True(_worker.IsCurrentlyPlaying(State("Idle Distracted")));
        _worker.RequireComponent<Puppet>().Way = 1;
        _stage.Run(0.2f);
        Assert.True(_worker.IsCurrentlyPlaying(State("Run Distracted")));
    }

    [Fact]
    public void AWorkerWhoKeepsFacingOneWayRunsBackwards()
    {
        var figure = Figures.Spawn(5, 0, "backing-intern");
        var worker = figure.RequireComponent<CharacterMovement>();
        worker.AI!.Enabled = false;
        figure.Lead().Way = -1;
        _stage.Run(0.7f);
        Assert.True(worker.IsCurrentlyPlaying(worker.runBackwardsState));
        // The worker moves from x 5 to below 4.5 while still facing right.
        Assert.Equal(1, worker.FacingDirection);
        Assert.True(worker.Position.X < 4.5f);
    }

    [Fact]
    public void AStunEndsOnTimeAndItsExitStatesAlternate()
    {
        _worker.ChangeExitStunMoves([State("Break Out"), State("Get Up")]);
        // The third round shows that the choice returns to the first exit state after the last.
        foreach (var exit in new[] { "Break Out", "Get Up", "Break Out" })
        {
            _worker.SetStunTime(0.3f);
            _stage.Run(0.25f);
            Assert.True(_worker.IsStunned);
            // The stun of 0.3 s must still hold at 0.25 s and have given way to the exit state by
            // 0.4 s.
            _stage.WaitFor(() => _worker.IsCurrentlyPlaying(State(exit)), 0.15f);
            // Lets the exit state finish before the next stun.
            _stage.Run(1.5f);
        }
    }

    [Fact]
    public void ALongStunEndsInABreakoutWithAMomentOfInvulnerability()
    {
        _worker.breakOutOfStunState = State("Break Out");
        _worker.SetStunTime(10);
        // A stun set to 10 s must be cut short after at most 2.2 s.
        _stage.WaitFor(() => _worker.IsCurrentlyPlaying(State("Break Out")), 2.2f);
        Assert.False(_worker.IsStunned);
        var health = _worker.Health.CurrentHealth;
        // Struck right as the breakout begins, the worker must lose no health.
        _worker.Health.TakeDamage(new(null, 1, DamageType.Melee, null));
        Assert.Equal(health, _worker.Health.CurrentHealth);
    }

    [Theory]
    [InlineData(15.5f, true)]
    [InlineData(16.5f, false)]
    [InlineData(-16.5f, false)]
    public void FiguresBeyondTheEdgeOfTheLevelDie(float x, bool lives)
    {
        // TeleportPosition takes an offset, so the torso's present x is subtracted to land exactly
        // at x.
        _worker.CharacterPhysics.TeleportPosition(new(x - _worker.Torso.Position.X, 0), true);
        _stage.Run(0.1f);
        Assert.Equal(lives, _worker.Health.IsAlive);
    }

    [Theory]
    [InlineData(0.15f)]
    [InlineData(0.4f)]
    public void AHeroCanRunOffThingsThatAreNotGround(float height)
    {
        // Centred at half its height, the block rests on y 0 and its top is at the height where
        // the hero is spawned. It reaches from x -6 to -4.
        Figures.Build(new(-5, height / 2, 0), new(2, height, 2), LayerNumbers.Default);
        var hero = Figures.Spawn(-5, height).RequireComponent<CharacterMovement>();
        var puppet = hero.GameObject.Lead();
        _stage.Run(1);
        // Though it rests on the block, the hero counts as in the air, because the block is not on
        // the ground layer. It must be able to run off all the same.
        Assert.True(hero.IsInAir(0.7f, 0), "The hero counts as standing on the thing");
        puppet.Way = -1;
        // x -7 is one unit past the block's left edge.
        _stage.WaitFor(() => hero.Position.X < -7, 1);
    }

    [Fact]
    public void AWorkerWhoTumblesFallsAndGetsUpAgain()
    {
        _worker.TumbleFromStanding();
        _stage.WaitFor(() => _worker.Head.Position.Y < 0.5f, 1.5f);
        // Being idle is not enough, since the body could still be lying or leaning, so the posture
        // is checked as well.
        _stage.WaitFor(() => _worker.IsIdle() && _worker.GameObject.IsUpright(), 3);
    }

    private static CharacterMovementState State(string name) => Assets.Find<CharacterMovementState>(name)!;

    private void Kill() => _worker.Health.TakeDamage(new(null, 100, DamageType.OutOfBounds, null));
}

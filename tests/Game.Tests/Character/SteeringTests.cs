/*
 * Steers heroes and workers in a simulated scene and checks where their bodies end up. Nothing
 * moves until the stage runs, so a test sets input, runs some seconds and then reads positions.
 * Two tests load a whole floor and press keys on the stage's hands; where others steer, they take
 * a puppet with Lead and set its fields, which keep their values until the test changes them. The
 * stage is shared within a test only, since xUnit builds a new instance for each case and disposes
 * of it afterwards.
 */
namespace CornerOffice.Tests.Character;

/// <summary>How a hero reacts to input.</summary>
public sealed class SteeringTests : IDisposable
{
    /// <summary>
    /// RiseOf counts 90 frames as 1.5 s, so this delay is about three frames.
    /// </summary>
    private const float MaxDelaySeconds = 0.05f;

    private readonly Stage _stage = new();

    public void Dispose() => _stage.End();

    [Theory]
    [InlineData(Key.D, 0.01f, 0)]
    [InlineData(Key.A, -0.01f, 0)]
    [InlineData(Key.Space, 0, 0.02f)]
    public void AKeyMovesTheHeroWithin50Milliseconds(Key key, float x, float y)
    {
        var hero = JoinAndSpawn();
        var start = hero.Torso.Position;
        _stage.Hands.Hold(key);
        _stage.Run(MaxDelaySeconds);
        var way = hero.Torso.Position - start;
        // Multiplying by x lets one check serve both directions: for -0.01 the hero must have
        // moved to -0.01 or further left. For Space x is 0, so the first half holds anyway and
        // only the rise of 0.02 counts.
        Assert.True(x * way.X >= x * x && way.Y >= y, $"{way}");
    }

    [Theory]
    [InlineData(0, 1, 1.6f)]
    [InlineData(0.25f, 2, 2.5f)]
    public void ALongerPressJumpsHigherAndTheShortestOneStillJumps(float seconds, float least, float most)
    {
        var hero = JoinAndSpawn();
        _stage.Hands.Hold(Key.Space);
        // With 0 seconds no frame runs between press and release, so the jump must come from a key
        // that is already up when the next frame starts.
        if (seconds > 0) _stage.Run(seconds);
        _stage.Hands.Release(Key.Space);
        Assert.InRange(RiseOf(hero), least, most);
    }

    [Fact]
    public void StandingFeetDoNotSlide()
    {
        Figures.LayFloor();
        var figure = Figures.Spawn(0);
        var puppet = figure.Lead();
        puppet.Way = 1;
        _stage.Run(0.6f);
        puppet.Way = 0;
        // The figure gets time to brake and settle before the spots of its feet are taken.
        _stage.Run(1.2f);

        var (left, right) = (figure.Transform.Find("LeftFootEnd")!, figure.Transform.Find("RightFootEnd")!);
        var (leftSpot, rightSpot) = (left.Position.X, right.Position.X);
        for (var second = 0; second < 20; second++)
        {
            _stage.Run(0.5f);
            // Each check compares with the first spot, not the previous one, so that slow drift
            // adds up over the 10 s: 0.03 per step would fail at the fourth step, with 0.12.
            Assert.Equal(leftSpot, left.Position.X, 0.1f);
            Assert.Equal(rightSpot, right.Position.X, 0.1f);
        }
    }

    /// <summary>
    /// The two ranges don't overlap: a worker's single jump ends at 2.6 at most, while a hero's
    /// second jump must carry it to at least 2.7.
    /// </summary>
    [Fact]
    public void AHeroJumpsAgainInTheAirAndAWorkerDoesNot()
    {
        Figures.LayFloor();
        Assert.InRange(JumpTwice("hero"), 2.7f, 4);
        Assert.InRange(JumpTwice("intern"), 1.8f, 2.6f);

        float JumpTwice(string template)
        {
            var figure = Figures.Spawn(0, 0, template);
            var puppet = figure.Lead();
            _stage.Run(0.5f);
            puppet.Jump = true;
            _stage.Run(0.3f);
            puppet.Jump = false;
            // The button must be up for a moment, or the second jump would only be a longer first
            // press.
            _stage.Run(0.05f);
            puppet.Jump = true;
            // Jump stays pressed while the rise is measured. The figure is already in the air
            // here, which does no harm because RiseOf measures from the floor and not from the
            // current height.
            var rise = RiseOf(figure.RequireComponent<CharacterMovement>());
            // The next figure spawns at the same place, so this one has to be gone at once.
            EngineObject.DestroyImmediate(figure);
            return rise;
        }
    }

    [Theory]
    [InlineData(0.1f, true)]
    [InlineData(0.2f, true)]
    [InlineData(0.4f, true)]
    [InlineData(0.05f, false)]
    [InlineData(0.5f, false)]
    public void AFriendNearbyDoesNotKeepAHeroFromJumping(float distance, bool isAlive)
    {
        Figures.LayFloor();
        new GameObject("Managers").AddComponent<UnitManager>();
        var hero = Figures.Spawn(0);
        var friend = Figures.Spawn(distance).RequireComponent<Unit>();
        if (!isAlive)
        {
            friend.Health.TakeDamage(new(null, 100, DamageType.Force, data: null));
            // The body needs time to fall before it is laid at the hero's feet, 0.06 or 0.6 away
            // for the two dead cases.
            _stage.Run(1.5f);
            TowerRun.Put(friend.Movement, new(1.2f * distance, 0.2f));
        }
        _stage.Run(0.3f);

        hero.Lead().Jump = true;
        // A mere tap rises at most 1.6 in the test of press lengths, so more than 1.7 shows that
        // the friend didn't cut the held jump short.
        Assert.True(RiseOf(hero.RequireComponent<CharacterMovement>()) > 1.7f);
    }

    [Fact]
    public void AHeroCanDropThroughAPlatformAndJumpUpOntoIt()
    {
        Figures.LayFloor();
        // The top of the platform is at 1.95 + 0.05 = 2. A torso 0.85 above the feet is therefore
        // at about 2.85 on the platform and at 0.85 on the floor, which the ranges below enclose.
        Figures.Build(new(0, 1.95f), new(4, 0.1f, 4), LayerNumbers.OneWayPlatform);
        var figure = Figures.Spawn(0, 2);
        var torso = figure.Body("Torso");
        var puppet = figure.Lead();
        _stage.Run(1);
        Assert.InRange(torso.Position.Y, 2.7f, 3);

        puppet.Down = true;
        _stage.Run(0.5f);
        puppet.Down = false;
        _stage.Run(0.5f);
        Assert.InRange(torso.Position.Y, 0.7f, 1);

        puppet.Jump = true;
        _stage.Run(0.3f);
        puppet.Jump = false;
        var hero = figure.RequireComponent<CharacterMovement>();
        // RunUntil tells whether the condition came true in time. It must not: an idle hero with
        // its torso below 2.6 would have its feet below the platform's top.
        Assert.False(_stage.RunUntil(() => hero.IsIdle() && torso.Position.Y < 2.6f, 0.5f), "The hero stood inside the platform");
        _stage.Run(1.5f);
        Assert.InRange(torso.Position.Y, 2.7f, 3);
    }

    /// <summary>
    /// The figures hang head down with their legs above the platform, as after a hit from below. Legs alone must not hold a figure there.
    /// </summary>
    [Fact]
    public void NobodyHangsHeadDownInAPlatform()
    {
        Figures.LayFloor();
        // The platform reaches from 1.9 to 2.1, so a figure at 1.7 or lower has dropped out of it.
        Figures.Build(new(0, 2), new(60, 0.2f, 4), LayerNumbers.OneWayPlatform);
        var figures = new[] { 2.6f, 2.7f, 2.8f }.SelectArray((feet, i) => EngineObject.Instantiate(
            Assets.Find<CharacterMovement>("hero")!, new(4 * i, feet, 0), Quaternion.Euler(180, 90, 0)));
        _stage.Run(1);
        Assert.All(figures, static figure => Assert.InRange(figure.Position.Y, 0, 1.7f));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AHeroCanLeapFromTheTopOfALadderOntoADeck(bool keepsHoldingUp)
    {
        Figures.LayFloor();
        EngineObject.Instantiate(Assets.Find<Ladder>("ladder")!);
        // The deck ends at x = -0.9 and its top is at 4. The hero, who climbs at the ladder, must
        // therefore cross a gap to the left.
        Figures.Build(new(-15.9f, 3.9f), new(30, 0.2f, 4), LayerNumbers.OneWayPlatform);
        var figure = Figures.Spawn(0);
        var hero = figure.RequireComponent<CharacterMovement>();
        var hands = figure.Lead();
        _stage.Run(0.5f);
        hands.Up = true;
        _stage.WaitFor(() => hero.Position.Y > 3.8f, 4);

        (hands.Way, hands.Up) = (-1, keepsHoldingUp);

        // For the whole 2.5 s the hero may not sink more than 0.5 below the top of the deck.
        Assert.False(_stage.RunUntil(() => hero.Position.Y < 3.5f, 2.5f), $"The hero fell through at {hero.Position}");
    }

    [Fact]
    public void AHeroSlidesDownAWallSlowlyAndKicksOffItWithOnePress()
    {
        Figures.LayFloor();
        // The face of the wall is at x = 2.5, so the hero starts 1.5 away from it.
        Figures.Build(new(3, 5), new(1, 10, 4));
        var figure = Figures.Spawn(1);
        var hero = figure.RequireComponent<CharacterMovement>();
        var puppet = figure.Lead();
        _stage.Run(0.3f);
        (puppet.Way, puppet.Jump) = (1, true);
        _stage.Run(0.3f);
        puppet.Jump = false;
        _stage.WaitFor(() => hero.IsCurrentlyPlaying(hero.wallSlideMovementState), 1);
        _stage.Run(0.4f);
        Assert.InRange(hero.Torso.Velocity.Y, -2, 0);

        // The hero still steers towards the wall when the jump begins, and turns away only 0.1 s
        // later.
        puppet.Jump = true;
        _stage.Run(0.1f);
        (puppet.Jump, puppet.Way) = (false, -1);
        _stage.Run(0.3f);
        Assert.True(hero.Position.X < 1.8f && hero.Position.Y > 1.5f);
        // The kick must come from the wall and not use the jump in the air, which would also carry
        // the hero away.
        Assert.True(hero.LastAirJumpTime < 0);
    }

    [Theory]
    [InlineData(0, 1, false)]
    [InlineData(5, 1, true)]
    [InlineData(5, 0, false)]
    public void AHeroWhoLandsRunningFromHighUpRolls(float height, int way, bool rolls)
    {
        Figures.LayFloor();
        var figure = Figures.Spawn(-15, height);
        figure.Lead().Way = way;
        var hero = figure.RequireComponent<CharacterMovement>();
        // Where no roll is expected, the full 1.5 s must pass without one.
        Assert.Equal(rolls, _stage.RunUntil(() => hero.IsCurrentlyPlaying(hero.rollForwardState), 1.5f));
        _stage.Run(0.7f);
        Assert.True(hero.IsRunning() || hero.IsIdle());
        Assert.Equal(1, hero.Health.NormalizedHealth);
    }

    [Theory]
    [InlineData(0.15f, "Struggle To Balance")]
    [InlineData(0.6f, "Jump Down")]
    public void AHeroStrugglesToBalanceAtAnEdgeAndFallsBeyondIt(float beyondEdge, string state)
    {
        // The ground ends at x = 0 with its top at 0, so the spawn position equals the distance
        // beyond the edge. No floor is laid, which leaves nothing underneath.
        Figures.Build(new(-5, -0.5f), new(10, 1, 4));
        var hero = Figures.Spawn(beyondEdge).RequireComponent<CharacterMovement>();
        _stage.WaitFor(() => hero.IsCurrentlyPlaying(Assets.Find<CharacterMovementState>(state)), 0.3f);
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(0, -1)]
    [InlineData(-0.7f, 0.7f)]
    public void InTopDownLevelsAHeroRunsAndFacesWhereItIsSteered(float x, float z)
    {
        Figures.LayFloor();
        // The level is set before the hero is created, so that the hero starts its life in a
        // top-down level.
        LevelManager.SetLevelBeingLoaded(LevelInfo.RoroduzadFacility);
        var figure = EngineObject.Instantiate(Assets.Find<GameObject>("hero")!);
        var torso = figure.Body("Torso");
        var puppet = figure.Lead();
        var way = new Vector3(x, 0, z);
        _stage.Run(0.5f);
        puppet.CameraNormalisedXZDirection = way;
        _stage.Run(1);
        // The hero starts at the origin, so its position on the ground is also the path it took. A
        // product above 0.95 allows it to stray by less than 19 degrees.
        Assert.True(Vector3.Dot(torso.Position.WithY(0).Normalized, way) > 0.95f && torso.Position.Magnitude > 3);
        Assert.True(Vector3.Dot(torso.Transform.Forward, way) > 0.9f);
    }

    private CharacterMovement JoinAndSpawn()
    {
        Scenes.Load("first-floor");
        _stage.Run(1);
        return PlayerManager.Main!.VontelHero!.Movement;
    }

    /// <summary>Returns how far the torso rises above its standing height of 0.85 within 1.5 s.</summary>
    private float RiseOf(CharacterMovement figure)
    {
        var highest = 0f;
        // Looking at every frame catches the peak between two longer runs. A figure that only
        // stands yields 0. The height counts from y = 0, so the result is a rise only over a floor
        // at that height.
        for (var i = 0; i < 90; i++)
        {
            _stage.Frame();
            highest = MathF.Max(highest, figure.Torso.Position.Y);
        }
        return highest - 0.85f;
    }
}

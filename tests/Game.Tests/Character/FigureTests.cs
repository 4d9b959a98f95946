/*
 * Measures a physically simulated figure against ranges for position, speed and direction. The
 * constructor runs the stage for 1 s after spawning, so each test begins with a figure that has
 * had time to settle. The tests then disturb it through its puppet, a force, a state or a
 * teleport, advance _stage, and read the rigidbodies of its parts. Where a brief peak matters,
 * such as a jolt or a swing, they sample after every frame instead of only at the end.
 */
namespace CornerOffice.Tests.Character;

/// <summary>Tests that a figure stands, runs, turns, falls and gets up as a player expects.</summary>
public sealed class FigureTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly GameObject _figure;
    private readonly CharacterMovement _movement;
    private readonly Puppet _puppet;
    private readonly CharacterPhysics _physics;
    private readonly Rigidbody _torso;

    public FigureTests()
    {
        Figures.LayFloor();
        _figure = Figures.Spawn(0);
        _movement = _figure.RequireComponent<CharacterMovement>();
        _puppet = _figure.Lead();
        _physics = _figure.RequireComponent<CharacterPhysics>();
        _torso = _figure.Body("Torso");
        _stage.Run(1);
    }

    public void Dispose() => _stage.End();

    [Fact]
    public void OnlyBodyPartsInsideTheGroundCountAsStuck()
    {
        var stuck = new List<Collider>();
        _movement.FindBodyPartsInsideGroundOrOnOtherFloor(stuck);
        Assert.Empty(stuck);
        Assert.False(_movement.SomeBodyPartsAreInsideFloor());

        // A tiny block at the centre of the head overlaps the head alone, which is why the torso
        // must be missing from the list.
        Figures.Build(_movement.Head.WorldCenterOfMass, Vector3.One * 0.05f);
        _movement.FindBodyPartsInsideGroundOrOnOtherFloor(stuck);
        Assert.True(_movement.SomeBodyPartsAreInsideFloor());
        Assert.Contains(_movement.Head.RequireComponent<Collider>(), stuck);
        Assert.DoesNotContain(_torso.RequireComponent<Collider>(), stuck);
    }

    [Fact]
    public void AFigureStandsStillForHalfAMinute()
    {
        var spot = _torso.Position.X;
        _stage.Run(30);
        Assert.Equal(spot, _torso.Position.X, 0.1f);
        Assert.InRange(_torso.WorldCenterOfMass.Y, 0.8f, 0.9f);
        Assert.InRange(_figure.Transform.Find("LeftFootEnd")!.Position.Y, -0.02f, 0.08f);
        Assert.True(_figure.IsUpright());
    }

    [Theory]
    [InlineData(5, 1)]
    [InlineData(-5, 1)]
    [InlineData(5, -1)]
    public void AShovedFigureSwaysAndIsUprightWithinASecond(float speed, int facing)
    {
        _movement.ForceFacingDirection(facing);
        // Gives the figure time to finish turning, so that the third case is a shove from behind
        // its back-to-front direction reversed, not a shove in mid-turn.
        _stage.Run(1);
        _physics.AddForce(new(speed, 0, 0), ForceMode.VelocityChange);
        _stage.Run(0.15f);
        // The shove must really move the torso, so a figure pinned to its place would fail. The
        // two runs, 0.15 s and 0.85 s, add up to the second allowed.
        Assert.True(MathF.Abs(_torso.Position.X) > 0.15f);
        _stage.Run(0.85f);
        Assert.True(_figure.IsUpright());
    }

    [Fact]
    public void AFigureTurnsRoundWithinAThirdOfASecond()
    {
        _movement.ForceFacingDirection(-1);
        // A forward x of -0.9 is within about 26 degrees of facing fully left.
        _stage.WaitFor(() => _torso.Transform.Forward.X < -0.9f, 0.3f);
    }

    [Fact]
    public void AFigureRunsWithSwingingLimbsAndStopsQuickly()
    {
        _puppet.Way = 1;
        // Keeps the acceleration out of the measurement below.
        _stage.Run(0.6f);
        var start = _torso.Position.X;
        var arm = new Swing();
        var leg = new Swing();
        // 60 frames are about one second, so the distance covered can be compared directly with
        // RunSpeed.
        for (var i = 0; i < 60; i++)
        {
            _stage.Frame();
            // Taken relative to the torso, so that running along does not count as swinging.
            arm.Note(_figure.Body("LeftArm").Position.X - _torso.Position.X);
            leg.Note(_figure.Body("LeftLeg").Position.X - _torso.Position.X);
        }
        Assert.InRange(_torso.Position.X - start, 0.8f * _movement.RunSpeed, _movement.RunSpeed);
        Assert.True(arm.Width > 0.3f && leg.Width > 0.4f);

        _puppet.Way = 0;
        start = _torso.Position.X;
        _stage.Run(2);
        // The lower bound of 0 also rules out that the figure is thrown back while it brakes.
        Assert.InRange(_torso.Position.X - start, 0, 1.2f);
        Assert.True(_figure.IsUpright());
    }

    [Fact]
    public void APunchingFistIsFast()
    {
        var fist = _figure.Transform.Find("LeftFistEnd")!;
        var arm = _figure.Body("LeftArm");
        _movement.PlayMovementState(Assets.Find<CharacterMovementState>("Punch"), true);
        var fastest = 0f;
        for (var i = 0; i < 20; i++)
        {
            // Steps of 0.01 s sample the blow finely enough to catch its short peak. The 20 steps
            // cover 0.2 s.
            _stage.Frame(0.01f);
            // The velocity at the fist's position includes the arm's rotation, which the velocity
            // of the arm's centre would leave out.
            fastest = MathF.Max(fastest, arm.GetPointVelocity(fist.Position).X);
        }
        Assert.InRange(fastest, 15, 60);
    }

    [Theory]
    [InlineData(5)]
    [InlineData(-5)]
    public void AKnockedDownFigureLiesStillAndThenGetsUp(float push)
    {
        _physics.AddForce(new(push, 0, 0), ForceMode.VelocityChange);
        _stage.Frame();
        _movement.TumbleFromStanding();
        _movement.SetStunTime(1.9f);
        // 0.05 s before the stun ends, so the figure is checked while it must still be lying.
        _stage.Run(1.85f);
        Assert.True(_figure.Body("Head").Position.Y < 0.5f);
        Assert.All(_figure.GetComponentsInChildren<Rigidbody>(), body => Assert.InRange(body.Velocity.Magnitude, 0, 1));

        var highest = 0f;
        // The condition also records the highest torso position on every check. The upper bound of
        // 1.3 below therefore fails if the figure leaps up instead of rising.
        _stage.WaitFor(() => (highest = MathF.Max(highest, _torso.Position.Y)) > 0.8f && _figure.IsUpright(), 2.5f);
        _stage.Run(1);
        Assert.True(_figure.IsUpright());
        Assert.InRange(highest, 0.8f, 1.3f);
    }

    [Fact]
    public void ATeleportWithOrWithoutATurnGivesNoJolt()
    {
        // This call shifts the figure by an offset, whereas TeleportToPosition below names the
        // place itself.
        _physics.TeleportPosition(new(10, 0, 0), false);
        Assert.Equal(10, _torso.Position.X, 0.1f);
        AssertCalm();

        _physics.TeleportToPosition(Quaternion.Euler(0, -90, 0), new(-10, 0.85f, 0), true);
        // Makes the wanted direction agree with the rotation just given, so that the figure has no
        // reason to turn back.
        _movement.ForceFacingDirection(-1);
        Assert.True(_torso.Transform.Forward.X < -0.99f);
        AssertCalm();

        void AssertCalm()
        {
            // Checks every body after each of 30 steps, 0.3 s in all, so a jolt of a single step
            // is caught too.
            for (var i = 0; i < 30; i++)
            {
                _stage.Frame(0.01f);
                Assert.All(_figure.GetComponentsInChildren<Rigidbody>(), body => Assert.InRange(body.Velocity.Magnitude, 0, 3.5f));
            }
        }
    }

    [Fact]
    public void AFigureOneAndAHalfTimesAsBigStillStands()
    {
        _figure.Transform.LocalScale = new(1.5f, 1.5f, 1.5f);
        _physics.SetExtraMaintainHeightHeight(0.5f);
        _stage.Run(5);
        Assert.True(_figure.IsUpright());
        Assert.InRange(_figure.Body("Head").Position.Y, 2, 2.3f);
    }

    [Fact]
    public void ACrowdThatRunsIntoEachOtherStaysOnTheFloor()
    {
        // Six figures stand 0.9 apart from x 0.9 to 5.4, heroes at even i and office workers at
        // odd i. They run left while the first figure runs right into them.
        var crowd = Enumerable.Range(1, 6).Select(i => Figures.Spawn(i * 0.9f, 0, i % 2 == 0 ? "hero" : "office-worker")).ToArray();
        _stage.Run(0.5f);
        foreach (var figure in crowd) figure.Lead().Way = -1;
        _puppet.Way = 1;
        for (var i = 0; i < 120; i++)
        {
            _stage.Frame();
            // Checked in each frame, because a figure squeezed upwards could be back on the floor
            // by the end.
            Assert.All(crowd, figure => Assert.True(figure.Body("Torso").Position.Y < 1.5f));
        }
    }

    [Fact]
    public void TenDeadFiguresInAHeapLieStillForAMinute()
    {
        // Each figure starts 0.2 further right and 0.6 higher than the last, up to x 1.8 and y
        // 5.4, so that they drop onto each other.
        var heap = Enumerable.Range(0, 10).Select(i => Figures.Spawn(i * 0.2f, i * 0.6f)).ToArray();
        _stage.Run(0.1f);
        foreach (var figure in heap)
        {
            var health = figure.RequireComponent<Health>();
            health.TakeDamage(new(null, health.MaxHealth, DamageType.OutOfBounds, null));

            // With this component, the corpse would soon be moved to the layer of the ground.
            figure.RequireComponent<CharacterMovement>().Enabled = false;
        }
        // The heap may move freely while it collapses. Only after these 6 s do the speed limits
        // apply.
        _stage.Run(6);
        var bodies = heap.SelectMany(figure => figure.GetComponentsInChildren<Rigidbody>()).ToArray();
        for (var second = 0; second < 60; second++)
        {
            _stage.Run(1);
            Assert.All(bodies, body => Assert.InRange(body.Velocity.Magnitude, 0, 1.5f));
        }
    }

    private sealed class Swing
    {
        /// <summary>
        /// The infinite start values make the first noted value both the least and the most.
        /// Without any value, Width is negative infinity and fails a minimum check.
        /// </summary>
        private float _least = float.PositiveInfinity;
        private float _most = float.NegativeInfinity;
        public float Width => _most - _least;
        public void Note(float value) => (_least, _most) = (MathF.Min(_least, value), MathF.Max(_most, value));
    }
}

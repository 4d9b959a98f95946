/*
 * Steers a hero through the climbing course with simulated input and checks where it ends up. The
 * constructor builds the course, and Place adds the hero and sets _hero and _puppet, which are
 * null before, so a test must call it first. Input stays as it was set until the test changes it,
 * and acts in the frames that the stage runs next. Results are read mostly from the height and x
 * of the hips, with AssertStandsOn for a hero that should have come to rest.
 */
namespace CornerOffice.Tests.States;

/// <summary>
/// Tests on the template <c>climbing-course</c>. It has a ladder at x -11, a block as high as a desk at x -3, a workplace at x 0.5, a
/// hook at x 5, and a ledge that begins at x 10.5.
/// </summary>
public sealed class ClimbingTests : IDisposable
{
    private const float LadderX = -11;

    private readonly Stage _stage = new();
    private CharacterMovement _hero = null!;
    private Puppet _puppet = null!;

    public ClimbingTests() => EngineObject.Instantiate(Assets.Find<GameObject>("climbing-course")!);

    private Vector3 Hips => _hero.Torso.Position;

    public void Dispose() => _stage.End();

    [Theory]
    [InlineData(0, 0, 1)]
    [InlineData(-0.7f, 0, -1)]
    [InlineData(0.7f, 0, 1)]
    [InlineData(-3, 1, 1)]
    [InlineData(3, -1, -1)]
    [InlineData(-2.6f, 1, -1)]
    public void AHeroClimbsThroughTheCeilingAndStepsOff(float from, int way, int wayOff)
    {
        Place(LadderX + from);
        _puppet.Way = way;
        // Passes at once if the hero starts within 0.8 of the ladder; otherwise the hero walks up
        // to it first.
        _stage.WaitFor(() => MathF.Abs(Hips.X - LadderX) < 0.8f, 2);
        // Up and sideways overlap for 0.1 s, so the hero has to catch the ladder while still
        // walking.
        _puppet.Up = true;
        _stage.Run(0.1f);
        _puppet.Way = 0;

        Assert.True(_stage.RunUntil(() => Hips.Y > 5, 2), $"Stuck at {Hips}");
        _puppet.Up = false;
        _puppet.Way = wayOff;
        _stage.Run(0.7f);
        _puppet.Way = 0;
        _stage.Run(1.5f);

        AssertStandsOn(4);
        // Multiplying by the direction makes one check serve both sides: 1.5 to the left with
        // wayOff -1 gives 1.5.
        Assert.True((Hips.X - LadderX) * wayOff > 1, $"At {Hips}");
    }

    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void AHeroClimbsALadderWhileTheStickIsHeldUpAndSideways(int way)
    {
        // Starts 2.5 before the ladder as seen in the walking direction: at -13.5 for 1 and at
        // -8.5 for -1.
        Place(LadderX - 2.5f * way);
        _puppet.Way = way;
        _puppet.Up = true;

        Assert.True(_stage.RunUntil(() => Hips.Y > 4.8f, 3), $"Stuck at {Hips}");
    }

    [Fact]
    public void AClimberCanRestOnALadderAndComesDownUnhurt()
    {
        Place(LadderX);
        Hold(up: true, seconds: 0.45f);
        _stage.Run(1);
        Assert.True(_hero.IsClimbingLadder());
        // Standing hips are at most 1.1 above the floor, so this range means that the hero hangs
        // between the two floors.
        Assert.InRange(Hips.Y, 1.2f, 3);

        Hold(up: true, seconds: 2.5f);
        _stage.Run(1);
        AssertStandsOn(4);

        Hold(up: false, seconds: 2);
        _stage.Run(1);
        AssertStandsOn(0);
        Assert.Equal(1, _hero.Health.NormalizedHealth);
    }

    [Fact]
    public void AClimberWhoIsMovedAwayLetsGoWithoutBeingFlung()
    {
        Place(LadderX);
        Hold(up: true, seconds: 0.3f);

        // Moves the hero from x -11 to 8, between the hook and the ledge. Its speed is cleared, so
        // a large drift afterwards could come only from a grip that pulls.
        _hero.CharacterPhysics.TeleportPosition(Vector3.Right * 19, stopMotion: true);
        _stage.Run(1.5f);

        Assert.Equal(LadderX + 19, Hips.X, 0.7);
    }

    [Theory]
    [InlineData(-6.5f, 1)]
    [InlineData(-4.2f, 1)]
    [InlineData(0, -1)]
    public void ARunnerVaultsOverObstaclesAsHighAsADesk(float from, int way)
    {
        Place(from);
        _puppet.Way = way;

        // The block is at x -3, so X + 3 is the distance from it. Running right, the hero must
        // pass -1.5; running left, -4.5. The short limit leaves no time for a long halt.
        Assert.True(_stage.RunUntil(() => (Hips.X + 3) * way > 1.5f, 1.6f), $"Stuck at {Hips}");
    }

    [Theory]
    [InlineData(true, 3)]
    [InlineData(false, 0)]
    public void AJumperHangsOnALedgeUntilItPullsUpOrDrops(bool up, float ground)
    {
        Place(9);
        _puppet.Jump = true;
        // The hero first rises beside the ledge, which begins 1.5 further right, and then steers
        // towards it.
        _stage.Run(0.2f);
        _puppet.Way = 1;
        _stage.WaitFor(_hero.HandsAreSticking, 1);
        _puppet.Jump = false;
        _puppet.Way = 0;
        // Without any input, the hero must keep hanging rather than fall or pull itself up.
        _stage.Run(1.5f);
        Assert.IsType<LedgeGrappleMovementState>(_hero.CurrentMovementState);

        _puppet.Way = up ? 1 : 0;
        // With up false, this presses down, which lets go of the ledge.
        Hold(up, seconds: 0.7f);
        _puppet.Way = 0;
        _stage.Run(1.5f);

        AssertStandsOn(ground);
        Assert.False(_hero.HandsAreSticking());
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(-1, true)]
    [InlineData(1, false)]
    public void AHeroClimbsACabinetOnlyIfUpIsHeld(int way, bool up)
    {
        const float X = 8;
        // The cabinet's centre is at y 1 and it is 2 high, so its top is at y 2.
        Figures.Build(new(X, 1, 0), new(1.2f, 2, 1.8f));
        Place(X - 1.6f * way);
        _puppet.Way = way;
        _stage.Run(1);
        // Running against the cabinet for a second must leave the hero on the floor.
        Assert.InRange(Hips.Y, 0.6f, 1.2f);

        _puppet.Up = up;
        // 2.6 is the top plus the lowest hip height of a standing hero. Without up, RunUntil has
        // to return false after the full 3 s.
        Assert.Equal(up, _stage.RunUntil(() => Hips.Y > 2.6f && MathF.Abs(Hips.X - X) < 0.6f, 3));
    }

    [Fact]
    public void AHeroHangsOnAHookAsLongAsUpIsHeld()
    {
        Place(4.4f);
        _puppet.Jump = true;
        Hold(up: true, seconds: 2);
        // Hold has just released up, but no frame has run since, so the hands still hold the hook.
        Assert.True(_hero.HandsAreStickingToARigidbody());

        _stage.Run(1.5f);
        AssertStandsOn(0);
    }

    [Fact]
    public void AWeightlessHeroSwimsWhereItIsSteered()
    {
        Place(2, y: 8);
        // The hero has been falling since Place, so each body part loses its speed as well as its
        // gravity before the start is noted.
        foreach (var body in _hero.GetComponentsInChildren<Rigidbody>()) (body.UseGravity, body.Velocity) = (false, Vector3.Zero);
        var start = Hips;
        _puppet.Way = 1;
        Hold(up: true, seconds: 3);

        Assert.True(_hero.IsAirSwimming());
        Assert.True(Hips.X > start.X + 1 && Hips.Y > start.Y + 1, $"From {start} to {Hips}");
    }

    /// <summary>
    /// The 0.4 s let the figure settle on the ground before a test steers it.
    /// </summary>
    private void Place(float x, float y = 0)
    {
        var figure = Figures.Spawn(x, y);
        _puppet = figure.Lead();
        _hero = figure.RequireComponent<CharacterMovement>();
        _stage.Run(0.4f);
    }

    /// <summary>
    /// Presses exactly one of the two directions and releases both at the end, without running a
    /// frame after the release.
    /// </summary>
    private void Hold(bool up, float seconds)
    {
        (_puppet.Up, _puppet.Down) = (up, !up);
        _stage.Run(seconds);
        _puppet.Up = _puppet.Down = false;
    }

    private void AssertStandsOn(float ground)
    {
        // Hips of a standing hero are 0.6 to 1.1 above the ground. The idle check below rules out
        // a hero who merely passes this height.
        Assert.InRange(Hips.Y, ground + 0.6f, ground + 1.1f);
        Assert.True(_hero.IsIdle(), $"It is in {_hero.CurrentMovementState}");
    }
}

/*
 * Puts heroes and enemies in the yard and checks that teleports, height locks and bites respect
 * depth as well as width. The constructor begins the run and then holds the waves back, so that no
 * enemies come except those a test sends. The teleport tests share Vanish, which places and turns
 * the hero before it plays the move.
 */
namespace CornerOffice.Tests.Facility;

/// <summary>
/// Tests of things that were made for the tower, where everybody moves along one line. Here, they are in a walled yard with room in all
/// directions.
/// </summary>
public sealed class TopDownBodyTests : IDisposable
{
    private readonly Stage _stage = new();

    public TopDownBodyTests()
    {
        AnnexRun.Begin(_stage.Run, scene: "yard");
        AnnexRun.HoldWaves();
    }

    public void Dispose() => _stage.End();

    [Fact]
    public void TheYardIsWalledAllAround()
    {
        // Casts 120 rays, one every 3 degrees, from 2 units above the middle. Each must meet
        // something on the ground layer within 20 units.
        for (var degrees = 0; degrees < 360; degrees += 3)
        {
            var direction = Quaternion.Euler(0, degrees, 0) * Vector3.Forward;
            Assert.True(Physics.Raycast(Vector3.Up * 2, direction, 20, LayerMasks.Ground), $"A gap at {degrees} degrees");
        }
    }

    [Theory]
    [InlineData(10, 3, 1, 0)]
    [InlineData(0, -5, 0, -1)]
    public void ATeleportEndsBeforeTheOuterWall(float x, float z, float towardX, float towardZ)
    {
        Vanish(x, z, new(towardX, 0, towardZ));
        _stage.Run(1);
        var place = AnnexRun.Hero.Position;
        // The height is checked too, because a hero who ended up outside or inside the floor could
        // fall below the yard.
        Assert.True(MathF.Abs(place.X) < 11.6f && MathF.Abs(place.Z) < 7.3f && place.Y > 0, $"The hero is at {place}");
    }

    /// <summary>Each <see cref="BrickBreaker"/> of the hero is removed first, because it could break the brick, too.</summary>
    [Fact]
    public void ATeleportBreaksTheBricksInWhichItEnds()
    {
        var distance = Assets.Find<TeleportMovementState>("Vanish")!.teleportDistance;
        // The wall stands one full teleport to the right of the place where Vanish puts the hero,
        // at the same depth.
        var wall = EngineObject.Instantiate(Assets.Find<GameObject>("brick-wall")!, new(distance, 0, 1), Quaternion.Euler(0, 90, 0));
        var brick = wall.RequireComponentInChildren<Brick>();
        foreach (var limb in AnnexRun.Hero.GetComponentsInChildren<BrickBreaker>()) EngineObject.Destroy(limb);
        Vanish(0, 1, Vector3.Right);
        Assert.True(brick == null);
    }

    [Fact]
    public void BodiesCanMoveInDepthAgainAfterATorsosHeightWasLocked()
    {
        Unit[] units = [AnnexRun.Hero, AbilityRoom.SendDummy(-4, 0, "annex-trainee"), AbilityRoom.Send(5, 2, "yard-warden")];
        _stage.Run(0.1f);
        foreach (var unit in units) unit.Movement.LockTorsoHeight.LockForTime(0.05f);
        // Twice as long as the lock, so it has run out before the constraints are read.
        _stage.Run(0.1f);
        // Looks at each body in the scene, because the lock may have changed limbs as well as
        // torsos.
        Assert.DoesNotContain(Scenes.FindAll<Rigidbody>(), body => body.GetConstraint(RigidbodyConstraints.FreezePositionZ));
    }

    /// <summary>While leaning, a hero would teleport into the floor.</summary>
    [Fact]
    public void AfterABiteTheHeroStandsUpright()
    {
        AnnexRun.Put(AnnexRun.Hero, 0, 0);
        AnnexRun.Hero.Movement.ForceFacingDirection(Vector3.Right);
        var victim = AbilityRoom.SendDummy(1.5f, 0, "annex-trainee");
        _stage.Run(0.5f);
        AnnexRun.Hero.Movement.PlayMovementState(Assets.Find<CharacterMovementState>("Bite")!, forceInterrupt: true);
        _stage.Run(2);
        // Shows that the bite connected. After a miss, an upright hero would prove nothing.
        Assert.True(victim.Health.NormalizedHealth < 1);
        Assert.InRange(Vector3.Angle(AnnexRun.Hero.Movement.Torso.Transform.Up, Vector3.Up), 0, 8);
    }

    /// <summary>
    /// Teleports the hero from a place in a direction. The teleport goes where he faces, so he is
    /// turned first and has 0.3 seconds to settle. The 0.7 seconds afterwards let the move finish
    /// before the caller looks at the result.
    /// </summary>
    private void Vanish(float x, float z, Vector3 direction)
    {
        AnnexRun.Put(AnnexRun.Hero, x, z);
        AnnexRun.Hero.Movement.ForceFacingDirection(direction);
        _stage.Run(0.3f);
        Assert.True(AnnexRun.Hero.Movement.PlayMovementState(Assets.Find<CharacterMovementState>("Vanish")!, forceInterrupt: true));
        _stage.Run(0.7f);
    }
}

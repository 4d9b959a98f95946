/*
 * Places a trap or an enemy near the hero in the ability room, lets the stage run for a limited
 * time, and checks who lost health or which objects are gone. xUnit creates a new instance for
 * each case, so the constructor starts a fresh room and raises the hero's health, and Dispose ends
 * the stage. Place returns the component under test, and the wall tests later compare it with null
 * to see that the engine has destroyed it.
 */
namespace CornerOffice.Tests.Facility;

/// <summary>Tests of turrets, fans, brick walls and enemies who hold on to a hero, in the <see cref="AbilityRoom"/>.</summary>
public sealed class AnnexTrapTests : IDisposable
{
    private readonly Stage _stage = new();

    public AnnexTrapTests()
    {
        // The room has to begin first, because MakeHeroSturdy works on the hero whom it brings.
        AbilityRoom.Begin(_stage.Run);
        AnnexRun.MakeHeroSturdy();
    }

    /// <summary>
    /// This relies on MakeHeroSturdy, which refills the health after it raises the maximum. From
    /// then on, the smallest loss makes this true.
    /// </summary>
    private static bool IsHeroHurt => AnnexRun.Hero.Health.NormalizedHealth < 1;

    public void Dispose() => _stage.End();

    /// <summary>
    /// The hero stands to the right of the turret, and a yaw of 90 points at the hero. The gun is deployed for a near hero anywhere in
    /// front of the turret, but it can aim only 60 degrees to either side.
    /// </summary>
    [Theory]
    [InlineData(-6, 90, true, true)]
    [InlineData(-6, -90, false, false)]
    [InlineData(-10.5f, 90, false, false)]
    [InlineData(-6, 10, true, false)]
    public void ATurretShootsOnlyAtAHeroWhoIsNearAndInItsArc(float x, float yaw, bool deploys, bool hits)
    {
        // A puppet takes over the hero's input, so he stays where the turret is meant to find him.
        AnnexRun.Hero.GameObject.Lead();
        var turret = Place<TrapCamera>("listening-post", x, 0, yaw);
        // Where no hit is expected, all 5.5 seconds must pass without one. In the last row, the
        // turret's yaw of 10 is 80 degrees away from the hero at 90, so the gun comes out but
        // cannot turn far enough.
        Assert.Equal(hits, _stage.RunUntil(() => IsHeroHurt, 5.5f));
        Assert.Equal(deploys, turret.IsGunDeployed);
    }

    [Fact]
    public void AFanShredsStaffAndOnlyLiftsHeroes()
    {
        var fan = Place<TrapFan>("idea-fan", -4, 0.1f, 90);
        var dummy = AbilityRoom.SendDummy(-1.5f, 0.9f);
        // Without this wait for the start, the next one would end at once, because the fan is not
        // sucking yet.
        _stage.WaitFor(() => fan.IsSucking, 1.3f);
        _stage.WaitFor(() => !fan.IsSucking, 3.1f);
        // The fan stands at -4, so the hero may end up at most half a unit beyond it.
        Assert.InRange(AnnexRun.Hero.Position.X, -4.5f, -0.5f);
        Assert.Equal((false, true), (IsHeroHurt, dummy.Health.NormalizedHealth < 1));
        // A torso that was left without gravity would go on floating after the fan has stopped.
        Assert.True(AnnexRun.Hero.Movement.Torso.UseGravity && dummy.Movement.Torso.UseGravity);
    }

    [Fact]
    public void AFanThatIsNotRunningHurtsNobody()
    {
        Place<TrapFan>("idea-fan", 4, 0.1f, 90);
        // The dummy is sent to the very spot of the fan, where a running one would hurt it.
        var dummy = AbilityRoom.SendDummy(4, 0.1f);
        _stage.Run(1.5f);
        Assert.Equal(1, dummy.Health.NormalizedHealth);
    }

    [Fact]
    public void AFanAlsoSparesTheSecondHeroAfterTheFirstHasGone()
    {
        var fan = Place<TrapFan>("idea-fan", -4, 0.1f, 90);
        // The fan runs for a moment with the first hero present, so a reference that it took to
        // him would be stale after he is destroyed.
        _stage.Run(0.1f);
        var second = PlayerManager.Instance.AddPlayer(device: null, autoSpawnVontel: true)!;
        EngineObject.Destroy(AnnexRun.Hero.GameObject);
        AnnexRun.Put(second.VontelHero!.Unit, -2, 0.1f);
        _stage.WaitFor(() => fan.IsSucking, 2);
        _stage.WaitFor(() => !fan.IsSucking, 3.1f);
        Assert.Equal(1, second.VontelHero.Unit.Health.NormalizedHealth);
    }

    [Fact]
    public void WalkingOverItsButtonSetsAFanOff()
    {
        var fan = Place<TrapFan>("idea-fan", -0.4f, -1.4f, 0);
        _stage.Run(0.1f);
        _stage.Hands.Hold(Key.D);
        _stage.Run(0.8f);
        _stage.Hands.Release(Key.D);
        _stage.WaitFor(() => fan.IsSucking, 1.2f);
    }

    [Fact]
    public void EnoughHardBlowsRemoveABrickAndThenItsObstacle()
    {
        var brick = Place<Brick>("brick-wall", 4, 0, 90);
        // Fetched now, because the brick that refers to it is gone by the time the test waits for
        // the obstacle.
        var obstacle = brick.NavMeshObstacleToDestroy;

        // Only the last of these blows is hard enough to count, and a brick needs two.
        foreach (var magnitude in (float[])[1, 1, 10])
            BrickBreaker.BreakBricks(damagingBody: null, Vector3.Right, magnitude, range: 1, new(4, 0, 0), extraDamage: false);
        // A removal may take effect only with the next frame. Without this step, the check could
        // pass for a brick that is already lost.
        _stage.Frame();
        Assert.True(brick != null);

        BrickBreaker.BreakBrick(damagingBody: null, Vector3.Right, magnitude: 10, new(4, 0, 0));
        _stage.Frame();
        Assert.True(brick == null);
        _stage.WaitFor(() => obstacle == null, 1.7f);
    }

    [Fact]
    public void AHerosBlowsBreakAWall()
    {
        var brick = Place<Brick>("brick-wall", 1, 0, 90);
        for (var i = 0; i < 10 && brick != null; i++)
        {
            _stage.Hands.Tap(Key.J);
            _stage.Run(0.5f);
        }
        Assert.True(brick == null);
    }

    [Theory]
    [InlineData("brick-wall")]
    [InlineData("ice-wall")]
    public void RunningIntoAWallDoesNotBreakIt(string template)
    {
        var brick = Place<Brick>(template, 2, 0, 90);
        foreach (var key in (Key[])[Key.D, Key.A, Key.D, Key.A, Key.D])
        {
            _stage.Hands.Hold(key);
            // The way toward the wall gets more time than the way back, so each approach ends with
            // the hero pushing against the wall.
            _stage.Run(key == Key.D ? 1.5f : 0.6f);
            _stage.Hands.Release(key);
        }
        Assert.True(brick != null);
    }

    [Fact]
    public void ATeleportThatDestroysGroundBreaksTheWallItArrivesIn()
    {
        var teleport = DataAsset.Create<TeleportMovementState>();
        teleport.destroyGround = teleport.takeFullControl = true;
        // The wall stands one teleport distance to the right, where a hero who starts in the
        // middle comes out.
        var brick = Place<Brick>("ice-wall", teleport.teleportDistance, 0, 90);
        AnnexRun.Hero.Movement.PlayMovementState(teleport, forceInterrupt: true);
        _stage.WaitFor(() => brick == null, teleport.teleportTime);
    }

    [Fact]
    public void AnEnemyWhoClingsToAHeroDrainsHealthAndLetsGo()
    {
        AnnexRun.Hero.GameObject.Lead();
        // The list is fetched once and then watched, so this works as long as the movement changes
        // this same list instead of replacing it.
        var clinging = AnnexRun.Hero.Movement.CurrentEnemiesgrabbing;
        AbilityRoom.Send(2, 0, "keen-trainee");
        _stage.WaitFor(() => clinging.Count > 0, 5);
        _stage.WaitFor(() => clinging.Count == 0, 3);
        Assert.True(IsHeroHurt);
    }

    /// <summary>
    /// A yaw of 0 faces along positive Z, and 90 faces along positive X.
    /// </summary>
    private static T Place<T>(string template, float x, float z, float yaw) where T : Component => EngineObject
        .Instantiate(Assets.Find<GameObject>(template)!, new(x, 0, z), Quaternion.Euler(0, yaw, 0)).RequireComponentInChildren<T>();
}

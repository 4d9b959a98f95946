/*
 * Plays single movement states on figures in a Ring and checks their timing, reach, speed and
 * damage. A test takes a state from the assets through State, or creates one and sets just the
 * fields that its rule depends on, then forces it on a figure with forceInterrupt, so that the
 * current move can't block it. The ring runs the frames, and input set on the hands acts in those
 * that follow. The ring's hero stands near x 0, and further figures are sent in at a given x.
 */
namespace CornerOffice.Tests.States;

/// <summary>Tests of charges, teleports and flights, for rules that EveryMoveTests does not cover.</summary>
public sealed class FlightStateTests : IDisposable
{
    private readonly Ring _ring = new();

    private CharacterMovement Hero => _ring.Hero.Movement;

    public void Dispose() => _ring.Dispose();

    [Theory]
    [InlineData(0, 0.6f)]
    [InlineData(1.2f, 1.2f)]
    [InlineData(9, 2)]
    public void AChargedBlowStartsOnReleaseWithinItsTimeLimits(float held, float release)
    {
        var hands = Hero.GameObject.Lead();
        var start = Time.Now;
        hands.Attack = held > 0;
        Hero.PlayMovementState(State("Verdict"), forceInterrupt: true);
        _ring.WaitFor(() =>
        {
            // The condition also works the button: each time it is polled, it keeps the button
            // down until the given time has passed.
            hands.Attack = Time.Now - start < held;
            return Hero.IsCurrentlyPlaying(State("Verdict Punch"));
        }, 3);
        // A blow without a held button still waits 0.6 s, one held for 1.2 s starts on release,
        // and one held for 9 s starts by itself after 2 s.
        Assert.Equal(release, Time.Now - start, 0.08f);
    }

    /// <summary>A player may run past the target, and turn while the button is already held.</summary>
    [Theory]
    [InlineData("Head Butt 2")]
    [InlineData("Verdict")]
    [InlineData("Bat 2")]
    public void APlayerCanStillTurnWhileChargingABlow(string move)
    {
        var hands = Hero.GameObject.Lead();
        foreach (var side in (int[])[-1, 1])
        {
            _ring.Run(1);
            // The hero begins with its back to the side it is to face, so the final direction
            // can't be right by chance.
            Hero.ForceFacingDirection(-side);
            // The button goes down before the move starts and the stick moves after it, so the
            // turn has to happen during the charge.
            hands.Attack = true;
            _ring.Run(0.05f);
            Hero.PlayMovementState(State(move), forceInterrupt: true);
            hands.Way = side;
            _ring.Run(0.8f);
            var start = Hero.Position.X;
            (hands.Attack, hands.Way) = (false, 0);
            _ring.Run(0.4f);
            Assert.Equal(side, Hero.FacingDirection);
            // Only the head butt must also carry the hero forward. The product with side is
            // positive for a movement to that side: from 0 to -1.5 with side -1 gives 1.5.
            if (move == "Head Butt 2") Assert.True((Hero.Position.X - start) * side > 1);
        }
    }

    [Fact]
    public void AHeadhunterFloatsWhileAimingAndStillHitsHeads()
    {
        var target = _ring.SendSturdy(3)[0];
        // The height is noted before the charge, so that the check measures the floating alone.
        var standing = Hero.Position.Y;
        var hands = Hero.GameObject.Lead();
        hands.Attack = true;
        _ring.Run(0.05f);
        Hero.PlayMovementState(State("Head Butt 2"), forceInterrupt: true);
        _ring.Run(1);
        Assert.InRange(Hero.Position.Y - standing, 0.25f, 0.6f);

        hands.Attack = false;
        _ring.WaitFor(() => target.Loss() > 0, 0.5f);
    }

    [Fact]
    public void AHeadhunterWhoFallsFromHighUpIsNotShotAtTheFloor()
    {
        Hero.CharacterPhysics.TeleportPosition(Vector3.Up * 20, stopMotion: true);
        Hero.GameObject.Lead().Attack = true;
        Hero.PlayMovementState(State("Head Butt 2"), forceInterrupt: true);
        var speed = 0f;
        _ring.WaitFor(() =>
        {
            // Keeps the highest falling speed, as the speed at the moment of the check may already
            // have been slowed by the ground.
            speed = MathF.Max(speed, -Hero.Torso.Velocity.Y);
            return Hero.IsNearGround();
        }, 2);
        // At a gravity of 9.81, a fall of 20 units reaches about 20 units per second. The range
        // allows for that but not for an added shot downwards.
        Assert.InRange(speed, 10, 30);
    }

    /// <summary>
    /// The teleport covers 3.5 units if there is room. If not, it ends just beyond the wall, before the wall, or where it began.
    /// </summary>
    [Theory]
    [InlineData(20, 1, 3.5f)]
    [InlineData(3.2f, 0.5f, 4.16f)]
    [InlineData(5.3f, 4, 2.31f)]
    [InlineData(5.55f, 10, 0)]
    public void ATeleportEndsWhereThereIsRoom(float wallX, float wallWidth, float arrivalX)
    {
        // The wall extends half its width to both sides of wallX. The one at 3.2 ends at 3.45, and
        // the hero arrives at 4.16, beyond it. The one at 5.3 spans 3.3 to 7.3, too deep to cross,
        // so the hero stops at 2.31. The last begins at 0.55 and leaves no room to move.
        Figures.Build(new(wallX, 2), new(wallWidth, 4, 4));
        var start = Hero.Unit.Position.X;
        Hero.PlayMovementState(State("Dodge 2"), forceInterrupt: true);
        _ring.RunUntil(() => Hero.CurrentMovementStateTimer > 0.26f, 1);
        Assert.Equal(arrivalX, Hero.Unit.Position.X - start, 0.25f);
    }

    [Theory]
    [InlineData(13)]
    [InlineData(-15.4f)]
    public void ATeleportAtTheOuterWallStaysInTheBuilding(float x)
    {
        var side = Mathf.SideOf(x);
        // The wall's inner face is at 16. From 13, a full teleport of 3.5 units would end at 16.5,
        // inside the wall; from -15.4, there is hardly any room left.
        Figures.Build(new(16.4f * side, 2), new(0.8f, 4, 4));
        TowerRun.Put(Hero, new(x, 0));
        Hero.ForceFacingDirection(side);
        _ring.Run(0.2f);
        Hero.PlayMovementState(State("Dodge 2"), forceInterrupt: true);
        _ring.Run(0.6f);
        Assert.True(Hero.Health.IsAlive);
        // Multiplying by side mirrors the left wall, so that one range serves both cases.
        Assert.InRange(Hero.Position.X * side, 14.5f, 16);
    }

    [Fact]
    public void AHeroWhoIsInterruptedWhileTeleportingSoonStopsGlowing()
    {
        var body = Hero.Torso.RequireComponentInChildren<Model>();
        // The glow is read before the move, as the material has some of its own to return to.
        var light = body.SharedMaterial.emission.G;
        Hero.PlayMovementState(State("Dodge 2"), forceInterrupt: true);
        _ring.Run(0.15f);
        Assert.True(body.SharedMaterial.emission.G > light + 0.2f);
        // Breaks off the teleport while the glow is up, so the move can't fade it out at its
        // regular end.
        Elevator.StandStill(Hero);
        _ring.Run(0.5f);
        Assert.Equal(light, body.SharedMaterial.emission.G, 0.01f);
    }

    [Fact]
    public void ATeleportToAnEnemyEndsJustBeforeIt()
    {
        var worker = _ring.Send(8);
        _ring.Run(0.3f);
        var teleport = DataAsset.Create<TeleportMovementState>();
        (teleport.teleportToEnemy, teleport.knockAwayEnemies, teleport.takeFullControl) = (true, false, true);
        Hero.PlayMovementState(teleport, forceInterrupt: true);
        _ring.Run(0.5f);
        // The difference is signed: a hero who arrived behind the worker would give a negative
        // value and fail.
        Assert.Equal(1.1f, worker.X - Hero.Unit.X, 0.3f);
    }

    [Fact]
    public void ATopDownTeleportFindsAGapAndFacesItsTarget()
    {
        LevelManager.SetLevelBeingLoaded(LevelInfo.RoroduzadFacility);
        var worker = EngineObject.Instantiate(Assets.Find<Unit>("clerk")!, new(0, 0, -3), Quaternion.Identity);
        // Without its AI, the worker moves only by the teleport. It still needs the hero as its
        // target, which the teleport uses for distance and facing.
        worker.AI!.Enabled = false;
        worker.AI.AssignEnemyTarget(_ring.Hero);
        // The pillar stands where the teleport would end if there were room.
        var pillar = Figures.Build(new(0, 2, 5), new(1, 4, 1)).Transform.Position.WithY(0);
        _ring.Run(0.3f);
        var teleport = DataAsset.Create<TeleportMovementState>();
        (teleport.avoidHero, teleport.teleportDistance, teleport.takeFullControl) = (true, 5, true);
        worker.Movement.PlayMovementState(teleport, forceInterrupt: true);
        _ring.Run(0.24f);

        var toHero = (Hero.Position - worker.Position).WithY(0);
        Assert.Equal(5, toHero.Magnitude, 0.3f);
        // The worker must keep clear of the pillar yet stay near the spot it aimed for. A place on
        // the far side of the hero would be about 10 units away.
        Assert.InRange(Vector3.Distance(worker.Position.WithY(0), pillar), 2, 4.5f);
        // A dot product above 0.95 allows a deviation of about 18 degrees.
        Assert.True(Vector3.Dot(toHero.Normalized, worker.Movement.XZFacingDirection) > 0.95f);
    }

    [Fact]
    public void AStampedeRunsOverFriendAndFoeOnceEach()
    {
        // The runner comes from the left, so it meets its friend at -3 first and then the hero.
        var (runner, friend) = (_ring.Send(-6), _ring.Send(-3));
        _ring.Run(0.3f);
        runner.Movement.ForceFacingDirection(1);
        runner.Movement.PlayMovementState(State("Stampede Run"), forceInterrupt: true);
        _ring.WaitFor(() => runner.Movement.IsCurrentlyPlaying(State("Stampede Skid")), 2);
        // Comparing the exact loss also catches a second hit on somebody whom the runner is still
        // touching.
        Assert.All([friend, _ring.Hero], unit => Assert.Equal(2, unit.Health.MaxHealth - unit.Health.CurrentHealth));
    }

    [Theory]
    [InlineData(false, false, true)]
    [InlineData(true, false, false)]
    [InlineData(true, true, true)]
    public void ALeapfrogThatPullsEnemiesNeedsAnEnemyAhead(bool pulls, bool isSomebodyAhead, bool leaps)
    {
        // At 0.8 the worker is within reach of the pull; at 5 it is out of reach.
        var worker = _ring.Send(isSomebodyAhead ? 0.8f : 5);
        _ring.Run(0.3f);
        // Changes a copy, because the asset from State is shared and a changed field would remain
        // for later users.
        var leapfrog = (OvertakeMovementState)EngineObject.Instantiate(State("Leapfrog"));
        leapfrog.pullEnemies = pulls;
        Hero.PlayMovementState(leapfrog, forceInterrupt: true);
        _ring.Run(0.28f);
        Assert.Equal(leaps, Hero.Position.Y > 1.6f);
        // The worker falls only if it was close enough, whether or not the move pulls enemies.
        Assert.Equal(isSomebodyAhead, worker.Movement.IsFalling());
    }

    [Fact]
    public void AWorkerThrownLikeABulletHangsBeforeItFlies()
    {
        var worker = _ring.Send(3).Movement;
        _ring.Run(0.3f);
        var bullet = DataAsset.Create<HumanBulletMovementState>();
        (bullet.takeFullControl, bullet.launchSpeed, bullet.facingForce) = (true, 12, 5);
        // At this speed the worker would drift about 1 unit in the 0.25 s of hanging, so the check
        // below shows that the move cancels it.
        worker.Torso.Velocity = new(4, 1);
        worker.PlayMovementState(bullet, forceInterrupt: true);
        var start = worker.Torso.Position;
        _ring.Run(0.25f);
        Assert.Equal(0, Vector3.Distance(start, worker.Torso.Position), 0.1f);
        _ring.Run(0.3f);
        Assert.True(worker.Position.X - start.X > 1.5f);
        Assert.True(worker.IsFalling());
        // Nothing but z is frozen, so the thrown body can turn freely but can't leave its plane.
        Assert.Equal(RigidbodyConstraints.FreezePositionZ, worker.Torso.Constraints);
    }

    [Fact]
    public void ABossWhomAMoveThrowsIsSoonOnHisFeetAgain()
    {
        var boss = Figures.Spawn(3, template: "outgoing-chief").RequireComponent<CharacterMovement>();
        _ring.Run(0.3f);
        boss.Torso.Velocity = new(6, 2);
        boss.PlayMovementState(State("Reassigned"), forceInterrupt: true);
        _ring.Run(2);
        // The move has to end by itself, since nothing interrupts it here.
        Assert.False(boss.IsCurrentlyPlaying(State("Reassigned")));
        // Above 0.8, the torso leans less than about 37 degrees.
        Assert.True(boss.Torso.Transform.Up.Y > 0.8f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ABossInTheAirThrowsStaffAtTheHeroAndAllLandAgain(bool dieAloft)
    {
        // The boss calls staff, who rise from below at z 7. The ring's floor reaches that far back and would stop them, so it is made
        // smaller.
        var floor = Scenes.Active.RootObjects.First(thing => thing.Layer == LayerNumbers.Ground);
        floor.RequireComponent<BoxCollider>().Size = new(200, 1, 8);
        var boss = _ring.Send(5).Movement;
        _ring.Run(0.3f);
        boss.PlayMovementState(State("Downsize"), forceInterrupt: true);
        _ring.Run(1.5f);
        var called = UnitManager.Instance.GetAllEnemies(includeDead: false).FindAll(unit => unit != boss.Unit);
        // One is called on each side. Rounding and sorting make the check independent of small
        // shifts and of the order in the list.
        Assert.Equal([-7, 7], called.Select(unit => MathF.Round(unit.X)).Order());
        _ring.Run(1);
        Assert.True(boss.Position.Y > 3);

        List<Unit> all = [boss.Unit, .. called];
        // Killing everybody in mid-air cuts the move short, which must not leave anyone floating.
        if (dieAloft) all.ForEach(TowerRun.Fell);
        else _ring.WaitFor(() => called.Exists(unit => Vector3.Distance(unit.Position, _ring.Hero.Position) < 2), 4);
        // Height alone isn't enough: gravity must be on again too, or a body that is low by chance
        // would pass.
        _ring.WaitFor(() => all.TrueForAll(unit => unit.Movement.Torso.UseGravity && unit.Position.Y < 1.5f), 5);
    }

    /// <summary>
    /// Returns the shared asset itself, which IsCurrentlyPlaying can compare with. Copy it before
    /// changing a field.
    /// </summary>
    private static CharacterMovementState State(string name) => Assets.Find<CharacterMovementState>(name)!;
}

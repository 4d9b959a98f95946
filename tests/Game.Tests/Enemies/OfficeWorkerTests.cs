/*
 * Follows office staff through longer scenes: leaving a desk, queueing, fleeing, finding a way
 * between storeys, and patrolling. The constructor provides only a floor and the unit manager, and
 * each test spawns its own cast and builds its own obstacles. Spawn and SpawnHero put characters
 * in the lane at z = 0, while Place takes a full position for levels seen from above. Tests about
 * search also add a path grid, and those without one show that staff can cope on their own. Most
 * outcomes are awaited with a time limit, so they depend on running speeds.
 */
namespace CornerOffice.Tests.Enemies;

public sealed class OfficeWorkerTests : IDisposable
{
    private readonly Stage _stage = new();

    public OfficeWorkerTests()
    {
        Figures.LayFloor();
        new GameObject("Units").AddComponent<UnitManager>();
    }

    public void Dispose() => _stage.End();

    [Fact]
    public void ASeatedWorkerTypesUntilAHeroComesNearThenGetsUpAndStrikes()
    {
        var worker = SpawnAtDesk(0);
        var hero = SpawnHero(-12);
        _stage.Run(3);
        Assert.True(worker.IsBusyWorking());
        // The chair stands back from the lane, so a z in this range shows that the worker is
        // really seated at the desk.
        Assert.InRange(worker.Torso.Position.Z, 1, 1.6f);

        hero.CharacterPhysics.TeleportPosition(new(8, 0, 0), true);
        // The attack time stays at 0 until the first attack. By then the worker must have left the
        // chair and be back in the lane, at z = 0, within striking distance.
        _stage.WaitFor(() => worker.LastAttackTime > 0, 7);
        Assert.Equal(0, worker.Torso.Position.Z, 0.1f);
        Assert.InRange(MathF.Abs(worker.Position.X - hero.Position.X), 0.3f, 1.8f);
    }

    /// <summary>A hit knocks the worker off the chair, and the hero who has shot is too far away to be noticed.</summary>
    [Fact]
    public void AWorkerWhoIsHurtFromFarAwayFightsBack()
    {
        var worker = SpawnAtDesk(0);
        var hero = SpawnHero(-12);
        _stage.Run(2);
        worker.Health.TakeDamage(new(hero.Unit, 1, DamageType.Bullet, Assets.Find<DamageData>("Bullet Staple Damage")));
        _stage.WaitFor(() => worker.LastAttackTime > 0, 7);
    }

    /// <summary>Some moves make people run, even those who sit at a desk.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void ASeatedWorkerWhoIsSentAwayGetsUpAndRuns(int side)
    {
        var worker = SpawnAtDesk(0);
        _stage.Run(1);
        Assert.True(worker.IsBusyWorking());
        worker.ForceFacingDirection(side);
        worker.AI!.TransitionToRunningForwardState(2);
        // Multiplying by the side makes one check do for both directions: at x = -5 with side -1,
        // the result is 5.
        _stage.WaitFor(() => worker.Position.X * side > 4, 2);
    }

    [Fact]
    public void StaffInAQueueKeepTheirDistance()
    {
        var hero = SpawnHero(0);
        hero.Health.SetInvulnerable(1000);
        // The five start at 2, 2.9, 3.8, 4.7 and 5.6.
        var crowd = Enumerable.Range(0, 5).Select(i => Spawn(2 + i * 0.9f)).ToArray();
        _stage.Run(5);
        var gaps = new List<float>();
        for (var time = 0f; time < 5; time += 0.25f)
        {
            _stage.Run(0.25f);
            var places = crowd.Select(one => one.Position.X).Order().ToArray();
            // The mean gap is the length of the queue divided by the number of gaps. At the
            // starting places this is 3.6 / 4 = 0.9. Sorting is needed because staff may overtake
            // each other.
            gaps.Add((places[^1] - places[0]) / (places.Length - 1));
        }
        // Staff may crowd together at times, but must not stay so.
        Assert.InRange(gaps.Average(), 0.45f, 2);
    }

    [Fact]
    public void StaffTooCloseBehindAColleagueTurnToTheHeroOnceAndWait()
    {
        SpawnHero(0);
        // Without its AI, this colleague stays put and blocks the way to the hero.
        Spawn(5).AI!.Enabled = false;
        var worker = Spawn(5.3f);
        worker.ForceFacingDirection(1);
        _stage.WaitFor(() => worker.AI!.IsAgressive, 2);
        _stage.Run(0.3f);
        // After 0.3 s for the turn, the worker must face the hero for 2 s on end. RunUntil returns
        // false only if he never looks away in that time.
        Assert.False(_stage.RunUntil(() => worker.FacingDirection != -1, 2));
        Assert.Equal(5.3f, worker.Position.X, 0.4f);
    }

    [Fact]
    public void StaffRunPastAColleagueWhoAttacksFromAfar()
    {
        var hero = SpawnHero(0);
        hero.Health.SetInvulnerable(1000);
        Spawn(5.5f, "collator");
        var worker = Spawn(7);
        // The collator shoots from around 5.5, so a worker who queued behind it would never get
        // this near to the hero.
        _stage.WaitFor(() => worker.Position.X - hero.Position.X < 1.9f, 12);
    }

    [Fact]
    public void FleeingStaffComeBackAfterAWhile()
    {
        var worker = Spawn(3);
        SpawnHero(0);
        _stage.Run(0.1f);
        worker.AI!.TransitionToFleeingState(1.5f);
        _stage.Run(1);
        // Checked 1 s into a flight of 1.5 s, so the worker is still running and must be well
        // beyond its start at 3.
        Assert.True(worker.Position.X > 5);
        _stage.WaitFor(() => worker.AI.IsAgressive, 4);
    }

    [Fact]
    public void StaffSentForwardRunUnlessTheyAreAtWork()
    {
        // Both get the same order for 1 s. It moves the clerk but not the sleeper, who counts as
        // working even without a desk.
        var (visitor, clerk) = (Spawn(0), Spawn(5, "sleeper"));
        visitor.AI!.TransitionToRunningForwardState(1);
        clerk.AI!.TransitionToRunningForwardState(1);
        _stage.Run(0.7f);
        Assert.InRange(visitor.Position.X, 1, 8);
        Assert.Equal(5, clerk.Position.X, 0.5f);
        _stage.Run(0.6f);
        Assert.True(visitor.AI.IsIdle);
        Assert.True(clerk.AI.IsWorking);
    }

    [Fact]
    public void AWaveChargerJumpsOverASlowColleagueWithOnePress()
    {
        var runner = Spawn(-6);
        SpawnHero(8);
        var slow = Spawn(-4.2f);
        slow.AI!.Enabled = false;
        var wave = DataAsset.Create<EnemyWaveChargerAIState>();
        // Must be set before the instance is created, since the enemy runs on that instance and
        // not on this asset.
        wave.canJumpOver = true;
        _stage.Run(0.1f);
        runner.AI!.TransitionToState(wave.CreateInstanceFromPrefab());

        _stage.WaitFor(runner.Input.HoldingJump, 3);
        _stage.Run(0.2f);
        // The key must be released again shortly after the press, rather than held down or pressed
        // anew.
        Assert.False(runner.Input.HoldingJump());
    }

    [Fact]
    public void AnEnemyStopsRunningAwayEvenWithoutAPath()
    {
        var worker = Spawn(3);
        _stage.Run(0.1f);
        // There is no path grid here, so the state can't finish by arriving somewhere and has to
        // end by itself.
        worker.AI!.TransitionToState(DataAsset.Create<EnemyRunAwayState>());
        _stage.Run(3.2f);
        Assert.True(worker.AI.IsIdle);
    }

    [Fact]
    public void AClerkDropsOverAnEdgeToReachTheHero()
    {
        // The ledge ends at x = 0 with its top at 4. The clerk has to run over that edge to reach
        // the hero at 6.
        Figures.Build(new(-10, 3.8f, 0), new(20, 0.4f, 6));
        var worker = Figures.Spawn(-4, 4, "clerk").RequireComponent<CharacterMovement>();
        var hero = SpawnHero(6);
        _stage.Run(0.2f);
        worker.AI!.AssignNewEnemyTarget(hero.Unit, 20);
        _stage.WaitFor(() => worker.Position.Y < 2, 6);
        _stage.WaitFor(() => worker.IsPlayingLastAttackState, 6);
    }

    [Theory, InlineData(0), InlineData(1.5f)]
    public void AClerkDropsThroughAPlatformToReachAHeroBelow(float heroX)
    {
        // The platform reaches from -3 to 3, so the hero is beneath it in both cases. With the
        // hero at 0, he is straight below the clerk, and neither left nor right leads nearer to
        // him.
        Figures.Build(new(0, 3.9f, 0), new(6, 0.2f, 5), LayerNumbers.OneWayPlatform);
        var worker = Figures.Spawn(0, 4, "clerk").RequireComponent<CharacterMovement>();
        SpawnHero(heroX).Health.SetInvulnerable(60);
        _stage.WaitFor(() => worker.Position.Y < 2, 6);
        _stage.WaitFor(() => worker.IsPlayingLastAttackState, 6);
    }

    [Fact]
    public void InTopDownLevelsAnEnemyGivesUpIfAWallHidesTheHero()
    {
        // Set before the characters are placed. They stand apart along z here, which the lane of
        // other levels doesn't allow.
        LevelManager.SetLevelBeingLoaded(LevelInfo.RoroduzadFacility);
        var worker = Place("clerk", new(0, 0, 0));
        var hero = Place("hero", new(0, 0, 6));
        _stage.Run(0.2f);
        worker.AI!.AssignNewEnemyTarget(hero.Unit, 60);
        _stage.WaitFor(() => worker.IsPlayingLastAttackState, 5);

        Figures.Build(new(0, 1.5f, 10), new(20, 3, 0.4f));
        hero.CharacterPhysics.TeleportPosition(new(0, 0, 8), true);
        _stage.WaitFor(() => worker.AI.IsIdle, 8);
        Assert.True(worker.Position.Z < 10);
    }

    [Fact]
    public void ASearcherGoesRoundTheLongWayDown()
    {
        // The hero is below, to the right. The only edge is on the left.
        Figures.Build(new(4, 3.8f, 0), new(16, 0.4f, 6));
        // This wall closes the right end at 12, so the only way down is at -4. The clerk starts at
        // 2 and must first run away from the hero at 4.
        Figures.Build(new(11.8f, 6, 0), new(0.4f, 4, 6));
        var grid = new GameObject("Ways").AddComponent<PathGrid>();
        grid.Solid = LayerMasks.Ground;

        var office = new GameObject("Office");
        // Under an inactive parent, the clerk doesn't start yet. That leaves time to add the path
        // seeker and the hero before everything wakes up together.
        office.SetActive(false);
        var worker =
            EngineObject.Instantiate(Assets.Find<GameObject>("clerk")!, new(2, 4, 0), Quaternion.Euler(0, 90, 0), office.Transform);
        worker.AddComponent<PathSeeker>();
        var hero = SpawnHero(4);
        office.SetActive(true);
        _stage.Run(0.2f);

        var movement = worker.RequireComponent<CharacterMovement>();
        movement.AI!.AssignEnemyTarget(hero.Unit);
        movement.AI.TransitionToState(DataAsset.Create<EnemySearcherAIState>());
        _stage.WaitFor(() => movement.IsPlayingLastAttackState, 12);
        // The strike must come from the ground storey, not from above through the slab.
        Assert.Equal(0, movement.Floor);
    }

    [Fact]
    public void ASearcherBelowAHeroWhoIsOutOfReachDoesNotTurnRoundAgainAndAgain()
    {
        Figures.Build(new(0, 1.4f, 0), new(3, 0.2f, 5), LayerNumbers.OneWayPlatform);
        new GameObject("Ways").AddComponent<PathGrid>().Solid = LayerMasks.Ground;
        Figures.Spawn(0, 1.5f);
        var worker = Spawn(5, "climbing-clerk");
        // Brings the searcher almost under the hero, where a small step is enough to put him on
        // its other side.
        _stage.WaitFor(() => worker.Position.X < 0.5f, 4);

        var (turns, facing) = (0, worker.FacingDirection);
        for (var frame = 0; frame < 120; frame++)
        {
            _stage.Frame();
            // Counts changes from one frame to the next. A few turns in 120 frames are allowed,
            // but not a constant flicker.
            if (worker.FacingDirection != facing) turns++;
            facing = worker.FacingDirection;
        }
        Assert.InRange(turns, 0, 4);
    }

    /// <summary>The searcher must drop through the platform, and get off the hero's head if it lands there.</summary>
    [Theory]
    [InlineData("climbing-clerk")]
    [InlineData("auditor")]
    public void ASearcherOnAPlatformRightAboveAHeroComesDownAndStrikes(string template)
    {
        const float height = 2.1f, longestSeconds = 5;
        // The top of the platform is exactly at the height where the searchers appear.
        Figures.Build(new(0, height - 0.1f, 0), new(6, 0.2f, 5), LayerNumbers.OneWayPlatform);
        var grid = new GameObject("Ways").AddComponent<PathGrid>();
        (grid.Solid, grid.Platforms) = (LayerMasks.Ground, LayerMasks.OneWayPlatform);
        var hero = SpawnHero(0);
        hero.Health.SetInvulnerable(1000);
        // Tries about 32 starting places, 0.05 apart, on both sides of the hero. Whether a
        // searcher lands on his head or beside him depends on such small differences.
        for (var x = -0.8f; x < 0.8f; x += 0.05f)
        {
            // Earlier rounds may have pushed the hero, and x is only the distance from him if he
            // is back at 0.
            TowerRun.Put(hero, Vector3.Zero);
            var searcher = Figures.Spawn(x, height, template).RequireComponent<CharacterMovement>();
            Assert.True(_stage.RunUntil(() => searcher.IsPlayingLastAttackState, longestSeconds), $"{x} from the hero");
            // Removes the searcher at once, so that it can't get in the way of the next one, which
            // appears before another frame has run.
            EngineObject.DestroyImmediate(searcher.GameObject);
        }
    }

    [Fact]
    public void APatrolVisitsItsPlacesAndCallsItsFriendsWhenItSeesSomebody()
    {
        LevelManager.SetLevelBeingLoaded(LevelInfo.RoroduzadFacility);
        var places = new GameObject("Places");
        foreach (var place in new Vector3[] { new(4, 0, 0), new(-4, 0, 0), new(0, 0, 4), new(0, 0, -4) })
        {
            var child = new GameObject("Place").Transform;
            child.SetParent(places.Transform);
            child.Position = place;
        }
        // Added only after all the places are children of this object, so that they can be found
        // when the component starts.
        places.AddComponent<PatrolWaypoints>();
        var (guard, friend) = (Place("clerk", new(3, 0, 3)), Place("clerk", new(9, 0, 0)));
        _stage.Run(0.2f);
        guard.AI!.TransitionToState(DataAsset.Create<EnemyPatrolAIState>());
        var start = guard.Position;
        var way = 0f;
        for (var i = 0; i < 20; i++)
        {
            var before = guard.Position;
            _stage.Run(0.2f);
            // Adds up the distance of each step, since a guard who goes round may end up near
            // where he began. Over these 4 s, at least 6 shows that he walks, and the next check
            // that he stays around the places, which are 4 from the middle.
            way += Vector3.Distance(before, guard.Position);
        }
        Assert.InRange(way, 6, 60);
        Assert.InRange(guard.Position.WithY(0).Magnitude, 0, 7);

        // Puts the hero 4 in front of the guard, wherever he happens to look by now.
        var hero = Place("hero", guard.Position.WithY(0) + guard.XZFacingDirection * 4);
        guard.AI.AssignNewEnemyTarget(hero.Unit, 60);
        // Only the guard is given a target, so the friend can leave its idle state only because it
        // was called or noticed the fight itself.
        _stage.WaitFor(() => !friend.AI!.IsIdle, 2);
        _stage.WaitFor(() => guard.AI.IsAgressive, 4);
    }

    /// <summary>Characters can't walk around something that stands in the lane, so they must get over it.</summary>
    [Theory]
    [InlineData("clerk")]
    [InlineData("guard")]
    [InlineData("manager")]
    public void StaffWhoChaseAHeroGetOverASafe(string template)
    {
        var hero = SpawnHero(0);
        hero.Health.SetInvulnerable(1000);
        Figures.Spawn(4, template: "safe");
        CharacterMovement[] group = [Spawn(7, template), Spawn(8, template)];
        // Both must be past the safe at the same moment, so one who gets over it while the other
        // is stuck is not enough.
        _stage.WaitFor(() => Array.TrueForAll(group, static worker => worker.Position.X < 3), 12);
    }

    private static CharacterMovement Place(string template, Vector3 place) =>
        EngineObject.Instantiate(Assets.Find<GameObject>(template)!, place, Quaternion.Identity).RequireComponent<CharacterMovement>();

    private static CharacterMovement SpawnHero(float x) => Figures.Spawn(x).RequireComponent<CharacterMovement>();

    private static CharacterMovement Spawn(float x, string template = "clerk") =>
        Figures.Spawn(x, template: template).RequireComponent<CharacterMovement>();

    private static CharacterMovement SpawnAtDesk(float x)
    {
        // The workplace comes first, so that the worker finds it on starting. The worker appears
        // in the lane and not on the chair, so tests give it time to sit down.
        EngineObject.Instantiate(Assets.Find<GameObject>("workplace")!, new(x, 0, 2.2f), Quaternion.Identity);
        return Spawn(x, "sleeper");
    }
}

/*
 * Runs single floors of the tower inside a simulated stage and checks how heroes, staff and props
 * behave there. Every test lets SingleFloor build or enter a floor from a template name, then
 * places figures by x and by the floor's Bottom, and steps time until a condition holds or a limit
 * in seconds runs out. Tests about the moment of arrival use Build and bring the heroes in
 * themselves. Where the floor's own staff would disturb the result, the test empties the floor
 * first. Heroes act through the hands that Lead returns, whose flags stay set until the test
 * changes them.
 */
using CornerOffice.Tests.Props;

namespace CornerOffice.Tests.Tower;

/// <summary>The floors below ground. Each is played in the real tower.</summary>
public sealed class CellarFloorTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance of the class for each test case, so no two cases share a stage,
    /// and Dispose ends it even after a failed assertion.
    /// </summary>
    private readonly Stage _stage = new();

    public static TheoryData<string, int> Templates => UpperFloorTests.WithOneHeroOrTwo(SingleFloor.CellarTemplates);

    public void Dispose() => _stage.End();

    [Theory]
    [MemberData(nameof(Templates))]
    public void HeroesClearACellarFloorAndNothingLeavesTheBuilding(string template, int players)
    {
        var floor = SingleFloor.Build(_stage.Run, template, players);
        // Hero 0 starts at x = 10 and hero 1 at x = 9, on the ground of the lowest floor, so they
        // have to climb through the building themselves.
        for (var i = 0; i < players; i++) TowerRun.Put(TowerRun.Hero(i), new(10 - i, TowerRun.Floors[0].Bottom));
        // Without further waves, the 50 seconds below measure whether the way up is passable, not
        // how long the fighting takes.
        TowerRun.CancelWaves(floor, keep: 0);
        // This also makes the players invulnerable. The climbers fell staff within reach and look
        // for the ladder or the elevator.
        Climber.LeadAll();

        _stage.WaitOn(floor, () => TowerRun.Hero().Floor >= TowerRun.Floors[2].FloorNumber, 50);
        Assert.Empty(TowerRun.FindOutside());
    }

    /// <summary>
    /// The intern has to cover 18 units, from x = 9 to x = -9, in 14 seconds, which is about 1.3
    /// units per second. An intern that gets stuck at an obstacle for long therefore fails the
    /// test, and so does one that loses any health on the way.
    /// </summary>
    [Theory]
    [InlineData("archive-stacks")]
    [InlineData("archive-flood")]
    [InlineData("archive-drift")]
    [InlineData("archive-film")]
    [InlineData("archive-dig")]
    [InlineData("stationery")]
    [InlineData("former-staff")]
    public void StaffGetPastObstaclesInTheLaneUnhurt(string template)
    {
        var floor = SingleFloor.Enter(_stage.Run, template);
        TowerRun.Empty(floor);
        // The 20 seconds outlast the 14 seconds of the wait, so the hero cannot die while the
        // intern is on its way.
        TowerRun.Hero().Health.SetInvulnerable(20);
        var intern = Figures.Spawn(9, floor.Bottom, "intern").RequireComponent<Unit>();

        _stage.WaitOn(floor, () => intern.X < -9, 14);
        Assert.Equal(1, intern.Health.NormalizedHealth);
    }

    /// <summary>
    /// The expansion <c>Intern Pit</c> puts a pit with a heap of interns on these floors. Where the ladder comes up depends on the floor
    /// below. The pit must not be above the ladder, or the interns would fall down.
    /// </summary>
    [Theory]
    [InlineData("archive", "archive-dig", "archive-boiler", "archive-film")]
    [InlineData("archive-boiler", "archive", "archive-dig", "archive-film")]
    [InlineData("archive-dig", "archive", "archive-boiler", "archive-film")]
    public void InternsStayInTheirPit(string template, params string[] floorsBelow)
    {
        foreach (var below in floorsBelow)
        {
            var floor = SingleFloor.BuildOver(below, _stage.Run, template, 1, "Intern Pit");
            // Interns without ground under them need time to fall before their height says
            // anything.
            _stage.Run(3);
            var heap = floor.RequireComponentInChildren<ZombiePile>().GetComponentsInChildren<CharacterMovement>();
            // The count comes first because Assert.All accepts an empty collection, so a missing
            // heap would pass the check of the heights.
            Assert.Equal(6, heap.Length);
            Assert.All(heap, intern => Assert.True(intern.Position.Y > floor.Bottom, $"Over {below} one fell to {intern.Position}"));
        }
    }

    [Fact]
    public void ACarKillsStaffButOnlyHurtsAHero()
    {
        var floor = SingleFloor.Enter(_stage.Run, "parking");
        TowerRun.Empty(floor);
        // ToList reads the positions now, while the cars keep moving. Only x is kept, which tells
        // on which road a car drives. The test needs at least two roads, one for the hero and one
        // for the guard.
        var roads = floor.GetComponentsInChildren<LoopingCar>().Select(static car => car.Transform.Position.X).ToList();
        var hero = TowerRun.Hero();
        TowerRun.Put(hero, new(roads[0], floor.Bottom));
        var guard = Figures.Spawn(roads[1], floor.Bottom, "guard").RequireComponent<Unit>();
        // With its AI on, the guard could walk off the road or attack the hero, and the hero's
        // health would no longer show the damage of the car alone.
        guard.AI!.Enabled = false;

        _stage.WaitFor(() => !guard.Health.IsAlive, 8);
        // This is read as soon as the guard is dead, so the hero must have been hit by then. The
        // upper bound proves the hit, and the lower bound allows a loss of at most 40 percent.
        Assert.InRange(hero.Health.NormalizedHealth, 0.6f, 0.95f);
    }

    /// <summary>Seen from below, a car that drives at the viewer would cover half the screen.</summary>
    [Fact]
    public void CarsStayBehindTheWallUntilAllHeroesAreUpstairs()
    {
        var floor = SingleFloor.Build(_stage.Run, "parking", players: 2);
        TowerRun.Empty(floor);
        var car = floor.RequireComponentInChildren<LoopingCar>().Transform;
        var wall = floor.Transform.Position.Z + 4;
        // The car must stay behind the wall for 5 seconds with no hero on the floor, and again
        // with one. After the second hero is put there, it has to come through within the same 5
        // seconds, which shows that the earlier waits were long enough to notice it.
        for (var arrived = 0; arrived < 2; arrived++)
        {
            Assert.False(_stage.RunUntil(() => car.Position.Z < wall, 5));
            TowerRun.Put(TowerRun.Hero(arrived), new(-10 + arrived, floor.Bottom));
        }
        _stage.WaitFor(() => car.Position.Z < wall, 5);
    }

    [Fact]
    public void AWorkerInTheMorgueLiesUntilItSeesAHero()
    {
        var floor = SingleFloor.Build(_stage.Run, "former-staff");
        var departed = floor.RequireComponentInChildren<PlayAnimation>().RequireComponent<CharacterMovement>();
        _stage.Run(2);
        // The hero has not been brought to this floor yet, so the worker must still lie with its
        // position less than half a unit above the ground.
        Assert.True(departed.Position.Y < floor.Bottom + 0.5f, $"It stands at {departed.Position}");

        TowerRun.SkipTo(floor);
        TowerRun.Put(TowerRun.Hero(), new(-4, floor.Bottom));

        _stage.WaitFor(departed.GameObject.IsUpright, 5);
    }

    [Fact]
    public void AMorgueDrawerOpensOnceAndCallsFourEnemies()
    {
        var floor = SingleFloor.Enter(_stage.Run, "former-staff");
        TowerRun.Empty(floor);
        var hero = TowerRun.Hero();
        // The test relies on the second door found being the one that a hero at x = 0 uses.
        var door = floor.GetComponentsInChildren<MorgueContainerDoor>()[1];
        hero.Health.SetInvulnerable(20);

        UseAt(floor, x: 0);

        Assert.False(door.CanUse());
        // The door's right axis must point toward negative z by more than about 45 degrees, since
        // the sine of 45 degrees is 0.71.
        Assert.True(door.Transform.Right.Z < -0.7f, $"The door points {door.Transform.Right}");
        // The floor was emptied before, so the four counted here are those whom the drawer called.
        _stage.WaitFor(() => TowerRun.StaffOn(floor).Count == 4, 10);
    }

    [Fact]
    public void EachHeroTakesOnePerkFromALostBoxAndTheOtherBoxesVanish()
    {
        var floor = SingleFloor.Enter(_stage.Run, "lost-property", players: 2);
        var room = floor.RequireComponent<StoragePassivesChoice>();
        var (first, second) = (TowerRun.Hero(0), TowerRun.Hero(1));
        var boxes = room.options;
        // There must be as many different perks as there can be players, so that nobody is left
        // with a duplicate.
        Assert.Equal(GameSettings.AppInfo.MaxPlayersForBuild, boxes.Select(static box => box.passive).Distinct().Count());

        UseAt(floor, boxes[0].trigger.Transform.Position.X);
        // UseAt moves the first hero again. This second attempt must achieve nothing, which is why
        // box 1 is still expected to be there below.
        UseAt(floor, boxes[1].trigger.Transform.Position.X);

        Assert.True(first.Unit.ControllingPlayer!.Abilities.HasPassive(boxes[0].passive!));
        Assert.True(PassiveManager.Current.AlreadyHasPassive(boxes[0].passive!));
        Assert.Equal([false, true, true, true], boxes.Select(static box => box.boxObject!.ActiveSelf));

        // The second hero collects directly, without controls. As both heroes have now chosen, the
        // two untouched boxes must vanish as well.
        boxes[1].trigger.Collect(second);

        Assert.True(second.Unit.ControllingPlayer!.Abilities.HasPassive(boxes[1].passive!));
        Assert.DoesNotContain(boxes, static box => box.boxObject!.ActiveSelf);
    }

    /// <summary>Some jumps end with both hands on the edge of the safe and the feet on the floor.</summary>
    [Fact]
    public void AHeroWhoStandsAtTheSafeDoesNotHoldOnToIt()
    {
        var floor = SingleFloor.Enter(_stage.Run, "vault");
        TowerRun.Empty(floor);
        var hero = TowerRun.Hero();
        var hands = hero.GameObject.Lead();
        for (var i = 0; i < 12; i++)
        {
            // The integer division gives three places, and the remainder below gives four lengths
            // of the jump key, so the 12 rounds try every pair. Round 6, for example, starts at x
            // = -2.7 and holds the key for 0.3 s.
            TowerRun.Put(hero, new(-2.6f - 0.1f * (i / 4), floor.Bottom));
            _stage.Run(0.3f);
            (hands.Way, hands.Jump) = (1, true);
            _stage.Run(0.1f + i % 4 * 0.1f);
            hands.Jump = false;
            _stage.Run(2);
            // Hanging on the edge in the air is allowed. Only holding on while the feet are at the
            // ground fails.
            Assert.False(hero.CurrentMovementState is LedgeGrappleMovementState && !hero.IsInAir(1, 0), $"Jump {i}");
            hands.Way = 0;
        }
    }

    /// <summary>Each hit is followed by another one after 0.3 s, which the safe ignores because it comes too soon.</summary>
    [Fact]
    public void TheLastHitOpensTheSafeAndWakesTheSleepersAndCallsGuards()
    {
        var floor = SingleFloor.Enter(_stage.Run, "vault");
        TowerRun.Hero().Health.SetInvulnerable(20);
        var safe = floor.RequireComponentInChildren<DropMoneyOnDamage>();
        // The list is taken before the first hit, so the guards who come later are not among the
        // sleepers.
        var sleepers = TowerRun.StaffOn(floor);
        _stage.Run(1);

        for (var hits = 0; hits < safe.damageDropCount.Length; hits++)
        {
            Assert.False(safe.IsBroken);
            Assert.All(sleepers, static sleeper => Assert.NotNull(sleeper.Movement.SittingOnChair));
            // The pauses add up to 0.5 s between two hits that count. If the safe also counted the
            // hit in between, it would break too early and fail the check at the start of a later
            // round.
            foreach (var pause in (float[])[0.3f, 0.2f])
            {
                safe.TakeDamage(new(null, 1, DamageType.Melee, safe.Transform.Position, Vector3.Right, null));
                _stage.Run(pause);
            }
        }

        Assert.True(safe.IsBroken);
        _stage.WaitFor(() => sleepers.TrueForAll(static sleeper => sleeper.Movement.SittingOnChair == null), 3);
        _stage.WaitFor(() => TowerRun.StaffOn(floor).Exists(static unit => unit.Name.StartsWith("petty-cash")), 1);
        _stage.WaitFor(() => TowerRun.StaffOn(floor).Count(static unit => unit.Name.StartsWith("guard")) == 3, 8);
    }

    /// <summary>
    /// The safe hops at each hit. Blobs of foam that stuck above it used to be as firm as a wall, so they drove the safe into the floor,
    /// and the hero beside it froze.
    /// </summary>
    [Fact]
    public void FoamOnTheSafeDoesNotPressItIntoTheFloor()
    {
        var floor = SingleFloor.Enter(_stage.Run, "vault");
        TowerRun.Empty(floor);
        var hero = TowerRun.Hero();
        var hands = hero.GameObject.Lead();
        // Foam becomes the only move in this list, so holding the attack key sprays it at the
        // safe.
        hero.MoveLists[0].ClearList();
        hero.MoveLists[0].AddMove(Assets.Find<CharacterMovementState>("Foam")!);
        TowerRun.Put(hero, new(-0.95f, floor.Bottom));
        var safe = floor.RequireComponentInChildren<DropMoneyOnDamage>();
        var lowest = 0f;
        (hands.Way, hands.Attack) = (1, true);
        for (var i = 0; i < 240; i++)
        {
            // Resetting the count before each frame keeps the hits from adding up, so the safe
            // stays shut for all 240 frames.
            safe.damageCount = 0;
            _stage.Frame();
            // The minimum starts at 0, so hops upward leave no trace and only sinking below the
            // floor is recorded.
            lowest = MathF.Min(lowest, safe.Transform.Position.Y - floor.Bottom);
        }
        Assert.InRange(lowest, -0.05f, 0);
    }

    [Fact]
    public void ACloudAtTheSafeDoesNotPressItIntoTheFloor()
    {
        var floor = SingleFloor.Enter(_stage.Run, "vault");
        TowerRun.Empty(floor);
        var safe = floor.RequireComponentInChildren<DropMoneyOnDamage>();
        foreach (var height in (float[])[0.9f, 1.2f, 1.5f])
        {
            var cloud = EngineObject.Instantiate(
                Assets.Find<GameObject>("burp-cloud")!, new(-0.3f, floor.Bottom + height, 0), Quaternion.Identity);
            _stage.Run(1);
            Assert.InRange(safe.Transform.Position.Y - floor.Bottom, -0.02f, 0);
            // The cloud is removed before the next height is tried, so that their effects do not
            // add up.
            EngineObject.Destroy(cloud);
        }
    }

    /// <summary>In this mode, the open safe also hands out a present, and slides out of the lane to make room for it.</summary>
    [Fact]
    public void InExhibitionModeTheSafeOpensTwiceAsFast()
    {
        var floor = SingleFloor.Enter(_stage.Run, "vault");
        TowerRun.Empty(floor);
        TowerRun.Hero().Health.SetInvulnerable(20);
        var safe = floor.RequireComponentInChildren<DropMoneyOnDamage>();
        var presents = Scenes.FindAll<BonusPresent>().Count();
        var usualMode = GameSettings.AppInfo.BuildMode;
        for (var hits = 0; hits < safe.damageDropCount.Length / 2; hits++)
        {
            // The pause keeps the safe from ignoring the next hit as too soon.
            _stage.Run(0.5f);
            // The mode is a setting of the whole game, so it is changed only for the hit itself
            // and put back at once. The floor otherwise runs in its usual mode.
            GameSettings.AppInfo.BuildMode = EBuildMode.Exhibition;
            safe.TakeDamage(new(null, 1, DamageType.Melee, safe.Transform.Position, Vector3.Right, null));
            GameSettings.AppInfo.BuildMode = usualMode;
        }

        Assert.True(safe.IsBroken);
        Assert.Equal(presents + 1, Scenes.FindAll<BonusPresent>().Count());
        _stage.Run(3);
        Assert.InRange(safe.Transform.Position.Z, 1, 1.3f);
        Assert.InRange(safe.Transform.Position.Y - floor.Bottom, -0.1f, 0.1f);
    }

    /// <summary>
    /// The chances 0 and 1 leave nothing to luck, so the expected number of presents is exact.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 1)]
    public void ABrokenCrateLeavesAPresentAsOftenAsItsChanceSays(float chance, int presents)
    {
        var floor = SingleFloor.Enter(_stage.Run, "book-club");
        TowerRun.Empty(floor);
        // Presents that already exist are remembered, so that only those from the crate are
        // counted.
        var before = Scenes.FindAll<BonusPresent>().ToList();
        var crate = PropKit.Place("crate", new(0, floor.Bottom + 0.1f, 0.2f)).RequireComponent<BreakableProp>();
        crate.With("chanceToSpawnPresent", chance);

        PropKit.Throw(new(-1, floor.Bottom + 0.4f, 0.2f), speed: 12);

        _stage.WaitFor(() => crate == null, 0.5f);
        _stage.Run(1.5f);
        var left = Scenes.FindAll<BonusPresent>().Except(before).ToList();
        Assert.Equal(presents, left.Count);
        Assert.All(left, present => Assert.InRange(Vector3.Distance(present.Transform.Position, Vector3.Up * floor.Bottom), 0, 3));
    }

    [Fact]
    public void ServerRacksDoNotKillStaffWhileTheHeroOnlyWaits()
    {
        var floor = SingleFloor.Enter(_stage.Run, "it");
        // Newcomers from a wave could make up for staff who were killed, and the equal count would
        // hide the deaths.
        TowerRun.CancelWaves(floor, keep: 0);
        TowerRun.Hero().Health.SetInvulnerable(20);
        var staff = TowerRun.StaffOn(floor).Count;

        _stage.Run(10);

        Assert.True(TowerRun.StaffOn(floor).Count == staff, FloorWaits.Describe(floor));
    }

    [Fact]
    public void TheTopShelfIsReachedFromTheGangway()
    {
        var floor = SingleFloor.Enter(_stage.Run, "high-shelves");
        TowerRun.Empty(floor);
        var hero = TowerRun.Hero();
        TowerRun.Put(hero, new(-4, floor.Bottom + FloorHolder.StoreyHeight));
        var hands = hero.GameObject.Lead();
        hands.Way = 1;

        _stage.WaitOn(floor, () =>
        {
            // The condition also works the controls. From x = -0.4 on, the jump key is held for
            // 0.6 s of every 0.7 s, and the short release makes the next press a new jump.
            hands.Jump = hero.Position.X > -0.4f && Time.Now % 0.7f < 0.6f;
            // The hero must come down beyond x = 8 and still be above the lowest storey of the
            // room, so flying past or dropping to the ground does not count.
            return hero.Position.X > 8 && hero.Floor > floor.FloorNumber && hero.IsNearGround();
        }, 6);
    }

    [Fact]
    public void StaffAtDesksDoNotKnockOverTheirScreens()
    {
        var floor = SingleFloor.Enter(_stage.Run, "vault");
        var desks = TowerRun.Floors.SelectMany(static other => other.GetComponentsInChildren<OfficeTable>()).ToList();
        var working = TowerRun.Floors.First(static other => other.Name.StartsWith("open-plan"));
        _stage.Run(3);
        TowerRun.Empty(floor);
        TowerRun.SkipTo(working);
        _stage.Run(0.9f);

        // A screen may tilt by about 18 degrees at most. A desk without a screen fails too,
        // because a comparison with null is false.
        Assert.All(desks, static desk =>
            Assert.True(desk.GetComponentInChildren<BreakableProp>()?.Transform.Up.Y > 0.95f, $"{desk.Transform.Position}"));
    }

    [Fact]
    public void TheBuoyLetsAHeroPassAndComesUpAgainAtItsMooring()
    {
        var floor = SingleFloor.Enter(_stage.Run, "archive-flood");
        TowerRun.Empty(floor);
        var mooring = floor.RequireComponentInChildren<StuckToFloor>();
        var buoy = mooring.RequireComponent<ConfigurableJoint>().ConnectedBody!;
        var hands = TowerRun.Hero().GameObject.Lead();
        hands.Way = 1;

        // The buoy has to lean by more than about 25 degrees, which shows that the hero really
        // pushed it aside instead of passing without contact.
        _stage.WaitFor(() => buoy.Transform.Up.Y < 0.9f, 2);
        _stage.WaitFor(() => TowerRun.Hero().Position.X > buoy.Position.X + 2, 1);
        hands.Way = 0;
        _stage.Run(2);

        // The upper bound is slightly above 1 to allow for rounding.
        Assert.InRange(buoy.Transform.Up.Y, 0.95f, 1.01f);
        Assert.InRange(Vector3.Distance(buoy.Position, mooring.Transform.Position), 0, 0.1f);
    }

    private void UseAt(FloorHolder floor, float x)
    {
        var hero = TowerRun.Hero();
        TowerRun.Put(hero, new(x, floor.Bottom));
        // A hero led by an earlier call keeps the same puppet, so a second call does not add
        // another one.
        var hands = hero.GetComponent<Puppet>() ?? hero.GameObject.Lead();
        // The hero settles before the key goes down, and the second after its release lets the
        // effect play out. One call takes 1.6 s of game time, which counts against any
        // invulnerability set before.
        _stage.Run(0.4f);
        hands.Use = true;
        _stage.Run(0.2f);
        hands.Use = false;
        _stage.Run(1);
    }
}

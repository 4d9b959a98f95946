/*
 * Checks doors, zones, traps and other pieces of a level by placing one on a bare floor, in a test
 * room or in a tower, and then letting simulated time pass. Place and Stand create the pieces and
 * figures once the ground for them is laid. After that, the stage runs for a fixed time or waits
 * for a condition under a time limit. Where something must not happen, a test asserts that
 * RunUntil comes back false, so the whole time given there has to pass first.
 */
using CornerOffice.Enemies;

namespace CornerOffice.Tests.Tower;

/// <summary>Tests of doors, zones and traps, one at a time.</summary>
public sealed class DoorAndTrapTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance of the class for each test case, so each case gets its own
    /// stage, and Dispose ends it even after a failed assertion.
    /// </summary>
    private readonly Stage _stage = new();

    /// <summary>
    /// Asked for at each use instead of being stored, because the hero exists only after a test has
    /// set up its room or tower.
    /// </summary>
    private static CharacterMovement Hero => TowerRun.Hero();

    public void Dispose() => _stage.End();

    [Fact]
    public void ABossDiesOnceItsTotalTimeInADeadlyPitReachesTheLimit()
    {
        Figures.LayFloor();
        // The limit comes from the prefab, so the test still holds when somebody tunes the pit.
        var limit = Place<BossKillerTrigger>("test-boss-pit").maxTimeInTriggerBeforeDeath;
        var (boss, clerk) = (Stand("head-of-lunch", x: -1), Stand("clerk", x: 1.2f));
        // The boss spends all but one second of the limit inside, then a full limit outside. If
        // time outside counted, the boss would be dead by the next assertion.
        _stage.Run(limit - 1);
        TowerRun.Put(boss, Vector3.Right * 10);
        _stage.Run(limit);
        Assert.True(boss.Health.IsAlive);

        TowerRun.Put(boss, Vector3.Left);
        // One second of the limit is left, plus 0.3 seconds of tolerance. A count that started
        // over on leaving would need the whole limit again. The clerk stayed where it was all
        // along and must survive.
        _stage.WaitFor(() => !boss.Health.IsAlive, 1.3f);
        Assert.True(clerk.Health.IsAlive);
    }

    [Theory]
    [InlineData("Arrival", "Arrivals only")]
    [InlineData("Exit", "Opens when this floor is done")]
    [InlineData("Promotion Door", "A full star bar opens one of these")]
    public void PressingUseAtAShutDoorTellsWhenItOpens(string name, string words)
    {
        var floor = FloorTour.Begin(_stage.Run, "waiting-room");
        // Staff who can act would disturb the hero at the door.
        TowerRun.StaffOn(floor).ForEach(static unit => unit.AI!.Enabled = false);
        var door = floor.Transform.Find(name)!;
        // Moving the hero also moves the camera, which then sees the door from another side. So the hero is placed a second time.
        for (var i = 0; i < 2; i++)
        {
            TowerRun.PutBefore(Hero, door.Find("Frame")!.Position);
            _stage.Run(2);
        }
        Assert.Empty(Answers());

        _stage.Hands.Hold(Key.E);
        _stage.Run(0.3f);
        _stage.Hands.Release(Key.E);
        Assert.Equal([words], Answers());
        // The answer must also go away by itself, or it would stay on the door.
        _stage.Run(5);
        Assert.Empty(Answers());

        // Key prompts at the door are texts, too. They contain a button tag, which is how they are
        // told apart from the answers.
        IEnumerable<string> Answers() => floor.GetComponentsInChildren<UseAnswer>()
            .SelectMany(static answer => answer.GetComponentsInChildren<TextMesh>()).Select(static text => Texts.Get(text.Text))
            .Where(static text => !text.Contains("<button"));
    }

    [Fact]
    public void PressingUseOnAHatchTellsTheKeyForTheWayDown()
    {
        TowerRun.Begin(_stage.Run, players: 2);
        TowerRun.Empty(TowerRun.Floors[1]);
        var hatch = TowerRun.Floors[0].GetComponentInChildren<Ladder>()!.Transform.Find("Hatch")!;
        // The second player's hero is used, so the key is M instead of E, and the answer must
        // carry that player's control set.
        TowerRun.Put(TowerRun.Hero(1), hatch.Position.WithZ(0));
        _stage.Run(1);
        _stage.Hands.Hold(Key.M);
        _stage.Run(0.3f);
        var answer = Assert.Single(hatch.GetComponentsInChildren<TextMesh>());
        Assert.Equal(PlayerManager.AllPlayers[1].Input.ControlSet, answer.Player);

        // Using the elevator beside the hatch right afterwards replaces the first answer, because the texts would overlap.
        _stage.Hands.Release(Key.M);
        var elevator = TowerRun.Floors[1].GetComponentsInChildren<Elevator>()
            .MinBy(other => MathF.Abs(other.Transform.Position.X - hatch.Position.X))!;
        TowerRun.Put(TowerRun.Hero(1), elevator.FloorPosition);
        _stage.Run(0.1f);
        _stage.Hands.Hold(Key.M);
        _stage.Run(0.3f);
        // The first answer may still exist while it is hidden, so only answers with a visible part
        // are counted.
        Assert.Single(Scenes.FindAll<UseAnswer>(), static shown =>
            Array.Exists(shown.GetComponentsInChildren<WorldSpaceSpringReveal>(), static answer => answer.IsVisible));
    }

    /// <summary>
    /// The depth is how far the door has moved along Z after one second: 2 when it has opened, 0
    /// when it has stayed shut.
    /// </summary>
    [Theory]
    [InlineData("hero", 0)]
    [InlineData("clerk", 2)]
    [InlineData("bystander", 2)]
    public void ALaboratoryDoorOpensForAllButHeroes(string visitor, float depth)
    {
        Figures.LayFloor();
        var door = Place<Transform>("test-science-door").Find("Door")!;
        Stand(visitor, x: 0);
        _stage.Run(1);

        Assert.Equal(depth, door.Position.Z);
    }

    [Fact]
    public void SlidingDoorsCloseOnlyOnceTheHeroIsFarAway()
    {
        AbilityRoom.Begin(_stage.Run);
        var doors = Place<Transform>("test-sliding-doors", Hero.Position + Vector3.Left * 5);
        // The order matters, because the same distance of 5 gives two results. Coming closer, the
        // doors are still shut at 5 and open by 3.5. Going away, they stay open at 5 and are shut
        // at 6.5. A single threshold would fail one of the two.
        foreach (var (distance, isOpen) in new[] { (5, false), (3.5f, true), (5, true), (6.5f, false) })
        {
            TowerRun.Put(Hero, (doors.Position + Vector3.Right * distance).WithY(0));
            _stage.Run(1);
            Assert.Equal(isOpen ? 2.5f : 1, doors.Find("Right")!.LocalPosition.X, 0.1f);
        }
    }

    [Fact]
    public void AHeroInTheExitGoesOnWhenTheLastEnemyIsDead()
    {
        AbilityRoom.Begin(_stage.Run);
        var enemy = AbilityRoom.SendDummy(4, 0);
        // The exit needs a scene to lead to, and the title scene serves as one.
        ExperienceUI.Instance.Author("_nextScene", GameSettings.SceneLoadSettings.TitleScene!);
        var door = Place<TriggerDoor>("test-exit-door", Hero.Position.WithY(0));
        // The door's disappearance is the sign that the hero has gone on. It must not happen while
        // the enemy lives, although the hero stands in the exit all the time.
        Assert.False(_stage.RunUntil(() => door == null, 3));

        TowerRun.Fell(enemy);
        _stage.WaitFor(() => door == null, 3);
    }

    [Fact]
    public void AOneWayZoneWalksEnemiesOutOfItAndLeavesHeroesAlone()
    {
        AbilityRoom.Begin(_stage.Run);
        var start = Hero.Position;
        var zone = Place<ForceInputTrigger>("test-one-way-zone", start);
        var enemy = AbilityRoom.Send(1.2f, -1);
        _stage.WaitFor(() => enemy.Position.Z > start.Z + 2, 2);
        // The hero stands in the middle of the same zone, so a push on heroes would show here as a
        // change of depth.
        Assert.Equal(start.Z, Hero.Position.Z, 0.5f);

        ForceInputTrigger.DestroyAllForceInputs();
        // Destroyed objects are checked one frame later, to let the destruction take effect.
        _stage.Frame();
        Assert.True(zone == null);
    }

    [Fact]
    public void AHeroIsShackledToARackUntilAnAttackBringsItDown()
    {
        AbilityRoom.Begin(_stage.Run);
        var start = Hero.Position;
        var rack = Place<RoroduzadRackCollapse>("test-rack", start.WithY(0));
        _stage.Run(1.2f);
        _stage.Hands.Hold(Key.D);
        _stage.Run(1);
        _stage.Hands.Release(Key.D);
        // A second of walking must get the hero no further than the shackles allow. The same key
        // takes them more than 2 away once the rack is down.
        Assert.InRange(Vector3.Distance(start, Hero.Position), 0, 0.6f);

        _stage.Hands.Hold(Key.K);
        // The rack switches itself off when it collapses, which is the signal to stop attacking
        // and walk.
        _stage.WaitFor(() => !rack.Enabled, 1);
        _stage.Hands.Release(Key.K);
        _stage.Hands.Hold(Key.D);
        _stage.WaitFor(() => Vector3.Distance(start, Hero.Position) > 2, 2);
        Assert.Null(rack.GetComponentInChildren<Brick>());
    }

    [Fact]
    public void AChainTripsItsPrisonerOnlyWhenItIsTight()
    {
        Figures.LayFloor();
        var prisoner = Stand("clerk", x: 0);
        var end = Figures.Build(prisoner.Torso.Position + Vector3.Left, Vector3.One * 0.1f, LayerNumbers.Effects);
        end.AddComponent<Rigidbody>();
        // This joint has no connected body, so it holds the chain's end at a fixed place in the
        // world. The second joint ties that end to the prisoner.
        var toWall = end.AddComponent<ConfigurableJoint>();
        toWall.XMotion = toWall.YMotion = toWall.ZMotion = JointMotion.Locked;
        end.AddComponent<ConfigurableJoint>().ConnectedBody = prisoner.Torso;
        var chain = end.AddComponent<ChainYank>();
        (chain.chainedCharacter, chain.slipState) = (prisoner, Assets.Find<CharacterMovementState>("Slip Forwards"));
        chain.chainTriggerForce = 100;

        // The pull is the same before and after. It must have no effect for 3.5 seconds, and then
        // trip the prisoner within 1.5.
        Assert.False(_stage.RunUntil(PullAndSeeIfTripped, 3.5f));
        _stage.WaitFor(PullAndSeeIfTripped, 1.5f);

        bool PullAndSeeIfTripped()
        {
            // The condition has a side effect: each time it is checked, the prisoner gets another
            // push away from the wall.
            prisoner.Torso.AddForce(Vector3.Right * 4, ForceMode.Impulse);
            return prisoner.IsCurrentlyPlaying(chain.slipState);
        }
    }

    [Fact]
    public void AHeapOfInternsWakesUpFromItsTop()
    {
        TowerRun.Begin(_stage.Run);
        var archive = TowerRun.Floors[1];
        TowerRun.Empty(archive);
        var heap = Place<ZombiePile>("test-heap", Vector3.Up * archive.Bottom);
        _stage.Run(2.5f);
        var brains = heap.GetComponentsInChildren<EnemyAI>();
        Assert.Equal(6, brains.Length);
        // Nobody may wake while the heroes are still on another floor.
        Assert.DoesNotContain(brains, brain => brain.Enabled);

        TowerRun.SkipTo(archive);
        _stage.WaitFor(() => brains.Any(brain => brain.Enabled), 1);
        // The last brain in the hierarchy belongs to the top of the heap. It must be the only one
        // awake at first, and the others follow within three seconds.
        Assert.Same(brains[^1], Assert.Single(brains, brain => brain.Enabled));
        _stage.WaitFor(() => brains.All(brain => brain.Enabled), 3);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void BladesStopAfterOneHitAndRunAgainUnlessSwitchedOff(bool isSwitchedOff)
    {
        Figures.LayFloor();
        var trap = Place<Traps>("test-blades");
        _stage.Frame();
        trap.ToggleTrapOnOff();
        var clerk = Stand("clerk", x: 0.4f);
        _stage.WaitFor(() => trap.HasHit, 1);
        Assert.Equal(clerk.Health.MaxHealth - 1, clerk.Health.CurrentHealth);

        // Without this, the clerk would still be in the way when the blades start again, and they
        // would hit a second time.
        clerk.GameObject.SetActive(false);
        if (isSwitchedOff) trap.ToggleTrapOnOff();
        // The hit is forgotten in both cases. Only the collision trigger tells whether the blades
        // run again.
        _stage.WaitFor(() => !trap.HasHit, 3.2f);
        Assert.Equal(!isSwitchedOff, trap.GetComponentInChildren<ObstacleCollisionTrigger>()!.Enabled);
    }

    /// <summary>Blades that hit hurt everybody near them, and stop. If a box counted, blades that stand still would hurt people.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ABoxOrACorpseInTheBladesDoesntStopThemOrHurtBystanders(bool isCorpse)
    {
        Figures.LayFloor();
        var trap = Place<Traps>("test-blades", Vector3.Down * 0.4f);
        if (isCorpse) Stand("clerk", x: 0).Unit.Kill();
        else Place<Rigidbody>("carton");
        var bystander = Stand("clerk", x: 1.6f);
        // The box or corpse comes to rest before the blades are switched on.
        _stage.Run(1);
        trap.ToggleTrapOnOff();
        _stage.Run(1);
        Assert.Equal((false, bystander.Health.MaxHealth), (trap.HasHit, bystander.Health.CurrentHealth));
    }

    [Fact]
    public void AHeroBouncesOnATrampolineUntilTheyWalkOff()
    {
        Figures.LayFloor();
        EngineObject.Instantiate(Assets.Find<GameObject>("trampoline")!, Vector3.Zero, Quaternion.Identity);
        // The second trampoline is for the corpse, which must lie still on it while the hero
        // bounces.
        EngineObject.Instantiate(Assets.Find<GameObject>("trampoline")!, Vector3.Left * 6, Quaternion.Identity);
        var figure = Figures.Spawn(0, 2);
        var legs = figure.Lead();
        var torso = figure.Body("Torso");
        var corpse = Figures.Spawn(-6, 1, "clerk");
        corpse.RequireComponent<Unit>().Kill();
        for (var bounces = 0; bounces < 3; bounces++)
        {
            _stage.WaitFor(() => torso.Velocity.Y > 3, 2);
            // Waiting for the fall keeps one long rise from counting as several bounces.
            _stage.WaitFor(() => torso.Velocity.Y < -1, 2);
        }
        Assert.InRange(corpse.Body("Torso").Position.Y, 0, 0.6f);

        legs.Way = 1;
        _stage.WaitFor(() => torso.Position.X > 3, 3);
    }

    private static T Place<T>(string template, Vector3 position = default) where T : Component =>
        EngineObject.Instantiate(Assets.Find<GameObject>(template)!, position, Quaternion.Identity).RequireComponent<T>();

    private static CharacterMovement Stand(string template, float x)
    {
        var figure = Figures.Spawn(x, template: template);
        // Figures with a brain would walk off or attack, so they only stand where the test has put
        // them.
        if (figure.TryGetComponent<EnemyAI>(out var brain)) brain.Enabled = false;
        return figure.RequireComponent<CharacterMovement>();
    }
}

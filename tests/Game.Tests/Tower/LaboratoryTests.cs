/*
 * Plays the laboratory scene with keys, touches and figures put in place, and reads the outcome
 * from door leaves, health, presents and scene names. Each test calls Enter first, because the
 * floors and the hero that the helpers read belong to the scene it loads. Choose presses Q until
 * Gadget has the wanted name, and K then uses that gadget. Leaves and IsOpen tell which doors of a
 * floor are open. The hero's way leads right on floors 0 and 2 and left on floor 1, which the
 * tests express as a factor of 1 or -1.
 */
using CornerOffice.Tests.Flow;

namespace CornerOffice.Tests.Tower;

/// <summary>
/// The laboratory's doors open for staff, and for a hero only if no staff are left nearby. The hero uses gadgets, of which the first is a
/// mug that attracts staff.
/// </summary>
public sealed class LaboratoryTests : GameTest
{
    /// <summary>
    /// Names the move that the next press of the gadget button would play. Choose compares it after
    /// each press of Q, so reading it must not switch the gadget.
    /// </summary>
    private static string Gadget => First.Abilities.SecondaryMoveList!.GetNextMovementState()!.Name;

    [Fact]
    public void AMugBringsStaffToADoorThatOpensOnlyForThem()
    {
        Enter(players: 1, "lab");
        var door = Leaves(0)[0];
        // The list is taken before the mug is thrown, so these units are checked later even if one
        // of them has left its floor.
        var upstairs = TowerRun.StaffOn(TowerRun.Floors[1]);
        TowerRun.Put(TowerRun.Hero(), door.Position.PlusX(-3));
        Stage.Hands.Hold(Key.D);
        // Ten jumps against the door, with D held down, show that the hero can't get over or
        // through it.
        for (var jumps = 0; jumps < 10; jumps++)
        {
            Press(Key.Space);
            Stage.Run(0.2f);
        }
        Stage.Hands.Release(Key.D);
        Stage.Run(1);
        Assert.True(TowerRun.Hero().Position.X < door.Position.X);
        Assert.All(Enumerable.Range(0, 3).SelectMany(Leaves), static leaf => Assert.False(IsOpen(leaf)));

        Press(Key.K);
        Stage.WaitFor(() => IsOpen(door), 6);
        Stage.WaitFor(() => TowerRun.StaffOn(TowerRun.Floors[0]).Exists(IsOnBreak), 2);
        // The mug attracts staff on its own floor only, and just one door there may open.
        Assert.DoesNotContain(upstairs, IsOnBreak);
        Assert.Single(Leaves(0), IsOpen);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void AMugGetsEveryDoorOfTheLaboratoryOpened(int floor)
    {
        Enter(players: 1, "lab");
        var way = floor == 1 ? -1 : 1;
        TowerRun.Hero().Health.SetInvulnerable(60);
        // Doors are visited in the order in which the hero reaches them. On floor 1, doors at 4
        // and -6 would get the keys -4 and 6, so the one at 4 comes first.
        foreach (var door in Leaves(floor).OrderBy(leaf => leaf.Position.X * way))
        {
            // Only staff beyond the door may stay. Those on the hero's side could open it without
            // being attracted through it.
            foreach (var unit in TowerRun.StaffOn(TowerRun.Floors[floor]).Where(unit => (door.Position.X - unit.Position.X) * way > 0))
                EngineObject.DestroyImmediate(unit.GameObject);
            TowerRun.Put(TowerRun.Hero(), door.Position.PlusX(-2.6f * way));
            Stage.Run(0.6f);
            // The tap makes the hero face the door, so that the mug flies towards it. The door
            // must still be shut after that, or the mug would prove nothing.
            Press(way > 0 ? Key.D : Key.A);
            Stage.Run(0.8f);
            Assert.False(IsOpen(door));
            Press(Key.K);
            Assert.True(Stage.RunUntil(() => IsOpen(door), 6), $"The door at {door.Position} stays shut");
            // Staff who came for this mug would otherwise stand near the next door and affect its
            // result.
            foreach (var unit in TowerRun.StaffOn(TowerRun.Floors[floor]).Where(unit => MathF.Abs(door.Position.X - unit.Position.X) < 5))
                EngineObject.DestroyImmediate(unit.GameObject);
        }
    }

    /// <summary>
    /// Each sentry is put a little nearer to the door than he usually stands. Even then, the gun that he holds in front of him must not
    /// open the door.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void ASentryWhoLooksAboutBehindADoorDoesNotOpenIt(int floor)
    {
        Enter(players: 1, "lab");
        var way = floor == 1 ? -1 : 1;
        TowerRun.Put(TowerRun.Hero(), new(-13 * way, floor * FloorHolder.StoreyHeight, 0));
        Stage.Run(0.5f);
        foreach (var door in Leaves(floor))
        {
            // The sentry is the nearest unit beyond the door, seen from the hero's side.
            // Subtracting 0.4 times way moves him towards the door in both directions.
            var sentry = TowerRun.StaffOn(TowerRun.Floors[floor]).Where(unit => (unit.Position.X - door.Position.X) * way > 0)
                .MinBy(unit => MathF.Abs(unit.Position.X - door.Position.X))!;
            TowerRun.Put(sentry.Movement, new(sentry.Position.X - 0.4f * way, floor * FloorHolder.StoreyHeight, 0));
        }
        Stage.Run(6);
        Assert.DoesNotContain(Leaves(floor), IsOpen);
    }

    [Theory]
    [InlineData("Lab Laser")]
    [InlineData("Lab Hamster")]
    public void ADoorOpensForAHeroWhenNoStaffAreLeftNearIt(string gadget)
    {
        Enter(players: 1, "lab");
        var door = Leaves(0)[0];
        // The leftmost unit of the lowest floor keeps the first door shut. Its health is kept here
        // so that the test can tell when it is dead.
        var keeper = TowerRun.StaffOn(TowerRun.Floors[0]).MinBy(static unit => unit.Position.X)!.Health;
        TowerRun.Put(TowerRun.Hero(), door.Position.PlusX(-2.6f));
        Choose(gadget);
        Hold(Key.D, 0.8f);
        Assert.False(IsOpen(door));
        // Each shot takes about a second. The loop ends early when the keeper dies, and the
        // assertion after it fails if six shots weren't enough.
        for (var shots = 0; shots < 6 && keeper.IsAlive; shots++)
        {
            Hold(Key.K, 0.2f);
            Stage.Run(0.8f);
        }
        Assert.False(keeper.IsAlive);
        Hold(Key.D, 0.5f);
        Stage.WaitFor(() => IsOpen(door), 2);
    }

    [Theory]
    [InlineData("Lab Swap")]
    [InlineData("Lab Laser")]
    public void AHeroCanMoveSoonAfterAGadgetThatHitsNobody(string gadget)
    {
        Enter(players: 1, "lab");
        // With all floors empty, the gadget can't hit anybody. The hero must be able to walk again
        // 1.2 s after the button went down.
        foreach (var floor in TowerRun.Floors) TowerRun.Empty(floor);
        Choose(gadget);
        Hold(Key.K, 0.3f);
        Stage.Run(0.9f);
        var start = TowerRun.Hero().Position.X;
        Hold(Key.A, 0.4f);
        Assert.True(TowerRun.Hero().Position.X < start - 0.5f);
    }

    [Fact]
    public void TheLaserBurnsASentryBehindAPresent()
    {
        Enter(players: 1, "lab");
        // Staff who drop something on death are passed over. The present is then put 0.9 in front
        // of the sentry, between him and the hero, who stands 3 away.
        var sentry = TowerRun.StaffOn(TowerRun.Floors[0]).Last(static unit => unit.GetComponent<SpawnDropsOnDeath>() == null);
        TowerRun.Put(TowerRun.Hero(), new(sentry.Position.X - 3, 0));
        EngineObject.Instantiate(Assets.Find<BonusPresent>("present-health")!, sentry.Position.PlusX(-0.9f), Quaternion.Identity);
        Choose("Lab Laser");
        Stage.Run(0.5f);
        Hold(Key.K, 0.1f);
        Stage.Run(1);
        Assert.True(sentry.Health.CurrentHealth < sentry.Health.MaxHealth);
    }

    [Fact]
    public void AGadgetChangeDuringTheLaserWaitsForItsEnd()
    {
        Enter(players: 1, "lab");
        Choose("Lab Laser");
        Hold(Key.K, 0.1f);
        Stage.Run(0.3f);
        // This press comes while the laser still burns. It must not be lost: the gadget changes
        // later without a second press.
        Press(Key.Q);
        Assert.Equal("Lab Laser", Gadget);
        Stage.Run(0.6f);
        Assert.NotEqual("Lab Laser", Gadget);
    }

    /// <summary>
    /// An enemy who is killed with the gadget <c>Lab Lift</c> may be right below the ceiling at that moment, and drops the present there.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void APresentDroppedUnderTheCeilingStaysOnItsFloor(int floor)
    {
        Enter(players: 1, "lab");
        var technician = TowerRun.StaffOn(TowerRun.Floors[floor]).First(static unit => unit.GetComponent<SpawnDropsOnDeath>() != null);
        TowerRun.Put(technician.Movement, new(technician.Position.X, TowerRun.Floors[floor].Bottom + 2.2f));
        TowerRun.Fell(technician);
        Stage.Run(0.1f);
        // Exactly one present may exist in the whole scene, so the one whose storey is checked is
        // the one that was just dropped.
        var present = Assert.Single(Scenes.FindAll<BonusPresent>());
        Stage.Run(2);
        Assert.Equal(floor, FloorHolder.StoreyAt(present.Transform.Position.Y));
    }

    /// <summary>The sign tells players to aim at a flask with Down, to raise it with Up, and to drop it with the gadget's button.</summary>
    [Fact]
    public void AFlaskExplodesIfLiftedAndDroppedAsTheSignSays()
    {
        Enter(players: 1, "lab");
        foreach (var floor in TowerRun.Floors.Take(2)) TowerRun.Empty(floor);
        var flask = TowerRun.Floors[2].GetComponentsInChildren<ScienceObject>()[0];
        TowerRun.Put(TowerRun.Hero(), flask.Transform.Position.PlusX(-3));
        Stage.Run(1.4f);
        Choose("Lab Lift");
        // The order matters: S aims while K is still down, and W raises the flask only after K has
        // been released.
        Stage.Hands.Hold(Key.K);
        Stage.Run(0.5f);
        Hold(Key.S, 0.9f);
        Stage.Hands.Release(Key.K);
        Stage.Run(0.2f);
        Hold(Key.W, 0.7f);
        Stage.Run(1.1f);
        // The flask must survive being lifted, so that only the drop can explain the explosion.
        // The hero must be far enough away to stay unhurt.
        Assert.False(flask == null);
        Press(Key.K);
        Stage.WaitFor(() => flask == null, 3);
        Stage.Run(0.5f);
        Assert.Equal(TowerRun.Hero().Health.MaxHealth, TowerRun.Hero().Health.CurrentHealth);
    }

    [Fact]
    public void AFingerThrowsTheMugAndChangesTheGadget()
    {
        Enter(players: 1, "lab");
        var thumbs = new Thumbs(Stage);
        thumbs.WakeControls();
        Stage.Run(1);
        thumbs.Tap(MobileButton.MyEnum.Secondary, 0.4f);
        Stage.WaitFor(() => IsOpen(Leaves(0)[0]), 6);
        var mug = Gadget;
        thumbs.Tap(MobileButton.MyEnum.NextMove);
        Assert.NotEqual(mug, Gadget);
    }

    [Fact]
    public void ABossAppearsWhenNoStaffAreLeftAndItsDeathOpensTheWayOut()
    {
        Enter(players: 1, "lab");
        var top = TowerRun.Floors[^1];
        TowerRun.Hero().Health.SetInvulnerable(20);
        foreach (var floor in TowerRun.Floors) TowerRun.Empty(floor);
        TowerRun.Put(TowerRun.Hero(), top.Transform.Find("Doorway")!.Position);
        // The doorway must not lead out yet, because the boss has appeared and is alive.
        Stage.Run(2.5f);
        Assert.Equal("lab", Scenes.Active.Name);

        var boss = Assert.Single(TowerRun.StaffOn(top));
        TowerRun.Fell(boss);
        // The hero is put into the doorway again, as he may have been moved since. The music must
        // fall silent while the laboratory is still the active scene, and only then may the next
        // scene come.
        TowerRun.Put(TowerRun.Hero(), top.Transform.Find("Doorway")!.Position);
        var music = MusicManager.Instance.GetComponents<AudioSource>();
        Assert.Contains(music, static voice => voice.IsPlaying);
        Stage.WaitFor(() => !Array.Exists(music, static voice => voice.IsPlaying), 5);
        Assert.Equal("lab", Scenes.Active.Name);
        AwaitScene("lab-findings");
        new MenuHands(Stage, MenuDevice.Keyboard).Click("Town");
        AwaitScene("town");
    }

    private void Choose(string gadget)
    {
        // Presses nothing if the gadget is already chosen. The limit of ten keeps a wrong name
        // from looping forever, and the assertion then reports it.
        for (var presses = 0; presses < 10 && Gadget != gadget; presses++) Press(Key.Q);
        Assert.Equal(gadget, Gadget);
    }

    private void Hold(Key key, float seconds)
    {
        Stage.Hands.Hold(key);
        Stage.Run(seconds);
        Stage.Hands.Release(key);
    }

    /// <summary>
    /// The doors come in the order of the hierarchy, not sorted by position. Tests that need the
    /// hero's order sort them.
    /// </summary>
    private static List<Transform> Leaves(int floor) =>
        [.. TowerRun.Floors[floor].GetComponentsInChildren<EnemyScienceDoorTrigger>().Select(static door => door.Transform.Find("Leaf")!)];

    /// <summary>
    /// A shut leaf has a Z of 0 or less, so one that has only begun to swing or slide counts as
    /// open.
    /// </summary>
    private static bool IsOpen(Transform leaf) => leaf.Position.Z > 0;
    /// <summary>
    /// Compares the prefab's name, not the state's own. Without a current state, the result is
    /// false.
    /// </summary>
    private static bool IsOnBreak(Unit unit) => unit.Movement.CurrentMovementState?.prefab?.Name == "Coffee Break";
}

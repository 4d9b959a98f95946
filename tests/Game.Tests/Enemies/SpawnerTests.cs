/*
 * Plays tower runs on a simulated stage and checks when staff arrive, where they appear and when
 * the stream of them ends. A typical test enters a floor through a helper, clears the staff it
 * finds there, places the heroes and lets time pass with Run, RunUntil or WaitFor. Regular and
 * bonus waves come from EnemySpawner.Instance, while scripted spawners are built by Place and
 * configured with Author. Floors and managers are reached through static members, so a run must
 * have begun before a test reads Lobby.
 */
namespace CornerOffice.Tests.Enemies;

public sealed class SpawnerTests : IDisposable
{
    /// <summary>
    /// xUnit builds a new instance for every test case, so each case has its own stage, which
    /// Dispose ends.
    /// </summary>
    private readonly Stage _stage = new();

    /// <summary>
    /// Searches the floors anew at each access and throws if none is a ground entrance, so it works
    /// only once a run has begun.
    /// </summary>
    private static FloorHolder Lobby =>
        TowerRun.Floors.First(static floor => floor.FloorInfo!.roomType == RoomInfo.RoomType.GroundEntrance);

    public void Dispose() => _stage.End();

    [Fact]
    public void LaterWavesHoldARangedOrToughEnemyMoreOften()
    {
        var waves = Enumerable.Range(1, 36).Select(number => (number, slots: WaveSlots.Choose(number, size: 2))).ToList();
        // Range(26, 11) adds 26 to 36, so from wave 26 on every wave tested has a ranged enemy.
        Assert.Equal([10, 13, 15, 16, 17, 19, 21, 22, 23, 25, .. Enumerable.Range(26, 11)], NumbersWith(slots => slots.Ranged));
        Assert.Equal([18, 21, 24, 25, 27, 29, 30, 31, 33, 35, 36], NumbersWith(slots => slots.Tough));
        // A negative slot means that the wave has no such enemy. Wave 21 is in both lists, so its
        // ranged and its tough enemy must take different places.
        Assert.DoesNotContain(waves, wave => wave.slots.Tough >= 0 && wave.slots.Tough == wave.slots.Ranged);

        List<int> NumbersWith(Func<WaveSlots, int> slot) => [.. waves.Where(wave => slot(wave.slots) >= 0).Select(wave => wave.number)];
    }

    /// <summary>
    /// The first wave is held back by the staff on other floors, then by the hero at x = 8 in a
    /// nearly empty tower. It starts when nothing changes but the hero's place, to x = -8.
    /// </summary>
    [Fact]
    public void RegularWavesNeedAnAlmostEmptyTowerAndDistantHeroes()
    {
        EnterLobby();
        TowerRun.Empty(Lobby);
        _stage.Run(2);
        Assert.Equal(0, EnemySpawner.Instance.CurrentWave);

        Dismiss(Scenes.FindAll<EnemySpawnPoint>().Where(point => point.Elevator.FloorHolder != Lobby));
        Dismiss(UnitManager.Instance.GetAllEnemies(includeDead: false));
        Figures.Spawn(0, Lobby.Bottom, "clerk");
        TowerRun.Put(TowerRun.Hero(), new(8, 0, 0));
        _stage.Run(2);
        Assert.Equal((0, 1), (EnemySpawner.Instance.CurrentWave, UnitManager.Instance.NoOfEnemies));

        TowerRun.Put(TowerRun.Hero(), new(-8, 0, 0));
        _stage.WaitFor(() => UnitManager.Instance.NoOfEnemies == 2, 4);
        Assert.Equal(1, EnemySpawner.Instance.CurrentWave);
    }

    /// <summary>
    /// A wave comes when few enemies are left in the whole tower. Here, its enemies are still on their way when the last enemy on the
    /// heroes' floor dies. They may only come to other floors.
    /// </summary>
    [Fact]
    public void NobodyNewComesToAFloorWhoseWayUpIsFree()
    {
        EnterLobby();
        TowerRun.Empty(Lobby);
        Dismiss(UnitManager.Instance.GetAllEnemies(includeDead: false));
        var last = Figures.Spawn(0, Lobby.Bottom, "clerk");
        TowerRun.Put(TowerRun.Hero(), new(-8, 0, 0));
        // The wave is counted when it starts, before its staff arrive, which leaves time to kill
        // the last enemy while they are on their way.
        _stage.WaitFor(static () => EnemySpawner.Instance.CurrentWave == 1, 4);

        TowerRun.Fell(last.RequireComponent<Unit>());
        // StaffOn must leave out the felled clerk, or the condition would hold at once.
        Assert.False(_stage.RunUntil(static () => TowerRun.StaffOn(Lobby).Count > 0, 12));
        // All enemies in the tower were destroyed before the wave, so whoever stands on the next
        // floor has come since.
        Assert.NotEmpty(TowerRun.StaffOn(TowerRun.Floors[TowerRun.Floors.IndexOf(Lobby) + 1]));
    }

    /// <summary>The other hero is still on the floor below, where the way up is free.</summary>
    [Fact]
    public void StaffKeepComingToTheHeroWhoHasClimbedFurther()
    {
        var (below, above) = EnterEmptyCellar(players: 2);
        Figures.Spawn(0, above.Bottom, "clerk").RequireComponent<EnemyAI>().Enabled = false;
        // Puts both heroes on the side away from the elevator: for a side of 1 they stand at x =
        // -9, for -1 at x = 9.
        var far = -9 * Mathf.SideOf(above.HighestElevator!.Transform.Position.X);
        TowerRun.Put(TowerRun.Hero(0), new(far, above.Bottom, 0));
        TowerRun.Put(TowerRun.Hero(1), new(far, below.Bottom, 0));
        _stage.WaitFor(() => TowerRun.StaffOn(above).Count > 1, 15);
        Assert.Empty(TowerRun.StaffOn(below));
    }

    [Fact]
    public void GoingBackDownALadderCallsNoNewStaff()
    {
        var (below, above) = EnterEmptyCellar(players: 1);
        TowerRun.Put(TowerRun.Hero(), above.HighestElevator!.FloorPosition);
        // Waiting for the open elevator proves that the upper floor counted as cleared before the
        // hero goes back down.
        _stage.WaitFor(() => !above.HighestElevator.IsClosed, 4);
        TowerRun.Put(TowerRun.Hero(), new(0, below.Bottom, 0));
        _stage.Run(12);
        Assert.Empty(TowerRun.StaffOn(below).Concat(TowerRun.StaffOn(above)));
    }

    /// <summary>
    /// Waves keep coming while few enemies are left in the tower. The heroes are on the floor below the top, so only the boss is further
    /// up, and there are soon few enemies. The test kills one enemy every 5 seconds, as slow players would. If it spares the last enemy on
    /// the floor, the way up stays closed.
    /// </summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(1, false)]
    [InlineData(2, false)]
    [InlineData(3, false)]
    [InlineData(3, true)]
    public void TheStreamOfStaffEndsEvenForSlowPlayers(int wins, bool isOneSpared)
    {
        var floor = EnterFloorUnderTop(wins);
        var met = new HashSet<Unit>();
        var promotions = 0;
        var nextKill = Time.Now;
        var isThrough = _stage.RunUntil(() =>
        {
            var staff = TowerRun.StaffOn(floor);
            met.UnionWith(staff);
            if (Time.Now >= nextKill && staff.Count > (isOneSpared ? 1 : 0))
            {
                TowerRun.Fell(staff[^1]);
                nextKill = Time.Now + 5;
            }
            if (ExperienceUI.Instance.AnyPromotionDoorsActive)
            {
                ExperienceUI.Instance.CloseActivePromotionDoors();
                RunProgress.RaiseCost();
                promotions++;
            }
            return ElevatorController.Instance.IsWayUpFree(floor, floor.FloorNumber);
        }, 150);
        // If one enemy is spared, the way up must stay closed for all 150 seconds, so this case
        // passes by running out of time.
        Assert.Equal(!isOneSpared, isThrough);
        // The set holds each unit once, however many frames it was seen in. At one kill every 5
        // seconds, 25 enemies take about 120 seconds, which fits into the limit of 150.
        Assert.InRange(met.Count, 1, 25);
        Assert.InRange(promotions, 1, 3);
    }

    [Fact]
    public void ABonusWaveShutsTheWayUpAndWalksOutOfTheElevator()
    {
        EnterLobby();
        TowerRun.Empty(Lobby);
        TowerRun.Put(TowerRun.Hero(), new(8, 0, 0));
        var exit = Lobby.HighestElevator!;
        _stage.WaitFor(() => !exit.IsClosed, 1);

        EnemySpawner.Instance.SpawnBonusWave(Lobby, count: 4, extraDelay: 0);
        _stage.Run(0.9f);
        Assert.True(exit.IsClosed);
        _stage.Run(0.7f);
        // After 1.6 seconds two of the four have arrived, so they don't come all at once. By 5.1
        // seconds all four must be near depth 0, where the heroes are, so they have left the
        // elevator.
        Assert.Equal(2, TowerRun.StaffOn(Lobby).Count);
        _stage.Run(3.5f);
        Assert.Equal(4, TowerRun.StaffOn(Lobby).Count(enemy => MathF.Abs(enemy.Position.Z) < 0.3f));
    }

    [Fact]
    public void NobodyIsCalledToACrowdedFloor()
    {
        EnterLobby();
        TowerRun.Empty(Lobby);
        // Asks for 16 * 4 = 64 enemies before any time passes. At most 40 may be there in the end,
        // so at least 24 must be dropped or held back.
        for (var callers = 0; callers < 16; callers++) EnemySpawner.Instance.SpawnBonusWave(Lobby, count: 4, extraDelay: 0);
        _stage.Run(5);
        Assert.InRange(TowerRun.StaffOn(Lobby).Count, 25, 40);
    }

    [Fact]
    public void AClipCanCallSecurityToTheFloorOfItsFighter()
    {
        EnterLobby();
        TowerRun.Empty(Lobby);
        var call = DataAsset.Create<AnimationMessageData>();
        call.count = 2;
        TowerRun.Hero().Unit.AnimationMessages!.SpawnSecurity(call);
        _stage.WaitFor(() => TowerRun.StaffOn(Lobby).Count == call.count, 3);
        Assert.All(TowerRun.StaffOn(Lobby), guard => Assert.StartsWith(EnemySpawner.Instance.enemySecurityPrefab!.Name, guard.Name));
    }

    [Fact]
    public void MournersComeAfterAFewDeathsIfTheMorgueIsOwned()
    {
        EnterLobby(progress => progress.SetExpansionPurchased(ExpansionData.Morgue));
        // Author finds the field by its name, so the compiler doesn't notice if the field is
        // renamed in the spawner.
        EnemySpawner.Instance.Author("_mourningTriggerCount", 8);
        TowerRun.StaffOn(Lobby).ForEach(TowerRun.Fell);
        _stage.WaitFor(() => TowerRun.StaffOn(Lobby).Count > 0, 1.2f);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void OnlyOneOfSeveralMournersSaysTheirLine(bool doesSpeakerFall)
    {
        EnterLobby();
        TowerRun.Empty(Lobby);
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        EnemySpawner.Instance.SpawnBonusWave(Lobby, EnemySpawner.Instance.enemyMournersPrefab[0], count: 3, extraDelay: 0);
        _stage.WaitFor(static () => Scenes.FindAll<SpeechBubble>().Any(), 6);
        // Kills the mourner who is talking. Nobody may take over the line, so there must still be
        // a single bubble, but two mourners instead of three.
        if (doesSpeakerFall)
            TowerRun.StaffOn(Lobby).Find(static unit => unit.TalkingHead!.IsTalking)!
                .Health.TakeDamage(new(null, 99, DamageType.Melee, null));
        _stage.Run(4);
        Assert.Equal(doesSpeakerFall ? 2 : 3, TowerRun.StaffOn(Lobby).Count);
        Assert.Single(Scenes.FindAll<SpeechBubble>(includeInactive: true));
    }

    /// <summary>The mourners come one after the other, so the first has finished weeping while the last still weeps.</summary>
    [Fact]
    public void MournersAttackTheHeroAndNotEachOther()
    {
        EnterLobby();
        TowerRun.Empty(Lobby);
        TowerRun.Put(TowerRun.Hero(), Lobby.HighestElevator!.FloorPosition + Vector3.Left * 3);
        EnemySpawner.Instance.SpawnBonusWave(Lobby, EnemySpawner.Instance.enemyMournersPrefab[0], count: 4, extraDelay: 0);
        // A weeping mourner is neutral, so a slap at a neutral target would hit a colleague. None
        // may occur for 8 seconds, and then a slap at a hero has to follow within 2.
        Assert.False(_stage.RunUntil(static () => IsAnybodySlapping(FactionType.Neutral), 8));
        _stage.WaitFor(static () => IsAnybodySlapping(FactionType.Hero), 2);

        static bool IsAnybodySlapping(FactionType side) => TowerRun.StaffOn(Lobby).Exists(unit =>
            unit.Movement.IsCurrentlyPlaying(Assets.Find<CharacterMovementState>("Slap Big")!) && unit.AI!.TargetUnit?.Faction == side);
    }

    /// <summary>
    /// Two templates and three places are used in rotation, so the fourth enemy is an intern again,
    /// at x = -6 again. The start velocity of 3 is turned towards the middle: it is positive at -6
    /// and negative at 2 and 6.
    /// </summary>
    [Fact]
    public void ADelayedSpawnerWaitsAndTakesTemplatesAndPlacesInTurn()
    {
        TowerRun.Begin(_stage.Run);
        TowerRun.Empty(Lobby);
        var spawner = Place<DelayedSpawnEnemies>(-6, 2, 6);
        spawner.Author("_enemyPrefabs", Templates("clerk", "intern"));
        spawner.Author("_startVelocity", new Vector3(3, 2, 0));
        _stage.Run(2);
        Assert.Empty(TowerRun.StaffOn(Lobby));

        TowerRun.SkipTo(Lobby);
        List<string> seen = [];
        // Each enemy is destroyed once recorded, so the next to arrive is again the first in the
        // list.
        while (!spawner.HasFinished)
        {
            _stage.WaitFor(() => TowerRun.StaffOn(Lobby).Count > 0, 2);
            var enemy = TowerRun.StaffOn(Lobby)[0];
            _stage.Frame();
            seen.Add($"{enemy.Name} {enemy.X:0} {Math.Sign(enemy.Movement.Torso.Velocity.X)}");
            EngineObject.DestroyImmediate(enemy.GameObject);
        }
        Assert.Equal(["clerk -6 1", "intern 2 -1", "clerk 6 -1", "intern -6 1"], seen);
    }

    [Fact]
    public void AWaveOfACustomGameComesWhicheverStoreyTheHeroesAreOn()
    {
        EnterLobby();
        TowerRun.Empty(Lobby);
        var spawner = Place<DelayedSpawnEnemies>();
        spawner.SetupForCustomGame([new GameObject("Place").Transform], null, null, Vector3.Zero);
        spawner.ChangePropertiesAndRespawn(delay: 0.01f, enemyCount: 1, Assets.Find<CharacterMovement>("clerk")!);
        TowerRun.Put(TowerRun.Hero(), new(0, 4.5f, 0));
        TowerRun.Hero().CharacterPhysics.FreezeBodies();
        _stage.WaitFor(() => spawner.HasFinished, 2);
    }

    /// <summary>
    /// The authored count of 2 applies to one player and each friend adds 1, so four players get 2
    /// + 3 * 1 = 5.
    /// </summary>
    [Theory]
    [InlineData(1, 2)]
    [InlineData(4, 5)]
    public void AWaveMayBringMoreForEveryFriend(int players, int expected)
    {
        TowerRun.Begin(_stage.Run, players);
        TowerRun.Empty(Lobby);
        var spawner = Place<DelayedSpawnEnemies>(6);
        spawner.Author("_enemyPrefabs", Templates("clerk"));
        spawner.Author("_enemyCount", 2);
        spawner.Author("_moreForEachFriend", 1);
        TowerRun.SkipTo(Lobby);
        foreach (var player in PlayerManager.AllPlayers) player.VontelHero!.Unit.Health.SetInvulnerable(20);
        _stage.WaitFor(() => spawner.HasFinished, 6);
        Assert.Equal(expected, TowerRun.StaffOn(Lobby).Count);
    }

    /// <summary>A floor isn't empty while a move has made its staff neutral for a few seconds.</summary>
    [Fact]
    public void DelayedStaffHurryWhenTheFloorIsEmpty()
    {
        EnterLobby();
        TowerRun.CancelWaves(Lobby, keep: 0);
        var spawner = Place<DelayedSpawnEnemies>(6);
        spawner.Transform.SetParent(Lobby.Transform);
        spawner.Author("_delay", 12f);
        spawner.Author("_enemyPrefabs", Templates("clerk"));
        TowerRun.StaffOn(Lobby).ForEach(static unit => unit.AssignNewFaction(FactionType.Neutral, 5));
        _stage.Run(4);

        TowerRun.StaffOn(Lobby).ForEach(static unit => EngineObject.DestroyImmediate(unit.GameObject));
        // The newcomer must appear 1.5 to 3.5 seconds after the floor is emptied. That is 5.5 to
        // 7.5 seconds after the spawner was set up, well before the authored delay of 12.
        Assert.False(_stage.RunUntil(() => TowerRun.StaffOn(Lobby).Count > 0, 1.5f));
        _stage.WaitFor(() => TowerRun.StaffOn(Lobby).Count > 0, 2);
    }

    /// <summary>The elevator must warn the heroes early, because one of them may be standing with their back to it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AnElevatorLightsUpMoreThanASecondBeforeItOpensForStaff(bool isFloorEmpty)
    {
        EnterLobby();
        if (isFloorEmpty) TowerRun.Empty(Lobby);
        else TowerRun.CancelWaves(Lobby, keep: 0);
        var elevator = Lobby.LowestElevator!;
        _stage.WaitFor(() => elevator.IsClosed, 4);
        var spawner = Place<DelayedSpawnEnemies>(-6);
        spawner.Transform.SetParent(Lobby.Transform);
        spawner.Author("_delay", 3f);
        spawner.Author("_enemyCount", 1);
        spawner.Author("_enemyPrefabs", Templates("clerk"));
        spawner.Author("_spawnOutElevator", elevator);

        Assert.False(IsLit());
        _stage.WaitFor(IsLit, 3);
        // The elevator stays shut for a second after the light comes on and opens in the half
        // second after that, so the warning lasts between 1 and 1.5 seconds.
        Assert.False(_stage.RunUntil(() => !elevator.IsClosed, 1));
        _stage.WaitFor(() => !elevator.IsClosed, 0.5f);
        Assert.True(IsLit());
        _stage.WaitFor(() => elevator.IsClosed, 4);
        Assert.False(IsLit());

        bool IsLit() => elevator.Transform.Find("Arrow")!.RequireComponent<Renderer>().SharedMaterial?.Name == "Elevator Lamp Staff";
    }

    [Fact]
    public void ADelayedSpawnerNamesStaffWithALabel()
    {
        EnterLobby();
        TowerRun.Empty(Lobby);
        var spawner = Place<DelayedSpawnEnemies>(6);
        spawner.Author("_enemyPrefabs", Templates("labelled-clerk"));
        spawner.Author("_names", new[] { "Pat" });

        _stage.WaitFor(() => TowerRun.StaffOn(Lobby).Count > 0, 2);
        Assert.Equal("PAT", TowerRun.StaffOn(Lobby)[0].RequireComponentInChildren<FriendsNameText>().RequireComponent<TextMesh>().Text);
    }

    [Fact]
    public void ABossGetsTheWavesThatFitItsHealthUntilItIsDead()
    {
        EnterLobby();
        TowerRun.Empty(Lobby);
        // Spawned 4 units below the lobby, so that the boss isn't among the lobby's staff in the
        // exact comparison below.
        var boss = EngineObject.Instantiate(Assets.Find<Health>("manager")!, new(0, -4, 0), Quaternion.Identity);
        var spawner = Place<SpawnWavesOfEnemies>(6);
        spawner.Author("_untilDead", boss);
        // The first wave sets no health limits, the second needs health between 0 and 0.75. At
        // full health only the clerks fit, and their wave repeats. A hit of 0.3 leaves 0.7, and
        // then the intern fits too.
        spawner.Author("_enemyWaves", new EnemyWaveData[]
        {
            new() { count = 1, enemyPrefabs = Templates("clerk") },
            new() { count = 1, enemyPrefabs = Templates("intern"), whileNormalizedHealthAbove = 0, whileNormalizedHealthBelow = 0.75f },
        });
        _stage.Run(3);
        Assert.Equal(["clerk", "clerk"], TowerRun.StaffOn(Lobby).Select(enemy => enemy.Name));

        boss.TakeDamage(new(null, boss.MaxHealth * 0.3f, DamageType.OutOfBounds, null));
        _stage.Run(3);
        Assert.Contains(TowerRun.StaffOn(Lobby), enemy => enemy.Name == "intern");
        TowerRun.Fell(boss.Unit);
        _stage.WaitFor(() => !spawner.Enabled, 1);
    }

    [Fact]
    public void OnlyEveryFifthCashGoblinStaysAndNoneWithoutTheExpansion()
    {
        EnterLobby();
        Assert.False(Stays());
        GameSaveDataController.GetLevelData(LevelInfo.NormalTower)!.SetExpansionPurchased(ExpansionData.Cafeteria);
        // Every call builds a new goblin, so the count must outlive them. The first and the sixth
        // stay, the four between them don't.
        Assert.Equal([true, false, false, false, false, true], Enumerable.Range(0, 6).Select(_ => Stays()).ToList());

        static bool Stays()
        {
            var goblin = new GameObject("Goblin");
            // The object is inactive while the component is added and configured, so the component
            // wakes on SetActive(true), when its required expansion is known. It may then switch
            // its own object off, which ActiveSelf reports.
            goblin.SetActive(false);
            goblin.AddComponent<ChanceToSpawnCashGoblin>().Author("_requiredExpansion", ExpansionData.Cafeteria);
            goblin.SetActive(true);
            return goblin.ActiveSelf;
        }
    }

    [Fact]
    public void StaffAreFrozenOnlyWhileFarOffTheScreen()
    {
        EnterLobby();
        var worker = TowerRun.StaffOn(Lobby).First(unit => unit.Faction == FactionType.Enemy);
        _stage.WaitFor(() => worker.AI!.Enabled, 1.2f);

        // With the camera's own movement off, the camera stays where the test puts it, 30 units
        // above its place.
        CameraFloorMovement.Instance.Enabled = false;
        CameraFloorMovement.Instance.Transform.AddY(30);
        _stage.WaitFor(() => worker.Movement.CharacterPhysics.IsFrozen && !worker.AI!.Enabled, 1.2f);
        CameraFloorMovement.Instance.Transform.AddY(-30);
        _stage.WaitFor(() => !worker.Movement.CharacterPhysics.IsFrozen, 1.2f);
        Assert.True(worker.AI!.Enabled && worker.Movement.Enabled);
    }

    [Theory, InlineData("dies"), InlineData("is thawed"), InlineData("changes sides")]
    public void FrozenStaffMoveAgainOnScreenWhateverHappenedToThem(string fate)
    {
        EnterLobby();
        var worker = TowerRun.StaffOn(Lobby).First(unit => unit.Faction == FactionType.Enemy);
        var physics = worker.Movement.CharacterPhysics;
        CameraFloorMovement.Instance.Enabled = false;
        CameraFloorMovement.Instance.Transform.AddY(30);
        _stage.WaitFor(() => physics.IsFrozen, 1.2f);

        // Each fate changes the worker while it is frozen, so the return to the screen has to
        // restore a worker whose state is no longer the one that was frozen.
        if (fate == "dies") TowerRun.Fell(worker);
        else if (fate == "is thawed") physics.UnfreezeJoints();
        else worker.AssignNewFaction(FactionType.Hero, 10);
        CameraFloorMovement.Instance.Transform.AddY(-30);
        _stage.Run(1.2f);

        Assert.True(!physics.IsFrozen && worker.Movement.Enabled);
        Assert.DoesNotContain(worker.GetComponentsInChildren<Behaviour>(includeInactive: true), behaviour => behaviour.IsSuspended);
    }

    /// <summary>
    /// Hands `prepare` to Begin, so that a test can change the saved progress of the run. The
    /// heroes are made invulnerable, which lets a test run for many seconds without losing them.
    /// </summary>
    private void EnterLobby(Action<LevelSaveData>? prepare = null)
    {
        TowerRun.Begin(_stage.Run, prepare: prepare);
        TowerRun.SkipTo(Lobby);
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        _stage.Frame();
    }

    /// <summary>
    /// Climbs floor by floor, because the list of floors may still be too short to hold the target.
    /// With 10 planned floors the target has index 8, right below the top. Floors on the way are
    /// emptied, but the target keeps its staff.
    /// </summary>
    private FloorHolder EnterFloorUnderTop(int wins)
    {
        TowerRun.Begin(_stage.Run, prepare: progress =>
        {
            for (var i = 0; i < wins; i++) progress.SetRunCompleted();
        });
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        var place = LevelGenerator.Instance.FloorInfos.Count - 2;
        while (TowerRun.Floors.Count <= place || TowerRun.Hero().Floor < TowerRun.Floors[place].FloorNumber)
        {
            var floor = TowerRun.Floors.First(static floor => floor.FloorNumber > TowerRun.Hero().Floor && floor.LowestElevator != null);
            TowerRun.SkipTo(floor);
            if (TowerRun.Floors.IndexOf(floor) < place) TowerRun.Empty(floor);
            _stage.Run(0.1f);
        }
        return TowerRun.Floors[place];
    }

    private (FloorHolder below, FloorHolder above) EnterEmptyCellar(int players)
    {
        TowerRun.Begin(_stage.Run, players);
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        foreach (var floor in TowerRun.Floors) TowerRun.Empty(floor);
        return (TowerRun.Floors[0], TowerRun.Floors[1]);
    }

    private static void Dismiss(IEnumerable<Component> things)
    {
        // Copies the sequence first, since destroying objects can change the collection it is read
        // from.
        foreach (var thing in things.ToList()) EngineObject.DestroyImmediate(thing.GameObject);
    }

    private static GameObject[] Templates(params string[] names) => names.SelectArray(name => Assets.Find<GameObject>(name)!);

    /// <summary>
    /// Turns each x into a place at height 0, in the given order; without arguments there are no
    /// places. The component exists before its fields are set, so author the rest before letting
    /// time pass.
    /// </summary>
    private static T Place<T>(params float[] xs) where T : ScriptedSpawner, new()
    {
        var spawner = new GameObject("Spawner").AddComponent<T>();
        var places = xs.SelectArray(x => new GameObject("Place") { Transform = { Position = new(x, 0, 0) } }.Transform);
        spawner.Author("_spawnPositions", places);
        return spawner;
    }
}

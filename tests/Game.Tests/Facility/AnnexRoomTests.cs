/*
 * Runs the facility's rooms on a stage and checks their layout, their exits and what carries over
 * between them: promotions, careers, fallen heroes, props and secrets. Most tests begin a run
 * through AnnexRun, then either play through an exit or jump to a named room with AnnexRun.Enter.
 * Tests that need an open exit go through OpenExit, which frees the hero, ends the waves and waits
 * for the door. Waves run on their own, so tests that need quiet hold or end them, and some do so
 * again after entering a room.
 */
namespace CornerOffice.Tests.Facility;

/// <summary>The facility's rooms, and the way from one to the next.</summary>
public sealed class AnnexRoomTests : IDisposable
{
    private readonly Stage _stage = new();

    private static LevelGeneratorXZ Generator => AnnexRun.Generator;
    /// <summary>
    /// Searches the scene at each use, so after a change of room it gives the exits of the new one.
    /// Keep a result in a local only while the room stays the same.
    /// </summary>
    private static ExitDoorTrigger[] Exits => Scenes.FindAll<ExitDoorTrigger>();
    private static Unit? Shopper => AnnexRun.Staff.Find(static unit => unit.Name.Contains("shopper"));

    public void Dispose() => _stage.End();

    /// <summary>Staff come in at every <see cref="WaveSpawnPoint"/>, and heroes at one that faces along z.</summary>
    [Fact]
    public void EveryLevelHasAWayFromEntranceToExit()
    {
        AnnexRun.Begin(_stage.Run);
        foreach (var level in Generator.RoroduzadRoomList.SelectMany(room => room.PotentialLevelAssets))
        {
            // Builds the level in place of the one before, without walking there, so the searches
            // below see this level's doors and exits.
            LevelBuilderController.Instance.GenerateLevelFromAssetAtRuntime(level);
            var doors = Scenes.FindAll<WaveSpawnPoint>().Select(point => point.Transform).ToList();
            Assert.True(doors.Exists(door => door.Forward.Z > 0.9f), $"{level.Name} has no entrance");
            Assert.True(Exits.Length > 0, $"{level.Name} has no exit");

            // Everything that must be able to walk: whoever comes through a door, counted from 2.2
            // in front of it, the units placed in the room, and secret visitors.
            List<Vector3> starts =
            [
                .. doors.Select(door => door.Position + door.Forward * 2.2f),
                .. LevelBuilderController.Instance.UnitPlacementParent.GetComponentsInChildren<Unit>()
                    .Select(unit => unit.Transform.Position),
                .. Scenes.FindAll<SecretSpawner>().Select(spot => spot.SpawnLocation.Position),
            ];
            // Goals are a point 0.6 inside each exit and the middle of the room. A room with 5
            // starts and 1 exit thus needs 10 paths. The empty list only receives the path, which
            // nobody reads.
            foreach (var goal in Exits.Select(exit => exit.Transform.Position - exit.Transform.Forward * 0.6f).Append(Vector3.Zero))
                foreach (var start in starts)
                    Assert.True(Generator.LevelNavigation.NavSurface!.FindPath(start.WithY(0), goal, []),
                        $"{level.Name}: {start} to {goal}");
        }
    }

    /// <summary>A fan is higher than a hero, who could not be seen behind it.</summary>
    [Fact]
    public void NobodyFitsBetweenAFanAndTheWall()
    {
        const float heroRadius = 0.26f;
        // In the fan's own coordinates, this is -1.02 - 0.26 = -1.28, so a sphere of the hero's
        // size reaches from -1.54 to -1.02 and just touches the plane at -1.02.
        const float behindHousing = -1.02f - heroRadius;
        AnnexRun.Begin(_stage.Run);
        foreach (var level in new[] { "Blue Sky A", "Blue Sky B", "Assessment A", "Assessment B" })
        {
            LevelBuilderController.Instance.GenerateLevelFromAssetAtRuntime(Assets.Find<LevelBuilderLevelAsset>(level)!);
            _stage.Run(0.1f);
            var fans = Scenes.FindAll<TrapFan>();
            Assert.NotEmpty(fans);
            // The spheres are 0.52 wide and only 0.4 apart, so they overlap and leave no untested
            // gap along the fan. Each must hit something solid, or a hero could stand there.
            foreach (var fan in fans)
                for (var x = -1.2f; x <= 1.2f; x += 0.4f)
                    Assert.True(Physics.CheckSphere(fan.Transform.TransformPoint(new(x, 0, behindHousing)), heroRadius, LayerMasks.Solid),
                        $"{level}: behind the fan at {fan.Transform.Position}");
        }
    }

    [Fact]
    public void AnExitOpensOnceTheLastEnemyIsDead()
    {
        BeginFree();
        // This one enemy outlives the waves and is all that keeps the exit shut.
        var leftover = AbilityRoom.SendDummy(5, -5);
        AnnexRun.EndWaves();
        AnnexRun.Put(AnnexRun.Hero, 0, 6);
        _stage.Hands.Hold(Key.W);
        _stage.Run(4);
        Assert.Equal((1, false), (Generator.RoomIndex, Exits[0].IsOpenAsExit));
        // The hero walked towards the exit for 4 seconds and must have been stopped by the closed
        // door, not have passed it.
        Assert.InRange(AnnexRun.Hero.Position.Z, 4, 8.4f);

        // W is still held, so the hero walks out as soon as the door opens.
        AnnexRun.Hurt(leftover, 1000);
        _stage.WaitFor(() => Generator.RoomIndex == 2, 5);
        // Without the release, the hero would walk on into the new room and miss the range near
        // the entrance that is checked below.
        _stage.Hands.Release(Key.W);
        _stage.Run(2);
        Assert.True(leftover == null);
        // RoomIndex counts from 1 and the list from 0, so room 2 takes its level from entry 1.
        Assert.Contains(Generator.CurrentLevelAsset, Generator.RoroduzadRoomList[1].PotentialLevelAssets);
        // Progress counts the rooms that lie behind the hero: in room 2 of 10 it would be 0.1.
        Assert.Equal(1f / Generator.RoroduzadRoomList.Count, Generator.CurrentRoomProgress);
        Assert.InRange(AnnexRun.Hero.Position.Z, -7, -2);
        Assert.InRange(AnnexRun.Hero.Position.Y, 0.5f, 1.5f);
        Assert.DoesNotContain(Exits, exit => exit.IsOpenAsExit);
        Assert.Equal("Icebreaker Room", LogDataToAnalytics.Instance.CalculateFurthestFloorReachedName());
    }

    /// <summary>A body can slide through the exit. The last hero can also fall just after leaving, while the screen turns black.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WithoutALivingHeroTheNextRoomDoesNotBegin(bool fallsAfterLeaving)
    {
        var threshold = OpenExit();
        var (hero, exit) = (AnnexRun.Hero, Exits[0]);
        if (!fallsAfterLeaving) TowerRun.Fell(hero);
        AnnexRun.Put(hero, threshold.X, threshold.Z);
        _stage.Run(0.1f);
        // An exit that a living hero has entered switches itself off, which shows that leaving has
        // begun. A dead body must not set it off.
        Assert.Equal(fallsAfterLeaving, !exit.Enabled);
        if (fallsAfterLeaving) TowerRun.Fell(hero);
        _stage.Run(3);
        // Besides staying in room 1, the screen must have cleared again, or the fallen hero's run
        // would end in the dark.
        Assert.Equal((1, false), (Generator.RoomIndex, ScreenTransitionOverlay.Instance.IsBlackScreen));
    }

    /// <summary>If the last enemy brings a promotion, the hero may already stand in the exit when the cards appear.</summary>
    [Fact]
    public void AHeroLeavesTheRoomOnlyAfterPickingACard()
    {
        var threshold = OpenExit();
        // The promotion must come before the hero is put into the exit, so that the cards are
        // already open there.
        EarnPromotion();
        AnnexRun.Put(AnnexRun.Hero, threshold.X, threshold.Z);
        _stage.Run(2);
        Assert.Equal((true, 1), (UpgradeMenuContoller.IsOpen, Generator.RoomIndex));
        // Picking a card is all that happens here: the hero still stands in the exit, and the
        // change of room must follow without another step.
        UpgradeManager.Instance.Cards[0].CardClicked(PlayerManager.Main!, forceInteract: true);
        _stage.WaitFor(static () => Generator.RoomIndex == 2, 4);
    }

    [Fact]
    public void APromotionThatIsEarnedWhileTheHeroLeavesComesInTheNextRoom()
    {
        var threshold = OpenExit();
        AnnexRun.Put(AnnexRun.Hero, threshold.X, threshold.Z);
        // Earning the promotion only once the screen is black puts it between two rooms, where the
        // menu must not open.
        _stage.WaitFor(static () => ScreenTransitionOverlay.Instance.IsBlackScreen, 1);
        EarnPromotion();
        Assert.False(UpgradeMenuContoller.IsOpen);
        _stage.WaitFor(static () => Generator.RoomIndex == 2 && !ScreenTransitionOverlay.Instance.IsBlackScreen, 4);
        // The held promotion isn't offered by itself here. One more point of experience makes the
        // menu open, at once and without a frame in between.
        ExperienceUI.Instance.AddExperience(1);
        Assert.True(UpgradeMenuContoller.IsOpen);
    }

    /// <summary>Who has fallen and doesn't want to wait for a friend gives the run up, which must cost no more than a defeat.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ThePromotionsOfARunCountHoweverItEnds(bool isGivenUp)
    {
        AnnexRun.Begin(_stage.Run, players: 2);
        // Sets the run's three promotions directly. They must reach the saved total, which the
        // last line waits for, by either way of ending.
        for (var i = 0; i < 3; i++) PlayerManager.Main!.Stats.RunStats.SetPromotionEarned(0, isDummyData: false);
        if (isGivenUp)
        {
            // Only one of the two heroes falls, so the run isn't lost yet and has to be given up
            // through the pause menu.
            TowerRun.Fell(TowerRun.Hero().Unit);
            var hands = new MenuHands(_stage, MenuDevice.Keyboard);
            hands.Press(EControl.Pause);
            hands.Click("Town");
            hands.Click("Yes");
        }
        else PlayerManager.GetAllPlayerHeros().ToList().ForEach(static hero => TowerRun.Fell(hero.Unit));
        _stage.WaitFor(static () => GameSaveDataController.GetLevelData(LevelInfo.RoroduzadFacility)!.TotalPromotionsEarned == 3, 2);
    }

    [Fact]
    public void AWaveMakesTheLampsPulseAndMovesTheProgressMarker()
    {
        AnnexRun.Begin(_stage.Run);
        var lamp = Scenes.FindFirst<IntercomWarningLight>()!.RequireComponentInChildren<Light>();
        // The calm brightness is read before the first wave. The lamp must exceed it by 30% and
        // later return to exactly this value.
        var calm = lamp.Intensity;
        _stage.WaitFor(() => lamp.Intensity > calm * 1.3f, 3);
        _stage.Run(2);
        Assert.Equal(calm, lamp.Intensity);

        var bar = Scenes.FindFirst<LevelProgressBarXZ>()!.Transform.Find("Bar")!;
        var stops = bar.Find("Stops")!.GetComponentsInChildren<Image>().Where(icon => icon.Enabled)
            .Select(icon => icon.Transform.LocalPosition.X).ToList();
        // There is one stop more than there are rooms, so the last room also has a stop to move
        // towards.
        Assert.Equal(Generator.RoroduzadRoomList.Count + 1, stops.Count);
        // In the first room, the marker moves from the first stop to the second with the wave's
        // progress. With stops at 0 and 40 and a progress of 0.25, it stands at 10, give or take
        // 0.5.
        Assert.Equal(Mathf.Lerp(stops[0], stops[1], EnemyWaveSpawner.Instance.WaveProgress), bar.Find("You")!.LocalPosition.X, 0.5f);
    }

    /// <summary>In the same room, the intercom repeats its warning at most every 12 seconds.</summary>
    [Fact]
    public void TheIntercomNamesEachRoomOnlyOnce()
    {
        AnnexRun.Begin(_stage.Run);
        // A real wave would make the intercom speak as well and upset the timing.
        AnnexRun.HoldWaves();
        string[] lines = ["Intercom Welcome", "Intercom Low Number", "Intercom Reminder", "Intercom Sigh"];

        Assert.Equal(["Intercom Welcome", "Intercom Low Number"], WarnAndListen(seconds: 5));
        // This warning comes 5 seconds after the first and stays silent. Its 7.2 seconds bring the
        // clock to 12.2, just past the limit of 12, so the next warning is heard.
        Assert.Empty(WarnAndListen(seconds: 7.2f));
        Assert.Equal(["Intercom Reminder"], WarnAndListen(seconds: 0.1f));
        AnnexRun.Enter(_stage.Run, "Icebreaker A");
        // Hardly any time has passed since the reminder, so it is the new room that lets the
        // intercom speak again.
        Assert.Contains("Intercom Welcome", WarnAndListen(seconds: 0.1f));

        List<string> WarnAndListen(float seconds)
        {
            var banks = lines.Select(static line => Assets.Find<EffectSoundBank>(line)!).ToList();
            // Remembers when each line was last played. A line whose time has changed afterwards
            // was heard, and sorting by that time gives the order of speech. A line played twice
            // would be listed once.
            var before = banks.ToDictionary(static bank => bank, static bank => bank.LastPlayedTime);
            IntercomSystem.Instance.WarnAboutNewWave();
            _stage.Run(seconds);
            var heard = banks.Where(bank => bank.LastPlayedTime != before[bank]);
            return [.. heard.OrderBy(static bank => bank.LastPlayedTime).Select(static bank => bank.Name)];
        }
    }

    [Fact]
    public void RebuildingBringsBackOnlyThePropsOfTheCurrentRoom()
    {
        BeginFree();
        AnnexRun.HoldWaves();
        BreakOnePropAndRebuild();
        AnnexRun.Enter(_stage.Run, "Induction B");
        AnnexRun.HoldWaves();
        _stage.Run(1);
        // The second round is the real test: the first room's broken prop must not come back in
        // this room.
        BreakOnePropAndRebuild();

        void BreakOnePropAndRebuild()
        {
            var own = LevelBuilderController.Instance.GetComponentsInChildren<MemoryOfBreakableObject>();
            own[0].RequireComponent<BreakableProp>().TakeDamage(new(AnnexRun.Hero, 100, DamageType.Melee, data: null));
            _stage.Run(0.1f);
            // A broken prop may be destroyed or just switched off, and both count as broken.
            Assert.True(own[0] == null || !own[0].GameObject.ActiveSelf);
            BreakableObjectRememberer.Instance.RestoreMemories(Vector3.Zero, range: 100);
            _stage.Run(2.5f);
            // The expected number comes from the current room's own props, but the search covers
            // the whole scene, so a prop brought back from an earlier room would make the count
            // too high.
            Assert.Equal(own.Length, Scenes.FindAll<MemoryOfBreakableObject>().Length);
        }
    }

    [Fact]
    public void InARoomWithoutAnEntranceTheHeroStartsInTheMiddle()
    {
        BeginFree();
        // Moves the hero away from the middle first, so that standing there later can't be left
        // over from before.
        AnnexRun.Put(AnnexRun.Hero, 5, 5);
        AnnexRun.Enter(_stage.Run, "Sample Office");
        _stage.Run(0.5f);
        Assert.InRange(Vector3.Distance(AnnexRun.Hero.Position, Vector3.Up), 0, 0.6f);
    }

    [Fact]
    public void APatrolFindsAHeroWhoHidesBehindAWall()
    {
        BeginFree();
        AnnexRun.Enter(_stage.Run, "Icebreaker B");
        AnnexRun.HoldWaves();
        _stage.Run(1);
        AnnexRun.Put(AnnexRun.Hero, 0, 0);
        var trainee = AbilityRoom.Send(0, 6, "annex-trainee");
        _stage.WaitFor(() => Vector3.Distance(trainee.Position, AnnexRun.Hero.Position) < 2, 8);
    }

    /// <summary>
    /// The shopper is a secret visitor, who usually comes by chance. The chance is 0 here, but in late rooms, the shopper always comes if a
    /// hero has exactly half of their health left.
    /// </summary>
    [Fact]
    public void TheShopperComesOnceToALateRoom()
    {
        AnnexRun.Begin(_stage.Run);
        AnnexRun.Enter(_stage.Run, "Role Play A");
        var secrets = SecretController.Instance;
        secrets.gmanSpawnChancePerRoom = 0;
        // A late room alone isn't enough, since the hero still has full health.
        secrets.DetermineSecretsToSpawnForRoroduzadRoom(secrets.roomsBeforeGManCanSpawn + 1);
        AnnexRun.Hurt(AnnexRun.Hero, AnnexRun.Hero.Health.MaxHealth / 2);
        // Now the health is exactly half, but the room number only equals the limit and doesn't
        // exceed it, so nobody may come either.
        secrets.DetermineSecretsToSpawnForRoroduzadRoom(secrets.roomsBeforeGManCanSpawn);
        _stage.Frame();
        Assert.Null(Shopper);

        secrets.DetermineSecretsToSpawnForRoroduzadRoom(secrets.roomsBeforeGManCanSpawn + 1);
        // Both conditions still hold in the following room, so only the rule that the shopper
        // comes once keeps a second one away.
        secrets.DetermineSecretsToSpawnForRoroduzadRoom(secrets.roomsBeforeGManCanSpawn + 2);
        _stage.Frame();
        Assert.Single(AnnexRun.Staff, unit => unit.Name.Contains("shopper"));
    }

    [Fact]
    public void ALostRunInTheAnnexCountsAndShowsTheUnlockedCareer()
    {
        AnnexRun.Begin(_stage.Run);
        var progress = GameSaveDataController.GetLevelData(LevelInfo.RoroduzadFacility)!;
        var career = LevelInfo.RoroduzadFacility.archetypes.First(one => one is { isPromotionUnlock: true, bossLevel: 0 });
        // Leaves the save one promotion short of the career. If it needs 5, the save holds 4, and
        // the one earned in this run completes it.
        progress.SetPromotionsReceived(career.promotionLevel - 1);
        PlayerManager.Main!.Stats.RunStats.SetPromotionEarned(roomNumber: 0);
        // The first call drains the hero's health, and the second kills the hero.
        AnnexRun.Hero.Health.DecreaseHealthOverTime(100000);
        AnnexRun.Hero.Health.DecreaseHealthOverTime(100000);

        _stage.WaitFor(() => UnlockScreen.Instance.IsActive, 10);
        Assert.Equal((career.promotionLevel, true), (progress.TotalPromotionsEarned, progress.HasArchetypeUnlocked(career)));
        // Promotions are kept per level, so a run in the facility must add nothing to the tower.
        Assert.Equal(0, GameSaveDataController.GetLevelData(LevelInfo.NormalTower)!.TotalPromotionsEarned);
    }

    [Fact]
    public void ACareerOfAGivenUpRunIsShownAtTheNextChoiceInTheAnnex()
    {
        AnnexRun.Begin(_stage.Run);
        var career = LevelInfo.RoroduzadFacility.archetypes.First(static one => one.isPromotionUnlock);
        PlayerManager.Main!.Stats.RunStats.SetArchetypeUnlocked(roomNumber: 0, career);
        PauseMenu.Instance.OnChangeCareer();
        AreYouSurePanel.Instance.OnYesPressed();
        // The career belongs to the facility, so the tower must have nothing to present. It has to
        // wait for the choice in the annex.
        Assert.Empty(UnlockScreen.FindUnpresented(LevelInfo.NormalTower));
        _stage.WaitFor(static () => MenuHands.Selection?.Name == "Exposure", 10);
        _stage.Run(1);
        _stage.Hands.Tap(Key.Space);
        _stage.WaitFor(static () => UnlockScreen.Instance.IsActive, 5);
        Assert.Equal(career, Assert.Single(Scenes.FindAll<UnlockArchitypeUI>()).archetype);
    }

    [Fact]
    public void ACareerOfARunThatWasStartedOverIsShownAtTheEndOfTheNextRun()
    {
        AnnexRun.Begin(_stage.Run);
        var career = LevelInfo.RoroduzadFacility.archetypes.First(static one => one.isPromotionUnlock);
        PlayerManager.Main!.Stats.RunStats.SetArchetypeUnlocked(roomNumber: 0, career);
        // Starting over shows no unlock screen, so the career must survive the restart and appear
        // when the next run is lost.
        SceneController.RestartCurrentScene();
        _stage.Run(3);
        LevelManager.Instance.EndLevelInDefeat();
        _stage.WaitFor(static () => UnlockScreen.Instance.IsActive, 10);
        Assert.Equal(career, Assert.Single(Scenes.FindAll<UnlockArchitypeUI>()).archetype);
    }

    [Fact]
    public void TheGymUnlocksTheSecretCareerAndItsExitLeadsToTown()
    {
        AnnexRun.Begin(_stage.Run, scene: "gym");
        foreach (var spot in Scenes.FindAll<PlayerMovementTrigger>())
        {
            // Checked before each machine, so the career must stay locked until the last one is
            // done.
            Assert.False(GameSaveDataController.GetLevelData(LevelInfo.NormalTower)!.HasArchetypeUnlocked(OfficeArchitype.Saitama));
            var goal = spot.digits == 3 ? 100 : 10;
            // Starts one short of the goal, 99 for a counter with 3 digits and 9 otherwise, so
            // that a single repetition is enough.
            spot.TriggerCount = goal - 1;
            AnnexRun.Put(AnnexRun.Hero, spot.Transform.Position.X, spot.Transform.Position.Z);
            _stage.Hands.Hold(Key.E);
            Assert.True(_stage.RunUntil(() => spot.TriggerCount == goal, 3), $"{spot.Name} counts to {spot.TriggerCount}, not {goal}");
            _stage.Hands.Release(Key.E);
        }
        _stage.WaitFor(() => UnlockScreen.Instance.IsActive, 3);
        Assert.True(GameSaveDataController.GetLevelData(LevelInfo.NormalTower)!.HasArchetypeUnlocked(OfficeArchitype.Saitama));

        // The unlock screen has to go before the hero can use the way out.
        UnlockScreen.Instance.Hide();
        AnnexRun.Put(AnnexRun.Hero, 0, -5.6f);
        _stage.Hands.Hold(Key.E);
        _stage.WaitFor(() => Scenes.Active.Name == "town", 10);
    }

    [Fact]
    public void AtEachMachineOfTheGymAHeroIsToldWhatToDoAndStaysThere()
    {
        AnnexRun.Begin(_stage.Run, scene: "gym");
        foreach (var spot in Scenes.FindAll<PlayerMovementTrigger>())
        {
            AnnexRun.Put(AnnexRun.Hero, spot.Transform.Position.X, spot.Transform.Position.Z);
            var prompt = spot.Transform.Find("Prompt")!.RequireComponent<WorldSpaceSpringReveal>();
            Assert.True(_stage.RunUntil(() => prompt.IsVisible, 1), $"{spot.Name} shows no prompt");
            _stage.Hands.Hold(Key.E);
            // Holding the key this long repeats the exercise many times, so even a small drift per
            // repetition would add up to more than the 1 allowed below.
            _stage.Run(12);
            _stage.Hands.Release(Key.E);
            var way = (AnnexRun.Hero.Position - spot.Transform.Position).WithY(0);
            Assert.True(way.Magnitude < 1, $"{spot.Name}: {way} after {spot.TriggerCount}");
        }
    }

    [Fact]
    public void TheYardsGoatCanFloatAndDisappearsWithAllItsLegs()
    {
        AnnexRun.Begin(_stage.Run, scene: "yard");
        var goat = Scenes.FindFirst<GoatWriggleWhileFloating>()!.RequireComponent<IsDebris>();
        AnnexRun.Put(AnnexRun.Hero, goat.Transform.Position.X - 1.5f, goat.Transform.Position.Z);
        _stage.Run(0.2f);
        var ability = EngineObject.Instantiate(Assets.All<ActivePassiveAttractDebris>().First());
        ability.PerformPassiveAction(AnnexRun.Hero);
        _stage.Run(0.3f);
        Assert.True(goat.IsFloating);
        Assert.InRange(goat.Transform.Position.Y, 0, 4);

        // This is what happens to a goat that orbits a hero and hits its second enemy.
        EngineObject.Destroy(goat.GameObject);
        _stage.Run(0.1f);
        // The legs are bodies of their own, so destroying the goat has to remove them too.
        Assert.DoesNotContain(Scenes.FindAll<Rigidbody>(), static body => body.Name.StartsWith("Leg"));
    }

    [Fact]
    public void ThePartyLeavesTheGymTogether()
    {
        AnnexRun.Begin(_stage.Run, scene: "gym", players: 2);
        var mat = Scenes.FindFirst<WayOutTrigger>()!.Transform;
        var second = TowerRun.Hero(1).Unit;
        AnnexRun.Put(AnnexRun.Hero, 0, -5.6f);
        AnnexRun.Put(second, 4, 0);
        _stage.Hands.Hold(Key.E);
        _stage.Run(3);
        // One hero on the mat holds the key for 3 seconds, but the other is away, so the scene
        // stays and a sign tells why.
        Assert.Equal(("gym", true), (Scenes.Active.Name, IsShown("Party")));

        // The key is still held from before, so the party leaves as soon as the second hero joins.
        AnnexRun.Put(second, 0.5f, -5.6f);
        _stage.WaitFor(() => Scenes.Active.Name == "town", 10);

        bool IsShown(string sign) => mat.Find(sign)!.RequireComponent<WorldSpaceSpringReveal>().IsVisible;
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void DeadHeroesComeBackInTheNextRoom(int fallen)
    {
        AnnexRun.Begin(_stage.Run, players: 2);
        AnnexRun.HoldWaves();
        _stage.Run(1);
        TowerRun.Fell(TowerRun.Hero(fallen).Unit);
        _stage.Run(1);
        AnnexRun.Enter(_stage.Run, "Icebreaker B");
        AnnexRun.HoldWaves();
        _stage.Run(2);
        Assert.True(TowerRun.Hero(fallen).Health.IsAlive);
        Assert.InRange(Vector3.Distance(TowerRun.Hero(0).Position, TowerRun.Hero(1).Position), 0, 2);
        Assert.InRange(TowerRun.Hero(fallen).Position.Y, 0.5f, 1.5f);

        var from = TowerRun.Hero(fallen).Position;
        // The first hero walks with D and the second with the right arrow. Moving more than 1
        // shows that a hero who came back also obeys the player again.
        _stage.Hands.Hold(fallen == 0 ? Key.D : Key.Right);
        _stage.Run(0.6f);
        Assert.True(TowerRun.Hero(fallen).Position.X > from.X + 1);
    }

    /// <summary>Heroes who come back have 40% of their health. The others are healed to the same level, or it would pay to die.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void NobodyEntersARoomWithLessHealthThanAHeroWhoComesBack(bool hasFallen)
    {
        AnnexRun.Begin(_stage.Run, players: 2);
        AnnexRun.HoldWaves();
        for (var player = 0; player < 2; player++) TowerRun.Hero(player).Health.SetCurrentHealth(0.2f);
        if (hasFallen) TowerRun.Fell(TowerRun.Hero(1).Unit);
        AnnexRun.Enter(_stage.Run, "Icebreaker B");
        // Both cases expect 40% for both heroes, so a survivor is raised from the lower health
        // even if nobody fell.
        Assert.All([0, 1], static player => Assert.Equal(0.4f, TowerRun.Hero(player).Health.NormalizedHealth, 0.01f));
    }

    /// <summary>
    /// Adds a whole bar of experience, which is enough for a promotion however full the bar already
    /// is.
    /// </summary>
    private static void EarnPromotion() => ExperienceUI.Instance.AddExperience(ExperienceUI.Instance.RunMaxXp);

    /// <summary>Starts a run, and opens the exit of its first room. Returns the place at which heroes leave.</summary>
    private Vector3 OpenExit()
    {
        BeginFree();
        AnnexRun.EndWaves();
        // The exit doesn't open at the moment the waves end, so callers get the threshold only
        // once it can be used.
        _stage.WaitFor(static () => Exits[0].IsOpenAsExit, 5);
        return Exits[0].Transform.Find("Threshold")!.Position;
    }

    /// <summary>Starts a run with a sturdy hero, whose attack breaks the rack to which heroes are shackled at the start.</summary>
    private void BeginFree()
    {
        AnnexRun.Begin(_stage.Run);
        AnnexRun.MakeHeroSturdy();
        // The attack needs the following 0.6 seconds to break the rack. Until then the hero can't
        // walk.
        _stage.Hands.Tap(Key.J);
        _stage.Run(0.6f);
    }
}

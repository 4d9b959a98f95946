/*
 * Plays custom games in the running tower and checks that floors, waves, rules, promotions,
 * weather and menus follow the game's data. A test builds its data with Founder.Plan, which puts a
 * roof on top, and starts it with Begin, which also sets a Climber to lead the hero. Tests that
 * need a quiet hero then call EnterFirstFloorAndStandStill, and many measure time from the moment
 * it returns. Waves are watched through TowerRun.StaffOn, and VictoryScreen.IsWon tells whether
 * the game has ended.
 */
using static CornerOffice.LevelBuilder.CustomFloorData;

namespace CornerOffice.Tests.LevelBuilder;

public sealed class CustomGamePlayTests : MenuTest
{
    /// <summary>
    /// Limit for one floor. RunUntil gives false when it is exceeded, and the test then reports who
    /// is still standing where.
    /// </summary>
    private const float MaxSecondsForFloor = 60;

    /// <summary>
    /// The numbers with which <see cref="EveryKindOfFloorHoldsOnlyItsWaveAndCanBeFinished"/> plays its games. With 0, the first floor gets
    /// the first kind of enemy, the second floor the second kind, and so on. With 1, the first floor gets the second kind. One game already
    /// has every kind of floor and every kind of enemy. With the environment variable WHOLE_MATRIX=1, there are enough games to combine
    /// each kind of floor with each kind of enemy.
    /// </summary>
    public static TheoryData<int> Shifts =>
        [.. Enumerable.Range(0, Environment.GetEnvironmentVariable("WHOLE_MATRIX") == "1" ? AllFloorTypes.Length - 1 : 1)];

    /// <summary>
    /// Number 0 is the lobby, which is not part of the game's data. So floors[i] of a custom game
    /// is Floor(i + 1) in the building.
    /// </summary>
    private static FloorHolder Floor(int number) => LevelGenerator.Instance.GetFloorByIndex(number);

    /// <summary>Interns are ignored, because some bosses call them.</summary>
    [Theory, MemberData(nameof(Shifts))]
    public void EveryKindOfFloorHoldsOnlyItsWaveAndCanBeFinished(int shift)
    {
        // Wait is a pause and not somebody who can be met, so it is left out of the enemies.
        var enemies = Array.FindAll(EnemyType.AllEnemyTypes, static type => type != EnemyType.Wait);
        var game = Founder.Plan(AllFloorTypes[1..]);
        // Moves the kind of enemy and the way in by different steps, so that another shift gives
        // other pairs. The first floor gets enemy 0 and way in 1 with shift 0, but enemy 1 and way
        // in 3 with shift 1. The way in runs from 1 to 5 and is never 0.
        foreach (var (i, floor) in game.floors.Index())
            floor.waves.Add(new(enemies[(i + shift) % enemies.Length].Name, enemyCount: 1, (SpawnLocationType)(1 + (i + 2 * shift) % 5)));
        Begin(game);

        foreach (var (i, floor) in game.floors.Index())
        {
            var wave = floor.waves[0];
            var met = new HashSet<string>();
            var isComplete = Stage.RunUntil(() =>
            {
                // Names are gathered at each check, because somebody who has been felled is no
                // longer found when the floor is complete.
                met.UnionWith(TowerRun.StaffOn(Floor(i + 1)).Select(static unit => unit.Name));
                return Floor(i + 1).CustomGameFloor!.IsComplete;
            }, MaxSecondsForFloor);
            // Put together before the assertion, so that its message can name those who kept the
            // floor from being completed.
            var left = string.Join(", ", TowerRun.StaffOn(Floor(i + 1)).Select(static unit => $"{unit.Name} at {unit.Position}"));
            Assert.True(isComplete,
                $"{floor.floorType}, {wave.enemyType}, {wave.spawnLocationType}: hero at {TowerRun.Hero().Position}; {left}");
            var template = CustomGameManager.Instance.GetEnemyTypeByName(wave.enemyType)!.prefab!.Name;
            // Exactly one name apart from interns may have been seen. Only its beginning is
            // compared with the prefab's name, so an instance may carry an addition to it.
            Assert.StartsWith(template, Assert.Single(met, static name => !name.StartsWith("intern", StringComparison.Ordinal)));
        }
        // The loop has followed the hero through the last floor, so nothing else may stand between
        // him and the victory.
        Assert.True(VictoryScreen.IsWon);
    }

    [Fact]
    public void AGameWhoseFileHasVanishedCanBePlayedAgain()
    {
        Begin(Founder.Plan(ECustomFloorType.DiscoFloors));
        // From here on, the game exists only in memory. The restart must take it from there and
        // not from the disk.
        Directory.Delete(CustomGameManager.Folder, recursive: true);
        SceneController.RestartCurrentScene();
        Stage.Run(2);
        Assert.Equal(["Kick"], CustomGameManager.Game!.playerMoves);
        // The lobby, the disco floor and the roof.
        Assert.Equal(3, LevelGenerator.Instance.FloorInfos.Count);
    }

    /// <summary>
    /// The number of earlier runs decides which rooms a run uses. If custom games and the tower shared one count, players who switch
    /// between them would always see the same rooms.
    /// </summary>
    [Fact]
    public void CustomGamesAndTheTowerCountTheirRunsSeparately()
    {
        Begin(Founder.Plan(ECustomFloorType.Default));
        Assert.Equal("lobby", Floor(0).Name);
        // The second run of a custom game must get another lobby than the first, which shows that
        // its own count went up. The count of the tower stays at 0.
        SceneController.RestartCurrentScene();
        Stage.Run(2);
        Assert.Equal("lobby-revolving", Floor(0).Name);
        Assert.Equal(0, RunCount.Of(LevelInfo.NormalTower));
    }

    [Fact]
    public void SignsInTheBuildingNumberFloorsAsTheFloorPlanDoes()
    {
        // With the roof the plan has three floors. The lobby is number 0 and isn't part of the
        // total, so the signs read 0/3 and 1/3.
        Begin(Founder.Plan(ECustomFloorType.Default, ECustomFloorType.Default));
        foreach (var number in new[] { 0, 1 })
        {
            var signs = Floor(number).GetComponentsInChildren<FloorCount>();
            Assert.All(signs, sign => Assert.Equal($"{number}/3", sign.RequireComponentInChildren<TextMesh>().Text));
            // Assert.All accepts an empty list, so without this line a floor that lost its signs
            // would pass.
            Assert.NotEmpty(signs);
        }
    }

    /// <summary>The unknown kind of enemy, <c>Gone</c>, is left out. <c>Wait</c> is a lunch break of 8 seconds.</summary>
    [Fact]
    public void WavesKeepTheirTimesAndTheWayUpStaysShutDuringALunchBreak()
    {
        var game = Founder.Plan(ECustomFloorType.FatBossRoom);
        game.floors[0].waves =
        [
            new("BasicEnemy", 1, SpawnLocationType.RightWindow), new("Gone", 5, default), new("Wait", 8, default),
            new("AxeEnemy", 1, SpawnLocationType.LeftWindow), new("FatEnemy", 1, SpawnLocationType.Elevator),
        ];
        Begin(game);
        // The times below are counted from this moment and not from the start of the scene,
        // because the way through the lobby takes a varying time.
        var entered = EnterFirstFloorAndStandStill();

        Stage.WaitFor(() => TowerRun.StaffOn(Floor(1)).Count > 0, 5);
        Assert.InRange(Time.Now - entered, 3, 4);
        TowerRun.Fell(TowerRun.StaffOn(Floor(1)).Single());
        // Runs only for the rest of the time up to 6.5 seconds after entering, whatever the steps
        // before have used up. By then the first enemy is felled and the break of 8 seconds is
        // under way.
        Stage.Run(entered + 6.5f - Time.Now);
        Assert.Contains(LunchBreakTimer.Instance.GetComponentsInChildren<Text>(), static text => text.Value == "00:05");
        var sign = Floor(1).RequireComponentInChildren<WayUpSign>();
        Assert.StartsWith("PLEASE HOLD", Texts.Get(Assert.Single(sign.GetComponentsInChildren<TextMesh>()).Text));
        Assert.Contains($"UPCOMING WAVE 1: 1 X {Texts.Get(EnemyType.FatEnemy.enemyName)}", Floor(1).CustomGameFloor!.GetWaveDebugInfo());
        // Brings the hero close to the way up. Three seconds later the door must still be shut,
        // since the break isn't over and two waves are still to come.
        TowerRun.Put(TowerRun.Hero(), Floor(1).HighestElevator!.FloorPosition + Vector3.Left * 5);
        Stage.Run(3);
        Assert.True(Floor(1).HighestElevator!.IsClosed);

        Stage.Run(entered + 12.2f - Time.Now);
        // Sorting by name pairs each enemy with its expected side, in whatever order the list
        // holds them. Math.Sign reduces a position to the side of the building's middle.
        Assert.Equal([-1, 1], TowerRun.StaffOn(Floor(1)).OrderByDescending(unit => unit.Name).Select(unit => Math.Sign(unit.Position.X)));
        // The clock shows a time such as 00:05, so a text with a colon means that it is still
        // running.
        Assert.DoesNotContain(LunchBreakTimer.Instance.GetComponentsInChildren<Text>(), static text => text.Value.Contains(':'));

        // These were the last, so the sign must not ask the hero to wait for more.
        TowerRun.StaffOn(Floor(1)).ForEach(TowerRun.Fell);
        // RunUntil gives false only if the words did not appear during the whole second.
        Assert.False(Stage.RunUntil(() =>
            Array.Exists(sign.GetComponentsInChildren<TextMesh>(), static words => Texts.Get(words.Text).StartsWith("PLEASE HOLD")), 1));
    }

    [Fact]
    public void NobodyWhoEntersByAWindowStartsInsideAWall()
    {
        const float knees = 0.4f, width = 0.25f;
        Begin(Founder.Plan(AllFloorTypes[1..]));
        // Floors are built 200 units to the side, where the building of the running game can't be
        // mistaken for their walls.
        var site = new GameObject().Transform;
        site.Position = new(200, 0, 0);
        var buried = new List<string>();
        // Kinds of floor can share a template, and Distinct keeps it from being built twice.
        foreach (var template in CustomGameManager.Instance.ListFloorKinds().SelectMany(FloorsOf).Distinct())
        {
            var floor = VacantFloor.Build(template, site.Position, site);
            foreach (var window in (string[])["Left Way In", "Right Way In"])
            {
                // A floor need not have both windows. One that is missing can't be used as a way
                // in and is skipped.
                if (floor.Transform.Find(window) is not { } place) continue;
                // Tests a small area at knee height above the place where staff enter. Finds are
                // collected, so one failure names every bad window and not just the first.
                if (Surroundings.HasAny(place.Position.PlusY(knees), width, LayerMasks.Ground)) buried.Add($"{template.Name}: {window}");
            }
            // The next floor is built at the same spot. If this one lingered until the end of the
            // frame, its walls would be found there too.
            EngineObject.DestroyImmediate(floor.GameObject);
        }
        Assert.Empty(buried);

        static IEnumerable<FloorHolder> FloorsOf(FloorInfo kind) =>
            kind.floorHolderPrefabOptions.SelectMany(static option => option.floorHolders);
    }

    [Fact]
    public void StaffCalledByABossMustDieBeforeTheWin()
    {
        var game = Founder.Plan();
        game.floors[0].waves.Add(new("ManagerBoss", 1, default));
        Begin(game);
        EnterFirstFloorAndStandStill();
        Stage.WaitFor(() => TowerRun.StaffOn(Floor(1)).Count > 0, 5);
        // Stands in for a boss who calls two helpers. They haven't arrived when the next line
        // fells everybody on the floor, so only the boss is hit.
        EnemySpawner.Instance.SpawnBonusWave(Floor(1), 2, extraDelay: 0);
        TowerRun.StaffOn(Floor(1)).ForEach(TowerRun.Fell);
        Stage.Run(3);
        Assert.False(VictoryScreen.IsWon);
        // The boss is gone and the two helpers have come in, which is why the game isn't won yet.
        Assert.Equal(2, TowerRun.StaffOn(Floor(1)).Count);

        TowerRun.StaffOn(Floor(1)).ForEach(TowerRun.Fell);
        Stage.WaitFor(static () => VictoryScreen.IsWon, 3);
        // Once the game is won, the same call must bring nobody, or staff would walk in during the
        // report.
        EnemySpawner.Instance.SpawnBonusWave(Floor(1), 2, extraDelay: 0);
        Stage.Run(4);
        Assert.Empty(TowerRun.StaffOn(Floor(1)));
    }

    /// <summary>Each row is a move that makes enemies neutral for a while. Here it reaches all who are left.</summary>
    [Theory]
    [InlineData("Party", 3)]
    [InlineData("Slap 2", 1)]
    public void NeutralStaffMustDieBeforeTheWin(string move, int staff)
    {
        var game = Founder.Plan();
        game.floors[0].waves.Add(new("BigGuyEnemy", staff, SpawnLocationType.WaitingOnFloor));
        Begin(game);
        EnterFirstFloorAndStandStill();
        Stage.WaitFor(() => TowerRun.StaffOn(Floor(1)).Count == staff, 2);
        // Without their AI the staff stay where they are, so the move below reaches them from a
        // known distance.
        TowerRun.StaffOn(Floor(1)).ForEach(static unit => unit.AI!.Enabled = false);
        Stage.Run(0.5f);
        // The hero is put one unit to the left of the leftmost enemy and turned to the right, so
        // that the whole group is in front of him.
        var nearest = TowerRun.StaffOn(Floor(1)).MinBy(static unit => unit.X)!;
        TowerRun.Put(TowerRun.Hero(), new(nearest.X - 1, Floor(1).Bottom));
        TowerRun.Hero().ForceFacingDirection(1);
        TowerRun.Hero().PlayMovementState(Assets.Find<CharacterMovementState>(move)!, forceInterrupt: true);
        Stage.WaitFor(() => TowerRun.StaffOn(Floor(1)).TrueForAll(static unit => unit.Faction == FactionType.Neutral), 0.6f);
        // Nobody on the floor is hostile during these two seconds. A win that only looked for
        // hostile staff would come too early and be caught here.
        Assert.False(Stage.RunUntil(static () => VictoryScreen.IsWon, 2));

        TowerRun.StaffOn(Floor(1)).ForEach(TowerRun.Fell);
        Stage.WaitFor(static () => VictoryScreen.IsWon, 1);
    }

    [Fact]
    public void ABossDoesNotChangeTheLightChosenForAllFloors()
    {
        var game = Founder.Plan();
        game.overrideColorProfileName = "Dawn";
        game.floors[0].waves.Add(new("SecurityGuardBoss", 1, SpawnLocationType.WaitingOnFloor));
        Begin(game);
        EnterFirstFloorAndStandStill();
        Stage.Run(1);
        var boss = TowerRun.StaffOn(Floor(1)).Single().Health;
        // Takes 60 percent of the full health, which leaves about 40 percent. The range checked
        // below proves that the hit counted and that the boss is still alive.
        boss.TakeDamage(new(null, boss.MaxHealth * 0.6f, DamageType.None, data: null));
        Stage.Run(1);
        Assert.InRange(boss.NormalizedHealth, 0.1f, 0.5f);
        // The game has fixed the light with "Dawn", so the wounded boss must not have started a
        // change of colours.
        Assert.False(ColorsController.Instance.Transitioning);
    }

    [Fact]
    public void AFloorWithHundredsOfEnemiesLetsThemInGradually()
    {
        var game = Founder.Plan();
        game.floors[0].waves =
            [.. Enumerable.Range(0, MaxWaves).Select(i => new CustomWaveData("FatEnemy", 20, (SpawnLocationType)(i % 6)))];
        Begin(game);
        EnterFirstFloorAndStandStill();
        Stage.Run(4.5f);

        // Adds those who are announced but not yet inside. Together with the staff on the floor,
        // 20 to 40 means that one or two waves have been let in, and not all of them at once.
        var coming = Floor(1).GetComponents<DelayedSpawnEnemies>().Sum(static spawner => spawner.EnemiesToCome);
        Assert.InRange(TowerRun.StaffOn(Floor(1)).Count + coming, 20, 40);
        Assert.DoesNotContain(LunchBreakTimer.Instance.GetComponentsInChildren<Text>(), static text => text.Value.Contains(':'));
    }

    [Fact]
    public void AfterADefeatACustomGameIsPlayedAgainOrEdited()
    {
        StartAtTitle();
        // Starts without Begin, so no Climber leads the hero away before Lose fells him.
        Founder.Begin(Stage, Founder.Plan(ECustomFloorType.Default));
        Lose("No");
        // Waits for both, because the panel closes before the new run has a living hero. The time
        // scale checked below shows that the game no longer stands still.
        Stage.WaitFor(static () => !AreYouSurePanel.Instance.IsShowing && PlayerManager.AnyPlayersAlive(), 8);
        Assert.Equal("test", CustomGameManager.Game!.saveName);
        Assert.Equal(1, Time.Scale);

        Lose("Yes");
        // "Yes" leads to the setup, which must open with the same game and not with an empty one.
        new Founder(Stage, FounderDevice.Keyboard).AwaitScreens();
        Assert.Equal("test", Founder.Game.saveName);
    }

    [Fact]
    public void AStormInACustomGameRainsOnTheRoofAndLowCloudsDrift()
    {
        var game = Founder.Plan(ECustomFloorType.Default, ECustomFloorType.Default);
        game.overrideColorProfileName = "Roof";
        game.showExtraLowClouds = true;
        Begin(game);
        Stage.Run(1);
        var clouds = Scenes.FindObject("Low Clouds")!.GetComponentsInChildren<Cloud>();
        // Keeps the places as plain numbers, since the clouds themselves move on and could not be
        // compared with their past.
        var places = Array.ConvertAll(clouds, static cloud => cloud.Transform.Position.X);
        Stage.Run(0.5f);
        Assert.All(clouds.Zip(places), static cloud => Assert.NotEqual(cloud.Second, cloud.First.Transform.Position.X));
        Assert.NotEmpty(clouds);

        var rain = Scenes.FindObject("Rain")!.RequireComponent<ParticleSystem>();
        // Measures how far the rain starts above the foot of the roof. SkipLast leaves the roof
        // out of the sum, and the lobby is included.
        var length = rain.Transform.Position.Y - LevelGenerator.Instance.FloorInfos.SkipLast(1).Sum(static kind => kind.FloorHeight);
        Assert.True(rain.IsPlaying);
        Assert.InRange(length, 22, 24);
    }

    [Fact]
    public void ACustomGameUnderTheGroundHasNoRainNoSkyAndNoLooseWeapons()
    {
        var game = Founder.Plan(ECustomFloorType.BasementDefaultWithElevator);
        game.makeTowerUnderground = true;
        // The look is the one that brings rain to a tower above the ground, so the missing storm
        // is due to makeTowerUnderground.
        game.overrideColorProfileName = "Roof";
        Begin(game);
        Stage.Run(1);
        Assert.Empty(Scenes.FindAll<WeaponCollectable>());
        Assert.False(StormSystem.HasInstance);
        // Floor 1 is the basement and floor 2 the roof, which is also under the ground here.
        Assert.False(Floor(2).Transform.Find("Room Tone")!.GameObject.ActiveSelf);
        Assert.Equal("dug-window", Floor(1).Transform.Find("Left Way In")!.GetChild(0).Name);
    }

    [Fact]
    public void FractionsOfPromotionsPerFloorAddUp()
    {
        var game = Founder.Plan(ECustomFloorType.FatBossRoom, ECustomFloorType.NinjaBossRoom);
        game.promotionType = CustomGamePromotionType.Floor;
        game.promotionsPerFloor = 1.5f;
        Begin(game);
        var stats = PlayerManager.Main!.Stats.RunStats;
        // Promotions are given by floor in this game, so experience must not count towards them.
        ExperienceUI.Instance.AddExperience(5);
        Assert.Equal(0, stats.XPPoints);
        Assert.Null(PresentSpawner.Instance.ChoosePresent(floor: null));

        // On a floor without places for promotions, players get them at once.
        foreach (var spot in Floor(2).GetComponentsInChildren<Behaviour>().Where(part => part is PromotionDoor or BonusPresentSpawnPoint))
            EngineObject.Destroy(spot.GameObject);

        Stage.WaitFor(() => Elevator.HighestElevator?.FloorHolder == Floor(2), 40);
        // The first floor is worth 1.5, of which one promotion is paid out and a half is carried
        // over. After the second floor the sum is 3, so the half was not lost.
        var earned = stats.GetPromotionsEarned();
        Assert.Equal(1, earned);
        Stage.WaitFor(() => VictoryScreen.IsWon, 40);
        Assert.Equal(3, stats.GetPromotionsEarned());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ACustomGameFollowsItsRulesAndCanBeEditedFromThePauseMenu(bool hasCoolers)
    {
        var game = Founder.Plan(ECustomFloorType.Default);
        game.addWaterCoolers = hasCoolers;
        // Excludes all moves but three. An offer consists of three cards, so it has to be exactly
        // these, and a wrong one can't hide behind chance.
        game.excludedMoves =
            [.. LevelInfo.NormalTowerStartup.allMoves.Select(static move => move.Name).Except(["Kick", "Slap", "Swing"])];
        game.excludedPassives = ["Dental Plan"];
        Begin(game);

        Assert.Equal(hasCoolers, Floor(1).GetComponentInChildren<WaterCooler>() != null);
        Assert.DoesNotContain(UpgradeManager.Instance.FindPassiveCandidates(), static passive => passive.Name == "Dental Plan");
        UpgradeManager.Instance.Choose3MoveUpgradesAndOffer(reRolled: false);
        Assert.Equal(["Kick", "Slap", "Swing"], Promotions.Cards.OfType<UpgradeCard>().Select(static card => card.moveSet!.Name).Order());
        Assert.False(MutateManager.Instance.CanMutate(PlayerManager.Main!));

        // Looking away pauses the game, which opens the menu that the rest of the test needs.
        Stage.LookAway(60);
        Assert.True(PauseMenu.IsPaused);
        var menu = PauseMenu.Instance;
        Assert.Contains(menu.restructureCompanyButton, menu.GetBaseMenuButtonsThatShouldBeVisible());
        menu.OnRestructureCompanyPressed();
        // The question has to make clear that only the run is given up and the custom game itself
        // remains.
        Assert.EndsWith("The company itself is saved.", AreYouSurePanel.Instance.questionTextElement.Value);
        AreYouSurePanel.Instance.OnYesPressed();
        new Founder(Stage, FounderDevice.Keyboard).AwaitScreens();
        Assert.Equal(game.saveName, Founder.Game.saveName);
    }

    /// <summary>Nothing that players earn in a custom game is added to the save, so cash would be worthless there.</summary>
    [Fact]
    public void NoTrunkInACustomGameHoldsCash()
    {
        Begin(Founder.Plan(ECustomFloorType.BasementStorageWithElevator));
        var trunks = Floor(1).GetComponentsInChildren<BonusChest>();
        // Without trunks the check below would pass for nothing.
        Assert.True(trunks.Length > 1);
        Assert.All(trunks, static trunk => Assert.Null(trunk.GetComponentInChildren<PlayerMovementTrigger>()));
        Assert.False(CashEarnedController.HasInstance);
    }

    [Fact]
    public void AUselessStartingPassiveStaysInTheFileOnly()
    {
        var game = Founder.Plan(ECustomFloorType.Default);
        game.playerPassives = ["Induction Week", "Legwork"];
        game.promotionType = CustomGamePromotionType.Floor;
        Begin(game);
        // The hero starts with Legwork only, while the game's own list keeps both names. Dropping
        // the other one from the data would change the player's file.
        Assert.Equal("Legwork", Assert.Single(PlayerManager.Main!.Abilities.Passives).Name);
        Assert.Equal(game.playerPassives, CustomGameManager.Game!.playerPassives);
    }

    [Fact]
    public void APassiveOfACustomGameIsLostAfterADefeat()
    {
        var game = Founder.Plan(ECustomFloorType.Default);
        game.playerPassives = ["Big Head"];
        Begin(game);
        LevelManager.Instance.EndLevelInDefeat();
        Stage.WaitFor(static () => AreYouSurePanel.Instance.IsShowing, 10);
        AreYouSurePanel.Instance.OnYesPressed();
        AwaitScene("startup-setup");
        // The player outlives the change of scene, so a passive that wasn't taken away would show
        // up here and be carried into the next game.
        Assert.Empty(PlayerManager.Main!.Abilities.Passives);
    }

    [Fact]
    public void StartingOverWithMorePlayersKeepsTheCustomGame()
    {
        var game = Founder.Plan(ECustomFloorType.Default);
        Begin(game);
        // The old menu is kept because a destroyed object compares equal to null. That tells the
        // new scene from the old one, which has a CustomGameManager too.
        var before = PauseMenu.Instance;
        before.OnChangeCareerTo3PPressed();
        AreYouSurePanel.Instance.OnYesPressed();
        Stage.WaitFor(() => before == null && CustomGameManager.HasInstance, 8);
        Stage.Run(1);
        Assert.Equal((game.saveName, 3), (CustomGameManager.Game!.saveName, PlayerManager.NumberOfPlayersWithAliveVontels()));
    }

    [Fact]
    public void TheReportEndsAPromotionThatIsStillOpen()
    {
        var hands = StartAtTitle();
        Founder.Begin(Stage, Founder.Plan());
        // Opens a promotion just before the victory. If the report left it open, it would lie over
        // the buttons and "Town" could not be clicked.
        Promotions.Open(1);
        VictoryScreen.Instance.StartVictory();
        Stage.Run(15);
        Assert.False(UpgradeMenuContoller.IsOpen);
        hands.Click("Town");
        AwaitScene("town");
    }

    [Fact]
    public void TheReportWaitsForTheEndOfAPause()
    {
        var hands = StartAtTitle();
        var game = Founder.Plan();
        // Nine times 54 characters make 486, so the report is still at work when the pause begins
        // after 15 seconds.
        game.victoryMessage = string.Concat(Enumerable.Repeat("Thank you all very much. The bonus is paid next year. ", 9));
        Founder.Begin(Stage, game);
        VictoryScreen.Instance.StartVictory();
        Stage.Run(15);
        Stage.LookAway(5);
        // More than enough time for the report to finish if it ignored the pause. Its choices must
        // not appear, and must not take the selection from "Resume".
        Stage.Run(30);
        Assert.Null(MenuHands.Find("Choices"));
        Assert.Same(MenuHands.Find("Resume"), MenuHands.Selection);

        hands.Press(EControl.Pause);
        Assert.False(PauseMenu.IsPaused);
        hands.Click("Town");
        AwaitScene("town");
    }

    /// <summary>
    /// The Climber comes last, because it needs the heroes of the level that has just begun. Tests
    /// which want the hero to stand still must switch it off afterwards.
    /// </summary>
    private void Begin(CustomGameData game)
    {
        StartAtTitle();
        Founder.Begin(Stage, game);
        Climber.LeadAll();
    }

    private void Lose(string answer)
    {
        Stage.Run(1.5f);
        TowerRun.Fell(TowerRun.Hero().Unit);
        // The panel alone isn't enough. The keyboard moves from button to button, so a click needs
        // something that is already selected.
        Stage.WaitFor(static () => AreYouSurePanel.Instance.IsShowing && MenuHands.Selection != null, 12);
        new MenuHands(Stage, MenuDevice.Keyboard).Click(answer);
    }

    /// <summary>
    /// Lets the Climber take the hero up to the first floor and then switches it off, so that he
    /// neither fights nor leaves. Gives the time of arrival, from which callers count the waves.
    /// </summary>
    private float EnterFirstFloorAndStandStill()
    {
        Stage.WaitFor(() => Elevator.HasUsedAnElevator, 20);
        TowerRun.Hero().RequireComponent<Climber>().Enabled = false;
        return Time.Now;
    }
}

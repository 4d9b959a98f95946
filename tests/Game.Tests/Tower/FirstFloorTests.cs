namespace CornerOffice.Tests.Tower;

/// <summary>
/// Tests that the first floors are easy enough. In a large party, each player has little health, and must first find out which hero is
/// theirs.
/// </summary>
public sealed class FirstFloorTests
{
    private const int Runs = 5;

    /// <summary>A few runs go much worse than the others, so only the median counts.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void TwoOfFourIdleHeroesUsuallySurviveTwelveSeconds(int floor)
    {
        var left = Enumerable.Range(1, Runs).Select(seed => CountSurvivors(floor, seed)).Order().ToList();
        Assert.InRange(left[Runs / 2], 2, 4);
    }

    /// <summary>
    /// The attacks are a blow that a red mark on the floor announces, and a charge. Bosses use them at full strength. In the lobby they
    /// come one at a time, and cost little health even if the hero stands still.
    /// </summary>
    [Fact]
    public void StaffInTheLobbyIntroduceTwoAttacksOfTheBosses()
    {
        const float maxHealthLost = 1;
        var stage = new Stage();
        try
        {
            TowerRun.Begin(stage.Run);
            var hero = TowerRun.Hero().Unit;
            var lobby = TowerRun.Floors[2];
            TowerRun.SkipTo(lobby);
            hero.GameObject.Lead();
            foreach (var attack in (string[])["Put Foot Down Gently", "First Delivery Run"])
            {
                Assert.True(stage.RunUntil(() => Staff().Exists(worker => IsPlaying(worker, attack)), 20), $"Nobody begins {attack}");
                Assert.Single(Staff());
                var health = hero.Health.CurrentHealth;
                Assert.True(stage.RunUntil(() => hero.Health.CurrentHealth < health, 4), $"{attack} does not hit");
                Assert.InRange(hero.Health.CurrentHealth, health - maxHealthLost, health);
                Staff().ForEach(TowerRun.Fell);
            }

            List<Unit> Staff() => TowerRun.StaffOn(lobby).FindAll(static worker => worker.Faction == FactionType.Enemy);
        }
        finally
        {
            stage.End();
        }

        static bool IsPlaying(Unit worker, string attack) =>
            worker.Movement.IsCurrentlyPlaying(Assets.Find<CharacterMovementState>(attack)!);
    }

    /// <summary>
    /// A new courier is a courier whose charge takes little health. In a first run, the lowest open plan is the first floor where
    /// couriers charge among other enemies.
    /// </summary>
    [Fact]
    public void OnlyTheLowestOpenPlanSendsNewCouriers()
    {
        var stage = new Stage();
        try
        {
            TowerRun.Begin(stage.Run);
            PlayerManager.Instance.MakePlayersInvulnerable(true);
            foreach (var (floor, courier) in (ReadOnlySpan<(int, string)>)[(3, "new-courier"), (4, "courier")])
            {
                TowerRun.SkipTo(TowerRun.Floors[floor]);
                stage.WaitFor(() => Couriers(floor).Any(), 20);
                Assert.All(Couriers(floor), name => Assert.Equal(courier, name));
            }
        }
        finally
        {
            stage.End();
        }
    }

    /// <summary>
    /// Several couriers used to run one after the other. They took most of a hero's health before the player had seen the second one.
    /// </summary>
    [Fact]
    public void AnOpenPlanSendsOneCourierHoweverManyPlay()
    {
        const int friends = 3;
        var plans = Assets.Find<FloorInfo>("Open Plan")!.floorHolderPrefabOptions[0].floorHolders.Distinct().ToList();
        Assert.All(plans, static plan => Assert.Equal(1, plan.GetComponentsInChildren<DelayedSpawnEnemies>().Sum(CountCouriers)));

        static int CountCouriers(DelayedSpawnEnemies spawner)
        {
            var staff = (GameObject[])spawner.GetAuthored("_enemyPrefabs");
            var count = (int)spawner.GetAuthored("_enemyCount") + friends * (int)spawner.GetAuthored("_moreForEachFriend");
            return Enumerable.Range(0, count).Count(i => staff[i % staff.Length].Name == "courier");
        }
    }

    /// <summary>
    /// Players who have won know how attacks are announced. Only the lowest archive replaces its staff with easier ones, because nobody
    /// has a promotion yet.
    /// </summary>
    [Fact]
    public void AfterAWinOnlyTheLowestArchiveHasEasierStaff()
    {
        var stage = new Stage();
        try
        {
            SingleFloor.BuildOver("archive-tubes", stage.Run, "archive-stacks");
            GameSaveDataController.GetLevelData(LevelInfo.NormalTower)!.SetRunCompleted();
            var lobby = FloorTour.Plan([Assets.Find<FloorInfo>("Lobby")!, Assets.Find<FloorInfo>("Open Plan")!]);
            PlayerManager.Instance.MakePlayersInvulnerable(true);
            foreach (var (floor, courier) in (ReadOnlySpan<(int, string)>)[(0, "new-courier"), (1, "courier"), (lobby, "courier")])
            {
                FloorTour.GoTo(stage.Run, floor);
                Assert.True(stage.RunUntil(() => Couriers(floor).Any(), 20), $"Floor {floor}");
                Assert.All(Couriers(floor), name => Assert.Equal(courier, name));
            }
        }
        finally
        {
            stage.End();
        }
    }

    private static IEnumerable<string> Couriers(int floor) => TowerRun.StaffOn(TowerRun.Floors[floor])
        .Select(static worker => worker.Name).Where(static name => name.EndsWith("courier"));

    private static int CountSurvivors(int floor, int seed)
    {
        var stage = new Stage(seed);
        try
        {
            TowerRun.Begin(stage.Run, players: 4);
            TowerRun.SkipTo(TowerRun.Floors[floor]);
            stage.Run(12);
            return PlayerManager.NumberOfPlayersWithAliveVontels();
        }
        finally
        {
            stage.End();
        }
    }
}

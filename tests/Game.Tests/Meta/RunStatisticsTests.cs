/*
 * Checks what a run records and what it is worth: coworkers fired and cash per room, careers
 * earned, and the money that RunBooking adds to the save. Some tests fill a PlayerRunStats by hand
 * through InRooms, others play on a staged tower and let the game do the counting. The constructor
 * selects the normal tower as the mode being loaded, and a test that needs another mode replaces
 * it before creating its data.
 */
using static CornerOffice.Tower.RoomInfo.RoomType;

namespace CornerOffice.Tests.Meta;

/// <summary>Tests of what a run counts, what it pays and what it unlocks.</summary>
public sealed class RunStatisticsTests : IDisposable
{
    private readonly Stage _stage = new();

    public RunStatisticsTests() => LevelManager.SetLevelBeingLoaded(LevelInfo.NormalTower);

    public void Dispose() => _stage.End();

    /// <summary>
    /// A passed room pays 50 here, and the reached room itself pays only after a victory. With room
    /// 2 reached, rooms 0 and 1 give 100 to the merged first entry, and a victory adds 50 for the
    /// office. The furthest room is an index into the merged list, so room 2 becomes 1.
    /// </summary>
    [Theory]
    [InlineData(0, false, 0, new[] { 0, 0, 0 })]
    [InlineData(1, false, 0, new[] { 50, 0, 0 })]
    [InlineData(2, false, 1, new[] { 100, 0, 0 })]
    [InlineData(2, true, 1, new[] { 100, 50, 0 })]
    public void NeighbouringRoomsOfOneTypeAreMergedAndPassedRoomsPayCash(int reached, bool isVictory, int furthest, int[] cash)
    {
        var stats = InRooms(new(), Normal, Normal, Office, Normal);

        // The run has no rooms -1 and 4, so they are ignored.
        foreach (var room in new[] { 0, 1, 1, 3, -1, 4 }) stats.SetCoworkerFired(room);

        // Going back to the first room changes nothing.
        stats.SetRoomReached(reached);
        stats.SetRoomReached(0);
        stats.SetRunVictory(isVictory);

        stats.CollapseDuplicatedStats();

        Assert.Equal([(2, 3), (1, 0), (1, 1)], stats.StatsPerRoom.Select(room => (room.NumberOfRoomsCollapsed, room.CoworkersFired)));
        Assert.Equal(cash, stats.StatsPerRoom.Select(room => room.CashEarned));
        Assert.Equal(furthest, stats.FurthestReachedRoom);
    }

    /// <summary>A promotion counts only for the player who got it. A beaten boss counts for all players.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ACareerThatNeedsPromotionsAndBossesIsUnlockedOnce(bool endsWithBoss)
    {
        var career = new OfficeArchitype { isPromotionUnlock = true, promotionLevel = 3, bossLevel = 1 };
        var mode = new LevelInfo { archetypes = [new(), career] };
        LevelManager.SetLevelBeingLoaded(mode);
        var progress = new LevelSaveData(mode);
        progress.SetPromotionsReceived(2);
        Saves.Load().LevelSaveDatas.Add(progress);
        Figures.Invite(2);
        _stage.Frame();
        var stats = PlayerManager.AllPlayers.ConvertAll(player => InRooms(player.Stats.RunStats, Normal, Boss));

        // One condition alone must not be enough. The 2 saved promotions and 1 from this run make
        // the required 3, while the boss is killed by the other player.
        if (endsWithBoss) stats[0].SetPromotionEarned(1);
        else stats[1].SetBossKilled(1);
        Assert.Empty(stats[0].ArchetypesUnlockedThisRun);
        if (endsWithBoss) stats[1].SetBossKilled(1);
        stats[0].SetPromotionEarned(1);
        stats[0].SetPromotionEarned(1);

        Assert.Equal([career], stats[0].ArchetypesUnlockedThisRun);
        Assert.Equal([career], stats[0].GetArchetypesUnlockedInRoom(1));
        // The run only notes the career. These calls leave the saved record as it was.
        Assert.False(progress.HasArchetypeUnlocked(career));
    }

    [Fact]
    public void AKillWithoutACulpritCountsEvenIfTheFirstHeroIsGone()
    {
        TowerRun.Begin(_stage.Run, players: 2);
        var clerk = UnitManager.Instance.GetAllEnemies(includeDead: false)[0];
        TowerRun.Fell(TowerRun.Hero().Unit);
        EngineObject.Destroy(TowerRun.Hero().GameObject);
        _stage.Frame();

        AnnexRun.Hurt(clerk, clerk.Health.MaxHealth);

        Assert.Equal(1, PlayerRunStats.GetCoworkersFiredByAllPlayers());
    }

    [Fact]
    public void ADeadPlayerIsPaidForTheFloorsThatThePartnerPassed()
    {
        TowerRun.Begin(_stage.Run, players: 2);
        TowerRun.Fell(TowerRun.Hero().Unit);
        var floor = TowerRun.Floors[2];
        // The partner reaches floor 2 after the first hero has died. Floors 0 and 1 are then
        // passed and floor 2 is not, so the expected sum takes two floors.
        TowerRun.Put(TowerRun.Hero(1), floor.LowestElevator!.FloorPosition);
        _stage.Run(0.1f);
        TowerRun.Fell(TowerRun.Hero(1).Unit);
        _stage.Run(0.1f);
        RunBooking.Book();

        Assert.Equal(TowerRun.Floors.Take(2).Sum(static passed => passed.FloorInfo!.GetExpansionModifiedCashEarned()),
            GameSaveDataController.Current!.OwnedMetaCurrency);
    }

    [Theory]
    [InlineData(99, 1, 0, 100)]
    [InlineData(100, 2, 100, 250)]
    [InlineData(250, 2, 0, 250)]
    [InlineData(251, 3, 250, 500)]
    [InlineData(501, 4, 500, 750)]
    public void CashLevelsContinueBeyondTheirTable(int cash, int number, int minimum, int maximum)
    {
        // Cash of 100 already belongs to level 2. From 250 on, the expected levels span 250 each
        // and include their upper end: 250 gives 0 to 250, and 251 gives 250 to 500.
        var settings = new MetaCurrencySettings
        {
            levels =
            [
                new() { level = 1, cashMaxValue = 100 },
                new() { level = 2, expansionPointsEarned = 1, cashMinValue = 100, cashMaxValue = 250 },
            ],
        };
        var level = settings.GetLevelForCashAmount(cash);
        Assert.Equal((number, minimum, maximum), (level.level, level.cashMinValue, level.cashMaxValue));
        // Level 2 earns the 1 point of the table and each later level 5, so level 3 gives 1 + 5 =
        // 6 and level 4 gives 11.
        Assert.Equal(new[] { 0, 1, 6, 11 }[number - 1], settings.GetExpansionPointsEarnedLeveling(1, number));
    }

    private static PlayerRunStats InRooms(PlayerRunStats stats, params RoomInfo.RoomType[] types)
    {
        stats.SetRunRooms(types.Select(type => new RoomInfo { roomType = type }));
        return stats;
    }
}

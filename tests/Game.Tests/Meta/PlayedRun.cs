namespace CornerOffice.Tests;

/// <summary>Creates the statistics of a run, so that a test doesn't have to play it.</summary>
internal static class PlayedRun
{
    /// <summary>
    /// Gives every player a run in which they reached a room, beat two coworkers in each room, and were promoted in every other one.
    /// Returns the first player's statistics.
    /// </summary>
    public static PlayerRunStats UpTo(int room, bool isVictory = false)
    {
        LevelManager.SetLevelBeingLoaded(LevelInfo.NormalTower);
        var rooms = TowerRecipe.Compose(Assets.Find<TowerUpgradeSettings>("Tower")!);
        foreach (var run in PlayerManager.AllPlayers.Select(player => player.Stats.RunStats))
        {
            run.SetRunRooms(rooms);
            run.SetRoomReached(Math.Min(room, rooms.Count - 1));
            run.SetRunVictory(isVictory);
            for (var index = 0; index <= run.FurthestReachedRoom; index++)
            {
                run.SetCoworkerFired(index);
                run.SetCoworkerFired(index);
                if (index % 2 == 1) run.SetPromotionEarned(index, isDummyData: true);
                if (rooms[index].roomType == RoomInfo.RoomType.Boss) run.SetBossKilled(index, isDummyData: true);
            }
        }
        return PlayerManager.Main!.Stats.RunStats;
    }

    public static PlayerRunStats Won() => UpTo(int.MaxValue, isVictory: true);
}

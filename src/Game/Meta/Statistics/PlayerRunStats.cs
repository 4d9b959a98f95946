namespace CornerOffice.Meta;

/// <summary>What a player did in one run, room by room. Kills, deaths and promotions in a room without a record aren't counted.</summary>
public sealed class PlayerRunStats
{
    private const int c_defaultRunMaxXPPoints = RunProgress.FirstPromotionCost;

    private bool _isCollapsed;

    /// <summary>The cash that was picked up and not spent, in thousands.</summary>
    public int CashEarnedInRun { get; private set; }

    /// <summary>
    /// How many promotion doors have opened in this run. In custom games that promote by floor, promotions that come without a door count,
    /// too. <see cref="GetPromotionsEarned"/> counts the promotions that were taken.
    /// </summary>
    public int PromotionDoorLevel { get; private set; }

    /// <summary>
    /// How many players there were each time that promotions became more expensive. The more players, the more the cost rises.
    /// </summary>
    public List<int> PlayersAtRaises { get; } = [];

    public int XPPoints { get; private set; }
    public int MaxXPPoints { get; private set; } = c_defaultRunMaxXPPoints;
    public bool RunVictory { get; private set; }
    public int FurthestReachedRoom { get; private set; }
    public List<PlayerRunRoomStats> StatsPerRoom { get; private set; } = [];
    public List<OfficeArchitype> ArchetypesUnlockedThisRun { get; } = [];
    public List<RoomInfo> RunRooms { get; private set; } = [];

    /// <summary>Whether this is a made-up run, for a review that was opened without a run. It is shown, but never booked.</summary>
    public bool IsDummy { get; private init; }

    /// <summary>Whether the run's earnings must be added to the save, however the run ends, because its mode has a review.</summary>
    public bool AwaitsReview { get; set; }

    /// <summary>Whether the earnings of the run are in the save.</summary>
    public bool IsBooked { get; set; }

    /// <summary>The last room in which players got a promotion for watching an advertisement, or -1.</summary>
    public int PromotionVideoRoom { get; set; } = -1;

    /// <summary>The last room in which the hero was healed for watching an advertisement, or -1.</summary>
    public int HealthVideoRoom { get; set; } = -1;

    public void AddCashEarned(int cashEarned) => CashEarnedInRun += cashEarned;
    public void SetCashEarned(int cashEarned) => CashEarnedInRun = cashEarned;
    public void AddDoorPromotionLevel(int valueToAdd) => PromotionDoorLevel += valueToAdd;
    public void SetXpPoints(int valueToSet) => XPPoints = valueToSet;
    public void SetMaxXpPoints(int valueToSet) => MaxXPPoints = valueToSet;
    public void SetRunVictory(bool isVictorious) => RunVictory = isVictorious;
    public void SetRoomReached(int roomNumber) => FurthestReachedRoom = Math.Max(FurthestReachedRoom, roomNumber);

    public void SetRunRooms(IEnumerable<RoomInfo> rooms)
    {
        _isCollapsed = false;
        RunRooms = [.. rooms];
        StatsPerRoom = [.. RunRooms.Select((room, index) => new PlayerRunRoomStats(index, room.roomType))];
    }

    public void SetPromotionEarned(int roomNumber, bool isDummyData = false)
    {
        FindRoom(roomNumber)?.SetPromotionEarned();
        if (!isDummyData) CheckForArchetypeUnlocks(roomNumber);
    }

    public void SetBossKilled(int roomNumber, bool isDummyData = false)
    {
        FindRoom(roomNumber)?.SetBossKilled();
        if (isDummyData) return;
        foreach (var player in PlayerManager.AllPlayers) player.Stats.RunStats.CheckForArchetypeUnlocks(roomNumber);
    }

    public void SetCoworkerFired(int roomNumber) => FindRoom(roomNumber)?.SetCoworkerFired();
    public void SetPlayerDied(int roomNumber) => FindRoom(roomNumber)?.SetPlayerDied();
    public void SetPlayerRespawned(int roomNumber) => FindRoom(roomNumber)?.SetPlayerRespawned();

    public void SetArchetypeUnlocked(int roomNumber, OfficeArchitype archetype)
    {
        FindRoom(roomNumber)?.SetArchetypeUnlocked(archetype);
        ArchetypesUnlockedThisRun.Add(archetype);
    }

    /// <summary>Returns the pay for all floors. It is 0 until <see cref="CollapseDuplicatedStats"/> has computed it.</summary>
    public int GetAllFloorCashEarned() => Sum(static room => room.CashEarned);

    public int GetPromotionsEarned() => Sum(static room => room.PromotionsEarned);
    public int GetCoworkersFired() => Sum(static room => room.CoworkersFired);
    public int GetBossesKilled() => Sum(static room => room.BossesKilled);
    public int GetPlayerDeaths() => Sum(static room => room.Deaths);
    public int GetPlayerRespawns() => Sum(static room => room.Respawns);

    public int GetPromotionsEarnedInRoom(int roomNumber) => FindRoom(roomNumber)?.PromotionsEarned ?? 0;
    public int GetCoworkerFiredInRoom(int roomNumber) => FindRoom(roomNumber)?.CoworkersFired ?? 0;
    public int GetBossesKilledInRoom(int roomNumber) => FindRoom(roomNumber)?.BossesKilled ?? 0;
    public int GetPlayerDeathsInRoom(int roomNumber) => FindRoom(roomNumber)?.Deaths ?? 0;
    public int GetPlayerRespawnsInRoom(int roomNumber) => FindRoom(roomNumber)?.Respawns ?? 0;
    public List<OfficeArchitype> GetArchetypesUnlockedInRoom(int roomNumber) => FindRoom(roomNumber)?.ArchetypesUnlocked ?? [];

    public static int GetCoworkersFiredByAllPlayers() => SumOfAllPlayers(static stats => stats.GetCoworkersFired());
    public static int GetBossesKilledByAllPlayers() => SumOfAllPlayers(static stats => stats.GetBossesKilled());
    public static int GetPlayerDeathsByAllPlayers() => SumOfAllPlayers(static stats => stats.GetPlayerDeaths());
    public static int GetPlayerRespawnsByAllPlayers() => SumOfAllPlayers(static stats => stats.GetPlayerRespawns());

    /// <summary>Returns what the run would pay if it ended now.</summary>
    public int CountCashSoFar(bool isWon = false)
    {
        if (_isCollapsed) return CashEarnedInRun + GetAllFloorCashEarned();
        var roomsPassed = RunVictory || isWon ? FurthestReachedRoom + 1 : FurthestReachedRoom;
        return CashEarnedInRun + RunRooms.Take(roomsPassed).Sum(static room => room.GetExpansionModifiedCashEarned());
    }

    /// <summary>
    /// Merges rooms of the same type in a row, and computes the pay for them. Every room that was left behind is paid, and the last one
    /// only after a victory. From then on, room numbers stand for the merged rooms. Only the first call has an effect.
    /// </summary>
    public void CollapseDuplicatedStats()
    {
        if (_isCollapsed) return;
        _isCollapsed = true;
        var rooms = new List<RoomInfo>();
        var records = new List<PlayerRunRoomStats>();
        var furthest = 0;
        for (var i = 0; i < StatsPerRoom.Count; i++)
        {
            var room = StatsPerRoom[i];
            if (records.Count == 0 || records[^1].RoomType != room.RoomType)
            {
                rooms.Add(RunRooms[i]);
                records.Add(new(records.Count, room.RoomType));
            }
            var merged = records[^1];
            merged.NumberOfRoomsCollapsed++;
            merged.AddStats(room);
            if (i > FurthestReachedRoom) continue;
            furthest = merged.RoomIndex;
            if (i == FurthestReachedRoom && !RunVictory) continue;
            merged.NumberOfRoomsPassed++;
            merged.CashEarned += RunRooms[i].GetExpansionModifiedCashEarned();
        }
        Log.Info($"[PlayerRunStats] - CollapseStatsOfRoomsTheSameType {StatsPerRoom.Count} to {records.Count}");
        StatsPerRoom = records;
        RunRooms = rooms;
        FurthestReachedRoom = furthest;
    }

    public static PlayerRunStats CreateDummyStats(IReadOnlyList<RoomInfo> rooms)
    {
        const float unlockChance = 0.05f, deathChance = 0.1f;
        var stats = new PlayerRunStats { IsDummy = true };
        stats.SetRunRooms(rooms);
        for (var room = 0; room < rooms.Count; room++)
        {
            for (var promotions = Random.Range(0, 3); promotions > 0; promotions--) stats.SetPromotionEarned(room, isDummyData: true);
            for (var kills = Random.Range(0, 3); kills > 0; kills--) stats.SetCoworkerFired(room);
            if (RandomUtils.Chance(unlockChance)) stats.SetArchetypeUnlocked(room, LevelInfo.NormalTower.archetypes.ChooseRandom());
            if (!RandomUtils.Chance(deathChance)) continue;
            stats.SetPlayerDied(room);
            stats.SetPlayerRespawned(room + 2);
        }
        stats.SetRoomReached(rooms.Count - 1);
        return stats;
    }

    /// <summary>
    /// Checks which archetypes the player has unlocked. Promotions count only for this player, and bosses for all. When the run is
    /// booked, the main player's archetypes are added to the save.
    /// </summary>
    private void CheckForArchetypeUnlocks(int roomNumber)
    {
        if (GameSaveDataController.GetLevelData(LevelManager.Level) is not { } progress) return;
        var promotions = progress.TotalPromotionsEarned + GetPromotionsEarned();
        var bosses = progress.TotalBossesDefeated + GetBossesKilledByAllPlayers();
        foreach (var archetype in LevelManager.Level!.archetypes)
        {
            if (!archetype.isPromotionUnlock || promotions < archetype.promotionLevel || bosses < archetype.bossLevel) continue;
            if (ArchetypesUnlockedThisRun.Contains(archetype) || progress.HasArchetypeUnlocked(archetype)) continue;
            SetArchetypeUnlocked(roomNumber, archetype);
        }
    }

    private PlayerRunRoomStats? FindRoom(int roomNumber) =>
        roomNumber >= 0 && roomNumber < StatsPerRoom.Count ? StatsPerRoom[roomNumber] : null;

    private int Sum(Func<PlayerRunRoomStats, int> counter)
    {
        var sum = 0;
        foreach (var room in StatsPerRoom) sum += counter(room);
        return sum;
    }

    private static int SumOfAllPlayers(Func<PlayerRunStats, int> total) =>
        PlayerManager.AllPlayers.Sum(player => total(player.Stats.RunStats));
}

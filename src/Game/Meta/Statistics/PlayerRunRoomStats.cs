namespace CornerOffice.Meta;

/// <summary>What a player did in one room of a run, or in several rooms of the same type in a row.</summary>
public sealed class PlayerRunRoomStats(int roomIndex, RoomInfo.RoomType roomType)
{
    /// <summary>
    /// The number of rooms that were merged into this record. 0 until <see cref="PlayerRunStats.CollapseDuplicatedStats"/> merges them.
    /// </summary>
    public int NumberOfRoomsCollapsed { get; set; }

    /// <summary>
    /// The number of merged rooms that the player has passed, and is paid for. The furthest room that the player reached counts only after
    /// a victory. 0 until <see cref="PlayerRunStats.CollapseDuplicatedStats"/> merges the rooms.
    /// </summary>
    public int NumberOfRoomsPassed { get; set; }

    public int RoomIndex => roomIndex;
    public RoomInfo.RoomType RoomType => roomType;
    public int PromotionsEarned { get; private set; }
    public int CoworkersFired { get; private set; }
    public int BossesKilled { get; private set; }
    public int Deaths { get; private set; }
    public int Respawns { get; private set; }
    public int CashEarned { get; internal set; }
    public List<OfficeArchitype> ArchetypesUnlocked { get; } = [];

    public void SetPromotionEarned() => PromotionsEarned++;
    public void SetCoworkerFired() => CoworkersFired++;
    public void SetBossKilled() => BossesKilled++;
    public void SetPlayerDied() => Deaths++;
    public void SetPlayerRespawned() => Respawns++;
    public void SetArchetypeUnlocked(OfficeArchitype archetype) => ArchetypesUnlocked.Add(archetype);

    /// <summary>
    /// Adds the counts and the unlocked archetypes of another room. The cash isn't added, because it depends on how far the player got.
    /// </summary>
    public void AddStats(PlayerRunRoomStats otherRoom)
    {
        PromotionsEarned += otherRoom.PromotionsEarned;
        CoworkersFired += otherRoom.CoworkersFired;
        BossesKilled += otherRoom.BossesKilled;
        Deaths += otherRoom.Deaths;
        Respawns += otherRoom.Respawns;
        ArchetypesUnlocked.AddRange(otherRoom.ArchetypesUnlocked);
    }
}

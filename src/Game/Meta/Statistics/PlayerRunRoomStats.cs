namespace CornerOffice.Meta;

/// <summary>What a player did in one room of a run, or in several of one type that follow each other.</summary>
public sealed class PlayerRunRoomStats(int roomIndex, RoomInfo.RoomType roomType)
{
    /// <summary>How many rooms a merged record stands for.</summary>
    public int NumberOfRoomsCollapsed { get; set; }

    /// <summary>How many of them were passed, and have paid.</summary>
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

    /// <summary>All but the cash, which depends on how far the player came.</summary>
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

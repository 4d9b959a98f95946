namespace CornerOffice.Tower;

/// <summary>A kind of room: what it pays, and how it sounds and looks.</summary>
public class RoomInfo : DataAsset
{
    /// <summary>Statistics keep these by number.</summary>
    public enum RoomType
    {
        None = -1,
        Normal,
        Boss,
        Office,
        AccountsDepartment,
        Gym,
        Toilet,
        Cafetaria,
        CoffeeStation,
        Party,
        GroundEntrance,
        Trap,
        Garage,
        Storage,
        Basement,
        ITDepartment,
        Reception,
        Rooftop,
    }

    /// <summary>In thousands, before expansions add to it.</summary>
    public int cashEarnedForRoom = 50;

    public int cashEarnedPerTimesCompleted;
    public RoomType roomType;

    [Authored] private RoomAudioProfile? _audioProfile;
    [Authored] private ColorsProfile? _colorProfile;

    public RoomAudioProfile? AudioProfile => _audioProfile;
    public ColorsProfile? ColorProfile => _colorProfile;

    /// <summary>The key of the text that names the type.</summary>
    public static string GetRoomTypeLocKey(RoomType type) => $"UI_Enum_FloorType_{type}";

    /// <summary>Expansions count in the order in which they were bought, each rounded by itself.</summary>
    public int GetExpansionModifiedCashEarned()
    {
        if (GameSaveDataController.GetLevelData(LevelManager.Level) is not { } progress) return cashEarnedForRoom;
        var cash = cashEarnedForRoom;
        foreach (var expansion in progress.PurchasedExpansions)
            cash = Mathf.RoundToInt(expansion.perFloorCashMultiplier * (cash + expansion.perFloorCashBonus));
        return cash + Math.Max(cashEarnedPerTimesCompleted, 0) * progress.TimesCompleted;
    }
}

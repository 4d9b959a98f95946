namespace CornerOffice.Tower;

/// <summary>A kind of room: how much it pays, how it sounds, and its colours.</summary>
public class RoomInfo : DataAsset
{
    /// <summary>The types of room. The statistics of a run contain the type of each room.</summary>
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

    /// <summary>The money that the room pays, in thousands, before expansions add to it.</summary>
    public int cashEarnedForRoom = 50;

    /// <summary>Money that is added for each win in the current mode, in thousands.</summary>
    public int cashEarnedPerTimesCompleted;
    public RoomType roomType;

    [Authored] private RoomAudioProfile? _audioProfile;
    [Authored] private ColorsProfile? _colorProfile;

    public RoomAudioProfile? AudioProfile => _audioProfile;
    public ColorsProfile? ColorProfile => _colorProfile;

    /// <summary>Returns the key of the text that names a type of room.</summary>
    public static string GetRoomTypeLocKey(RoomType type) => $"UI_Enum_FloorType_{type}";

    /// <summary>
    /// Returns the money that the room pays, in thousands, with expansions and wins. Expansions are applied in the order in which they
    /// were bought, and the result is rounded after each one.
    /// </summary>
    public int GetExpansionModifiedCashEarned()
    {
        if (GameSaveDataController.GetLevelData(LevelManager.Level) is not { } progress) return cashEarnedForRoom;
        var cash = cashEarnedForRoom;
        foreach (var expansion in progress.PurchasedExpansions)
            cash = Mathf.RoundToInt(expansion.perFloorCashMultiplier * (cash + expansion.perFloorCashBonus));
        return cash + Math.Max(cashEarnedPerTimesCompleted, 0) * progress.TimesCompleted;
    }
}

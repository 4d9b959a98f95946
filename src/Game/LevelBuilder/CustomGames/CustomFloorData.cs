namespace CornerOffice.LevelBuilder;

/// <summary>A floor in the file of a custom game, with its waves.</summary>
public sealed class CustomFloorData
{
    /// <summary>The kinds of floors. Files store them by number, so the order must stay the same.</summary>
    public enum ECustomFloorType
    {
        Rooftop,
        Default,
        DiscoFloors,
        ExecutiveOffice,
        BigBossRoom,
        FatBossRoom,
        EmptyBossRoom,
        NinjaBossRoom,
        SecurityBossRoom,
        BasementDefaultWithElevator,
        BasementStorageWithElevator,
        BasementGarageWithElevator,
        BasementFightclub,
        BasementBossCaged,
        BasementBossJanitor,
        BasementBossManager,
        BasementBossSecurity,
        BasementBossSwole,
    }

    public const int MaxWaves = 24;

    public static readonly ECustomFloorType[] AllFloorTypes = Enum.GetValues<ECustomFloorType>();

    public ECustomFloorType floorType;
    public List<CustomWaveData> waves = [];
}

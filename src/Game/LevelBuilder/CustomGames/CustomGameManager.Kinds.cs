using static CornerOffice.LevelBuilder.CustomFloorData;

namespace CornerOffice.LevelBuilder;

/// <content>
/// The floor that custom games use for each floor type. The three fields with <c>Ladder</c> in their names belong to no floor type, so no
/// custom game uses their floors.
/// </content>
public sealed partial class CustomGameManager
{
    [Authored] private FloorInfo _introFloorInfo = null!;
    [Authored] private FloorInfo _defaultFloorInfo = null!;
    [Authored] private FloorInfo _rooftopFloorInfo = null!;
    [Authored] private FloorInfo _dancePartyFloorInfo = null!;
    [Authored] private FloorInfo _executiveFloorInfo = null!;
    [Authored] private FloorInfo _bigBossFloorInfo = null!;
    [Authored] private FloorInfo _fatBossFloorInfo = null!;
    [Authored] private FloorInfo _emptyBossFloorInfo = null!;
    [Authored] private FloorInfo _ninjaBossFloorInfo = null!;
    [Authored] private FloorInfo _securityBossFloorInfo = null!;
    [Authored] private FloorInfo _basementDefaultLadderFloorInfo = null!;
    [Authored] private FloorInfo _basementDefaultElevatorFloorInfo = null!;
    [Authored] private FloorInfo _basementStorageLadderFloorInfo = null!;
    [Authored] private FloorInfo _basementStorageElevatorFloorInfo = null!;
    [Authored] private FloorInfo _basementGarageLadderFloorInfo = null!;
    [Authored] private FloorInfo _basementGarageElevatorFloorInfo = null!;
    [Authored] private FloorInfo _basementFightclubFloorInfo = null!;
    [Authored] private FloorInfo _basementBossCagedFloorInfo = null!;
    [Authored] private FloorInfo _basementBossJanitorFloorInfo = null!;
    [Authored] private FloorInfo _basementBossManagerFloorInfo = null!;
    [Authored] private FloorInfo _basementBossSecurityFloorInfo = null!;
    [Authored] private FloorInfo _basementBossSwoleFloorInfo = null!;

    public FloorInfo IntroFloorInfo => _introFloorInfo;
    public FloorInfo DefaultFloorInfo => _defaultFloorInfo;
    public FloorInfo RooftopFloorInfo => _rooftopFloorInfo;
    public FloorInfo DancePartyFloorInfo => _dancePartyFloorInfo;
    public FloorInfo ExecutiveFloorInfo => _executiveFloorInfo;
    public FloorInfo BigBossFloorInfo => _bigBossFloorInfo;
    public FloorInfo FatBossFloorInfo => _fatBossFloorInfo;
    public FloorInfo EmptyBossFloorInfo => _emptyBossFloorInfo;
    public FloorInfo NinjaBossFloorInfo => _ninjaBossFloorInfo;
    public FloorInfo SecurityBossFloorInfo => _securityBossFloorInfo;
    public FloorInfo BasementDefaultLadderFloorInfo => _basementDefaultLadderFloorInfo;
    public FloorInfo BasementDefaultElevatorFloorInfo => _basementDefaultElevatorFloorInfo;
    public FloorInfo BasementStorageLadderFloorInfo => _basementStorageLadderFloorInfo;
    public FloorInfo BasementStorageElevatorFloorInfo => _basementStorageElevatorFloorInfo;
    public FloorInfo BasementGarageLadderFloorInfo => _basementGarageLadderFloorInfo;
    public FloorInfo BasementGarageElevatorFloorInfo => _basementGarageElevatorFloorInfo;
    public FloorInfo BasementFightclubFloorInfo => _basementFightclubFloorInfo;
    public FloorInfo BasementBossCagedFloorInfo => _basementBossCagedFloorInfo;
    public FloorInfo BasementBossJanitorFloorInfo => _basementBossJanitorFloorInfo;
    public FloorInfo BasementBossManagerFloorInfo => _basementBossManagerFloorInfo;
    public FloorInfo BasementBossSecurityFloorInfo => _basementBossSecurityFloorInfo;
    public FloorInfo BasementBossSwoleFloorInfo => _basementBossSwoleFloorInfo;

    /// <summary>Returns the floors of the whole tower, from bottom to top.</summary>
    public List<FloorInfo> ListFloorKinds() => [IntroFloorInfo, .. LoadedGame?.floors.Select(floor => KindOf(floor.floorType)) ?? []];

    private FloorInfo KindOf(ECustomFloorType type) => type switch
    {
        ECustomFloorType.Rooftop => RooftopFloorInfo,
        ECustomFloorType.DiscoFloors => DancePartyFloorInfo,
        ECustomFloorType.ExecutiveOffice => ExecutiveFloorInfo,
        ECustomFloorType.BigBossRoom => BigBossFloorInfo,
        ECustomFloorType.FatBossRoom => FatBossFloorInfo,
        ECustomFloorType.EmptyBossRoom => EmptyBossFloorInfo,
        ECustomFloorType.NinjaBossRoom => NinjaBossFloorInfo,
        ECustomFloorType.SecurityBossRoom => SecurityBossFloorInfo,
        ECustomFloorType.BasementDefaultWithElevator => BasementDefaultElevatorFloorInfo,
        ECustomFloorType.BasementStorageWithElevator => BasementStorageElevatorFloorInfo,
        ECustomFloorType.BasementGarageWithElevator => BasementGarageElevatorFloorInfo,
        ECustomFloorType.BasementFightclub => BasementFightclubFloorInfo,
        ECustomFloorType.BasementBossCaged => BasementBossCagedFloorInfo,
        ECustomFloorType.BasementBossJanitor => BasementBossJanitorFloorInfo,
        ECustomFloorType.BasementBossManager => BasementBossManagerFloorInfo,
        ECustomFloorType.BasementBossSecurity => BasementBossSecurityFloorInfo,
        ECustomFloorType.BasementBossSwole => BasementBossSwoleFloorInfo,
        _ => DefaultFloorInfo,
    };
}

namespace CornerOffice.Tower;

/// <summary>A boss's floor, and the reception in which the heroes wait before it.</summary>
public sealed class BossFloorInfoGroup
{
    public FloorInfo? receptionFloorInfo;
    public FloorInfo bossFloorInfo = null!;

    /// <summary>The floor that replaces the boss's floor in exhibition builds.</summary>
    public FloorInfo? exhibitionVariantFloorInfo;

    public List<FloorInfo> GetBossFloors()
    {
        var boss = GameSettings.AppInfo.IsExhibitionBuild ? exhibitionVariantFloorInfo ?? bossFloorInfo : bossFloorInfo;
        return receptionFloorInfo == null ? [boss] : [receptionFloorInfo, boss];
    }
}

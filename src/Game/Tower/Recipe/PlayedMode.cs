namespace CornerOffice.Tower;

/// <summary>What the players have reached in the mode being played. A mode that saves nothing was never won and owns nothing.</summary>
public static class PlayedMode
{
    public static LevelSaveData? Progress => GameSaveDataController.GetLevelData(LevelManager.Level);
    public static int TimesCompleted => Progress?.TimesCompleted ?? 0;

    public static bool Owns(ExpansionData expansion) => Progress?.HasExpansion(expansion) ?? false;

    /// <summary>Where no expansion is required, there is nothing to own.</summary>
    public static bool Allows(ExpansionData? requiredExpansion) => requiredExpansion == null || Owns(requiredExpansion);
}

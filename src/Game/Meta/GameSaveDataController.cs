namespace CornerOffice.Meta;

/// <summary>Knows what the players have reached in each mode, as long as the game runs.</summary>
public sealed class GameSaveDataController : SingletonBehaviour<GameSaveDataController>
{
    private readonly Dictionary<LevelInfo, LevelSaveData> _levels = [];

    /// <summary>Null for a mode that remembers nothing.</summary>
    public static LevelSaveData? GetLevelData(LevelInfo? forLevel)
    {
        if (!HasInstance || forLevel is not { hasSaveData: true }) return null;
        var levels = Instance._levels;
        if (!levels.TryGetValue(forLevel, out var progress)) levels[forLevel] = progress = new();
        return progress;
    }
}

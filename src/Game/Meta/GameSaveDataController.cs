namespace CornerOffice.Meta;

/// <summary>Knows what the players have reached in each mode, as long as the game runs.</summary>
public sealed class GameSaveDataController : SingletonBehaviour<GameSaveDataController>
{
    private readonly Dictionary<LevelInfo, LevelSaveData> _levels = [];

    protected override void OnCreate()
    {
        base.OnCreate();
        foreach (var level in LevelInfo.AllLevelInfos)
            if (level.hasSaveData) _levels.Add(level, new());
    }

    /// <summary>Null for a mode that remembers nothing.</summary>
    public static LevelSaveData? GetLevelData(LevelInfo? forLevel) =>
        HasInstance && forLevel is not null ? Instance._levels.GetValueOrDefault(forLevel) : null;
}

namespace CornerOffice.Meta;

/// <summary>Owns the progress of all modes. Without it, and in modes that keep none, nothing was ever reached.</summary>
public sealed class GameSaveDataController : SingletonBehaviour<GameSaveDataController>
{
    public List<LevelSaveData> LevelSaveDatas { get; } = [];

    /// <summary>Never makes a new record.</summary>
    public static LevelSaveData? GetLevelData(LevelInfo? level) =>
        HasInstance ? Instance.LevelSaveDatas.Find(data => data.AssociatedLevel == level) : null;
}

namespace CornerOffice.Tests;

/// <summary>Saved progress for tests that run without the persistent scene.</summary>
public static class Saves
{
    /// <summary>Creates the save controller if there is none, and loads what is stored. On a new stage, the progress is new.</summary>
    public static MainGameData Load()
    {
        if (!GameSaveDataController.HasInstance) new GameObject("Saves").AddComponent<GameSaveDataController>();
        GameSaveDataController.Instance.PerformLoad();
        return GameSaveDataController.Current!;
    }

    /// <summary>
    /// Sets the progress of a player who has already been to the tower, and no longer sees the job hunt and the nightmare.
    /// </summary>
    public static void SkipIntro()
    {
        var progress = GameSaveDataController.GetLevelData(LevelInfo.NormalTower)!;
        progress.SetLevelHasBeenVisited();
        progress.SetHaveHadLevelNightmare();
    }
}

namespace CornerOffice.Tests;

/// <summary>Progress for tests that run without the persistent scene.</summary>
public static class Saves
{
    /// <summary>Adds the save controller if there is none, and loads what is stored: fresh progress on a new stage.</summary>
    public static MainGameData Load()
    {
        if (!GameSaveDataController.HasInstance) new GameObject("Saves").AddComponent<GameSaveDataController>();
        GameSaveDataController.Instance.PerformLoad();
        return GameSaveDataController.Current!;
    }

    /// <summary>As for a player who has been to the tower before: no job hunt, and no nightmare.</summary>
    public static void SkipIntro()
    {
        var progress = GameSaveDataController.GetLevelData(LevelInfo.NormalTower)!;
        progress.SetLevelHasBeenVisited();
        progress.SetHaveHadLevelNightmare();
    }
}

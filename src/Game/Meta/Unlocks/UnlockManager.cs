namespace CornerOffice.Meta;

/// <summary>Unlocks trophies, salaries and careers in the save. Modes that keep no progress are ignored.</summary>
public sealed class UnlockManager : SingletonBehaviour<UnlockManager>
{
    [PerRun] private static readonly List<OfficeArchitype> _architeypesReadyToBeUnlockedThroughSecrets = [];

    public static void UnlockAllStarterArchetypes()
    {
        GameSaveDataController.Current?.UnlockStarterArchetypes();
        GameSaveDataController.TrySave();
    }

    public static void UnlockEverything()
    {
        foreach (var level in LevelInfo.AllLevelInfos)
        {
            if (!level.hasSaveData || GameSaveDataController.GetLevelData(level) is not { } progress) continue;
            progress.SetLevelHasBeenVisited();
            progress.SetHaveHadLevelNightmare();
            foreach (var archetype in level.archetypes) progress.SetArchetypeUnlocked(archetype);
            foreach (var expansion in level.expansions) progress.SetExpansionPurchased(expansion);
        }
        GameSaveDataController.TrySave();
        Log.Info("[UnlockManager] - UnlockEverything");
    }

    /// <summary>
    /// Deletes all progress and all settings, and forgets the current run. Unsaved edits of companies and rooms are kept.
    /// </summary>
    public static void DeleteAllProgress()
    {
        Log.Info(" *********************  DELETE PLAYER PREFS ");
        PlayerAbilities.ResetAllPlayersAbilities();
        PlayerManager.ClearPlayersAfterRun(keepArchetypes: false);
        UnsavedEdits.DeleteAllOtherSettings();
        PlayerPrefs.Save();
        if (GameSaveDataController.HasInstance) GameSaveDataController.Instance.ClearSaveData();
        RunBooking.ForgetUnreviewedCash();
    }

    /// <summary>Gives every archetype that took part in a victory its trophy. It is written with the next save.</summary>
    public void UnlockTrophy()
    {
        if (GameSaveDataController.GetLevelData(LevelManager.Level) is not { } progress) return;
        foreach (var archetype in FindWinners(LevelManager.Level!)) progress.RaiseTrophy(archetype);
    }

    /// <summary>Returns the mode's archetypes that at least one player has now.</summary>
    public static IEnumerable<OfficeArchitype> FindWinners(LevelInfo mode) =>
        mode.archetypes.Where(static archetype => PlayerManager.AllPlayers.Exists(player => player.Abilities.Archetype == archetype));

    /// <summary>Unlocks the next salary. It is written with the next save.</summary>
    public void RaiseWage()
    {
        if (GameSaveDataController.GetLevelData(LevelManager.Level) is { } progress) progress.SetMinimumWage(progress.MinimumWage + 1);
    }

    /// <summary>Has no effect, because nothing reads the list.</summary>
    public void SetSecretArchetypeReadyToUnlock(OfficeArchitype officeArchetype) =>
        _architeypesReadyToBeUnlockedThroughSecrets.Add(officeArchetype);
}

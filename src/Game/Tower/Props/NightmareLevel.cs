namespace CornerOffice.Tower;

/// <summary>Opens the nightmare, and notes at its end that it has been dreamt.</summary>
public sealed class NightmareLevel : Behaviour
{
    /// <summary>The mode that this dream comes before.</summary>
    public LevelInfo nightmareLevel = null!;

    /// <summary>The career in which all players wake up; none for the one they chose.</summary>
    public OfficeArchitype? nextSceneArchetype;

    protected override void OnBegin()
    {
        if (ScreenTransitionOverlay.HasInstance)
            ScreenTransitionOverlay.Instance.TryRandomTransitionFromBlack(delay: 0, PlayerManager.MainHead);
    }

    protected override void OnDestroy()
    {
        if (!PlayerManager.HasInstance) return;
        GameSaveDataController.GetLevelData(nightmareLevel)?.SetHaveHadLevelNightmare();
        if (nextSceneArchetype is not null)
            foreach (var player in PlayerManager.AllPlayers) player.Abilities.InitialiseForOfficeArchetype(nextSceneArchetype);
        if (GameSaveDataController.HasInstance) GameSaveDataController.Instance.PerformSave();
    }
}

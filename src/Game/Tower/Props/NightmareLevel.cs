namespace CornerOffice.Tower;

/// <summary>Begins a nightmare, and saves at its end that the players have had it.</summary>
public sealed class NightmareLevel : Behaviour
{
    /// <summary>The mode that this nightmare comes before.</summary>
    public LevelInfo nightmareLevel = null!;

    /// <summary>The career of all players after the nightmare. If it is null, the players keep their own careers.</summary>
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

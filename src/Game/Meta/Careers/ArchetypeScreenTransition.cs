namespace CornerOffice.Meta;

/// <summary>
/// Ends the choice of careers: the heroes jump for joy and drop out of view, and the mode begins. If a lone player hasn't had the mode's
/// nightmare yet, the nightmare comes first.
/// </summary>
public sealed class ArchetypeScreenTransition : MaskTransition
{
    /// <summary>The object that is hidden once the choice is made.</summary>
    public GameObject? Joy;

    /// <summary>The object that is shown once the choice is made.</summary>
    public GameObject? Load;

    [Authored] private HeroModel[] _models = [];

    protected override SceneReference? NextScene
    {
        get
        {
            var level = LevelManager.Level!;
            var dreamsFirst = PlayerManager.PlayerCount == 1 && !GameSettings.AppInfo.BuildSkipsIntroScenes
                && GameSaveDataController.GetLevelData(level) is { HaveHadLevelNightmare: false };
            return (dreamsFirst ? level.nightmareScene : null) ?? level.gameplayScene;
        }
    }

    public override void StartTransition()
    {
        if (IsTransitioning) return;
        base.StartTransition();
        foreach (var model in _models) model.Launch();
        if (Joy != null) Joy.SetActive(false);
        if (Load != null) Load.SetActive(true);
    }
}

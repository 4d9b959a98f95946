namespace CornerOffice.Flow;

/// <summary>At a fair, ends a game in which nobody has pressed a button for 70 seconds.</summary>
public sealed class ExhibitionRevertToJoinScreen : Behaviour
{
    private const float MaxIdleSeconds = 70;

    private static readonly EControl[] _controls = Enum.GetValues<EControl>();

    private float _lastInputTime;

    /// <summary>
    /// Whether the scene is the choice of careers, the town or the quit screen. No game is running there that could be ended.
    /// </summary>
    private static bool IsInWaitingScene
    {
        get
        {
            var scene = SceneController.CurrentActiveScene.Name;
            var settings = GameSettings.SceneLoadSettings;
            return LevelInfo.NormalTower.IsInArchetypeSelectScreen(scene)
                || scene == settings.OpenWorld?.SceneName || scene == settings.QuitScene?.SceneName;
        }
    }

    protected override void OnBegin() => _lastInputTime = Time.Now;

    protected override void OnFrame()
    {
        if (GameSettings.AppInfo.BuildMode != EBuildMode.Exhibition || !PlayerManager.HasInstance) return;
        if (IsInWaitingScene || WasAnythingPressed()) _lastInputTime = Time.Now;
        if (Time.Now <= _lastInputTime + MaxIdleSeconds) return;
        _lastInputTime = Time.Now;
        SceneController.LoadQuitScene();
    }

    private static bool WasAnythingPressed()
    {
        foreach (var player in PlayerManager.AllPlayers)
            foreach (var control in _controls)
                if (player.Input.ControlSet[control].WasPressed) return true;
        return false;
    }
}

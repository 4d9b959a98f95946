namespace CornerOffice.Flow;

/// <summary>
/// At a fair, ends a game in which nobody has pressed or held a button for 70 seconds. The time in which the game is paused counts, too.
/// </summary>
public sealed class ExhibitionRevertToJoinScreen : Behaviour
{
    private const float MaxIdleSeconds = 70;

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

    protected override void OnBegin() => _lastInputTime = Time.RealNow;

    protected override void OnFrame()
    {
        if (GameSettings.AppInfo.BuildMode != EBuildMode.Exhibition || !PlayerManager.HasInstance) return;
        if (IsInWaitingScene || IsAnythingTouched()) _lastInputTime = Time.RealNow;
        if (Time.RealNow <= _lastInputTime + MaxIdleSeconds) return;
        _lastInputTime = Time.RealNow;
        SceneController.LoadQuitScene();
    }

    private static bool IsAnythingTouched()
    {
        // A click in a menu uses none of the players' controls.
        if (Input.WasAnythingPressed) return true;
        foreach (var player in PlayerManager.AllPlayers)
            if (player.Input.IsTouched || player.Input.ControlSet.LastInputAt == Time.RealNow) return true;
        return false;
    }
}

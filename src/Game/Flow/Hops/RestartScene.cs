namespace CornerOffice.Flow;

/// <summary>For trying things out: left Control and Backspace play the scene again; with left Shift, the whole game.</summary>
public sealed class RestartScene : Behaviour
{
    /// <summary>A scene that only tells something shows no HUD.</summary>
    [Authored] private bool _isNarrativeScene;

    protected override void OnBegin()
    {
        if (_isNarrativeScene) StartRoutine(HideHud());
    }

    protected override void OnFrame()
    {
        if (!Input.IsHeld(Key.LeftControl) || !Input.WasPressed(Key.Backspace) || EventSystem.IsTyping) return;
        if (!Input.IsHeld(Key.LeftShift)) SceneController.RestartCurrentScene();
        else SceneController.LoadScene(GameSettings.SceneLoadSettings.TitleScene, restartPersistentScenes: true);
    }

    /// <summary>The HUD comes with the heroes, after the scene has begun.</summary>
    private static IEnumerator HideHud()
    {
        while (!HUDHolder.HasInstance) yield return null;
        HUDHolder.Instance.QuickHide();
    }
}

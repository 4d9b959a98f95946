namespace CornerOffice.Flow;

/// <summary>
/// Shortcuts for developers. Left Control and Backspace restart the scene. Together with left Shift, they restart the whole game.
/// </summary>
public sealed class RestartScene : Behaviour
{
    /// <summary>Whether the scene only tells a story. Its HUD is then hidden. No scene sets this.</summary>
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

    /// <summary>Hides the HUD as soon as it exists. It is created together with the heroes, after the scene has begun.</summary>
    private static IEnumerator HideHud()
    {
        while (!HUDHolder.HasInstance) yield return null;
        HUDHolder.Instance.QuickHide();
    }
}

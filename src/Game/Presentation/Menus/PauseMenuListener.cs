namespace CornerOffice.Presentation;

/// <summary>Disables a panel while the game is paused, and fades it out when players leave the scene through the pause menu.</summary>
public sealed class PauseMenuListener : Behaviour
{
    public CanvasGroup listeningGroup = null!;

    /// <summary>Whether a pause disables the panel.</summary>
    public bool toggleInteraction = true;

    protected override void OnEnable()
    {
        PauseMenu.OnPauseScreenChangedEvent += OnPauseChanged;
        PauseMenu.OnPauseScreenLoadScene += FadeOut;
    }

    protected override void OnDisable()
    {
        PauseMenu.OnPauseScreenChangedEvent -= OnPauseChanged;
        PauseMenu.OnPauseScreenLoadScene -= FadeOut;
    }

    private void OnPauseChanged(bool isPaused)
    {
        if (toggleInteraction) listeningGroup.SetUsable(!isPaused);
    }

    private void FadeOut() => StartRoutine(MiscUtils.Fade(listeningGroup, 0));
}

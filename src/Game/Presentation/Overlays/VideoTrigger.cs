namespace CornerOffice.Presentation;

/// <summary>
/// Moves the scene's video screen to <see cref="VideoPlayerPosition"/> when a hero starts the trigger. No scene of the game has a video
/// trigger.
/// </summary>
public sealed class VideoTrigger : CharacterIntervalTrigger
{
    public Transform VideoPlayerPosition = null!;

    public override void OnPerformAction(bool isActive)
    {
        base.OnPerformAction(isActive);
        if (!VideoContainer.HasInstance) return;
        if (isActive) VideoContainer.Instance.SetTriggered(this);
        else VideoContainer.Instance.SetNotTriggered(this);
    }
}

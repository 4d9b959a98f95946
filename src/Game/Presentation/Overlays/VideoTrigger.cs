namespace CornerOffice.Presentation;

/// <summary>An area that moves the scene's video screen to its position when a character enters. Nothing in the game creates one.</summary>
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

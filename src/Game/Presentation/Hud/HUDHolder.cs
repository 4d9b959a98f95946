namespace CornerOffice.Presentation;

/// <summary>Takes the whole HUD out of the way: dimmed behind the pause menu, and down out of the picture after a victory.</summary>
public sealed class HUDHolder : SingletonBehaviour<HUDHolder>
{
    private const float FadedAlpha = 0.1f;
    private const float SlideSpeed = 90;
    private const float QuickHideDrop = 1000;

    public CanvasGroup canvasGroup = null!;

    private bool _hiding;

    protected override void OnFrame()
    {
        if (_hiding) Transform.Position += Vector3.Down * (SlideSpeed * Time.Delta);
    }

    /// <summary>It slides away and never comes back.</summary>
    public void Hide() => _hiding = true;

    public void QuickHide() => Transform.Position += Vector3.Down * QuickHideDrop;

    public void SetFaded(bool shouldFade) => canvasGroup.Alpha = shouldFade ? FadedAlpha : 1;
}

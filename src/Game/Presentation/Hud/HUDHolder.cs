namespace CornerOffice.Presentation;

/// <summary>Takes the whole HUD out of the way: dimmed behind the pause menu, and down out of the picture after a victory.</summary>
public sealed class HUDHolder : SingletonBehaviour<HUDHolder>
{
    private const float FadedAlpha = 0.1f;
    private const float SlideSpeed = 90;
    private const float QuickHideDrop = 1000;

    /// <summary>It fades as it slides, or its top edge would cross the whole picture.</summary>
    private const float VanishSeconds = 1;

    public CanvasGroup canvasGroup = null!;

    private bool _hiding;
    private bool _isFaded;

    /// <summary>From 1 to 0, where it has vanished.</summary>
    private float _presence = 1;

    protected override void OnFrame()
    {
        if (!_hiding) return;
        Transform.Position += Vector3.Down * (SlideSpeed * Time.Delta);
        _presence = Mathf.MoveTowards(_presence, 0, Time.Delta / VanishSeconds);
        UpdateAlpha();
    }

    /// <summary>It slides away and never comes back.</summary>
    public void Hide() => _hiding = true;

    public void QuickHide()
    {
        Transform.Position += Vector3.Down * QuickHideDrop;
        _presence = 0;
        UpdateAlpha();
    }

    public void SetFaded(bool shouldFade)
    {
        _isFaded = shouldFade;
        UpdateAlpha();
    }

    private void UpdateAlpha() => canvasGroup.Alpha = _isFaded ? _presence * FadedAlpha : _presence;
}

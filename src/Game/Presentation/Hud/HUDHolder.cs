namespace CornerOffice.Presentation;

/// <summary>
/// Moves the whole HUD out of the way. It is dimmed behind the pause menu, and slides down off the screen after a victory.
/// </summary>
public sealed class HUDHolder : SingletonBehaviour<HUDHolder>
{
    private const float FadedAlpha = 0.1f;
    private const float SlideSpeed = 90;
    private const float QuickHideDrop = 1000;

    /// <summary>Seconds until the sliding HUD has faded out, so that its top edge isn't seen moving across the whole screen.</summary>
    private const float VanishSeconds = 1;

    public CanvasGroup canvasGroup = null!;

    private bool _hiding;
    private bool _isFaded;

    /// <summary>How visible the HUD is, from 1 to 0. It gets lower while the HUD slides away.</summary>
    private float _presence = 1;

    protected override void OnFrame()
    {
        if (!_hiding) return;
        Transform.Position += Vector3.Down * (SlideSpeed * Time.Delta);
        _presence = Mathf.MoveTowards(_presence, 0, Time.Delta / VanishSeconds);
        UpdateAlpha();
    }

    /// <summary>Makes the HUD slide away for good.</summary>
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

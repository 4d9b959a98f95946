namespace CornerOffice.Presentation;

/// <summary>What the players see of their own state over the scene, as one that can fade.</summary>
public sealed class MainUICanvas : SingletonBehaviour<MainUICanvas>
{
    private const float UsualFade = 0.3f;

    private CanvasGroup _mainGroup = null!;
    private Tween? _fade;

    protected override void OnCreate()
    {
        base.OnCreate();
        _mainGroup = RequireComponent<CanvasGroup>();
    }

    /// <summary>Hides it or shows it, in real time. Yield the answer to wait for the end.</summary>
    public Tween FadeHud(bool hide, float timeToFade = -1)
    {
        _fade?.Stop();
        return _fade = Tween.Fade(_mainGroup, hide ? 0 : 1, timeToFade < 0 ? UsualFade : timeToFade).InRealTime();
    }
}

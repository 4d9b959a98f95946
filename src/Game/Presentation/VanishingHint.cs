namespace CornerOffice.Presentation;

/// <summary>Advice that leaves when everybody has had the time to read it.</summary>
public sealed class VanishingHint : Behaviour
{
    private const float FadeDuration = 0.6f;

    [Authored] private float _secondsShown = 10;

    protected override void OnBegin() => StartRoutine(Vanish());

    private IEnumerator Vanish()
    {
        yield return Wait.Seconds(_secondsShown);
        yield return Tween.Fade(RequireComponent<CanvasGroup>(), 0, FadeDuration);
        GameObject.SetActive(false);
    }
}

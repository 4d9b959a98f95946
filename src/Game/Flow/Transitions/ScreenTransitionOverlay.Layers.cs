namespace CornerOffice.Flow;

public sealed partial class ScreenTransitionOverlay
{
    /// <summary>A hole that is smaller can no longer be seen.</summary>
    private const float SmallestHole = 5;

    /// <summary>What would still be missing when a hole counts as fully open.</summary>
    private const float LastBit = 5;

    /// <summary>An open hole should show the scene for a while before it is all there.</summary>
    private const float OpeningRate = 0.1f;

    /// <summary>How fast the hole closes, in shares of its size a second.</summary>
    public float holeSpeed = 4;

    /// <summary>The size at which the hole is larger than any screen.</summary>
    public float holeDilatedSize = 10000;

    /// <summary>In seconds.</summary>
    public float wipeHDuration = 1;

    /// <summary>In seconds.</summary>
    public float fadeDuration = 0.6f;

    [Authored] private CanvasGroup _holeLayer = null!;
    [Authored] private ScreenHole _hole = null!;
    [Authored] private EffectSoundBank? _holeToBlackSound;
    [Authored] private EffectSoundBank? _holeFromBlackSound;

    [Authored] private CanvasGroup _wipeLayer = null!;
    [Authored] private RectTransform _wipePanel = null!;
    [Authored] private AnimationCurve _wipeHToBlackCurve = AnimationCurve.EaseInOut(0, 0, 1, 1);
    [Authored] private AnimationCurve _wipeHFromBlackCurve = AnimationCurve.EaseInOut(0, 0, 1, 1);
    [Authored] private EffectSoundBank? _wipeHToBlackSound;
    [Authored] private EffectSoundBank? _wipeHFromBlackSound;

    [Authored] private CanvasGroup _fadeLayer = null!;
    [Authored] private Graphic _fadeElement = null!;
    [Authored] private EffectSoundBank? _fadeToBlackSound;
    [Authored] private EffectSoundBank? _fadeFromBlackSound;

    /// <summary>Down to nothing it is black. A larger hole stays, around what it follows, until something else is asked for.</summary>
    private IEnumerator CloseHole(float size, bool withSound, Transform? followTransform, float delay)
    {
        _hole.Center();
        _hole.Show(holeDilatedSize, followTransform);
        BeginOnLayer(_holeLayer, isBlack: true);
        yield return Wait.RealSeconds(delay);
        if (withSound) _holeToBlackSound.Play();
        for (var current = holeDilatedSize; current > SmallestHole;)
        {
            current = Mathf.Lerp(current, size, Time.RealDelta * holeSpeed);
            _hole.Show(current, followTransform);
            yield return null;
        }
        _hole.Show(size, followTransform);
    }

    private IEnumerator OpenHole(float size, bool withSound, Transform? followTransform, float delay)
    {
        if (withSound) _holeFromBlackSound.Play();
        _hole.Center();
        _hole.Show(size, followTransform);
        BeginOnLayer(_holeLayer, isBlack: false);
        yield return Wait.RealSeconds(delay);
        for (var current = size; current < holeDilatedSize - LastBit;)
        {
            current = Mathf.Lerp(current, holeDilatedSize, Time.RealDelta * holeSpeed * OpeningRate);
            _hole.Show(current, followTransform);
            yield return null;
        }
        BeginOnLayer(null, isBlack: false);
    }

    private IEnumerator WipeIn(ETransitionType type, bool withSound, float delay)
    {
        var start = type == ETransitionType.WipeFromLeft ? -WipeDistance : WipeDistance;
        _wipePanel.AnchoredPosition = start;
        BeginOnLayer(_wipeLayer, isBlack: true);
        yield return Wait.RealSeconds(delay);
        if (withSound) _wipeHToBlackSound.Play();
        yield return MoveWipe(start, Vector2.Zero, _wipeHToBlackCurve);
    }

    /// <summary>It leaves in the direction in which it came.</summary>
    private IEnumerator WipeOut(ETransitionType type, bool withSound, float delay)
    {
        _wipePanel.AnchoredPosition = Vector2.Zero;
        BeginOnLayer(_wipeLayer, isBlack: false);
        yield return Wait.RealSeconds(delay);
        if (withSound) _wipeHFromBlackSound.Play();
        yield return MoveWipe(Vector2.Zero, type == ETransitionType.WipeFromLeft ? WipeDistance : -WipeDistance, _wipeHFromBlackCurve);
        BeginOnLayer(null, isBlack: false);
    }

    /// <summary>Until nothing of the panel is seen, however wide the screen is.</summary>
    private Vector2 WipeDistance => new((((RectTransform)Transform).Rect.Width + _wipePanel.Rect.Width) / 2, 0);

    private IEnumerator MoveWipe(Vector2 start, Vector2 end, AnimationCurve curve) =>
        Run(wipeHDuration, part => _wipePanel.AnchoredPosition = Vector2.Lerp(start, end, curve.Evaluate(part)));

    private IEnumerator FadeScreen(bool toBlack, bool withSound, float delay)
    {
        yield return Wait.RealSeconds(delay);
        if (withSound) (toBlack ? _fadeToBlackSound : _fadeFromBlackSound).Play();
        BeginOnLayer(_fadeLayer, toBlack);
        yield return Run(fadeDuration, part => _fadeElement.Color = _fadeElement.Color.WithAlpha(toBlack ? part : 1 - part));
        if (!toBlack) BeginOnLayer(null, isBlack: false);
    }

    /// <summary>Shows more and more of a change; unlike a tween, it ends with the transition.</summary>
    private static IEnumerator Run(float duration, Action<float> show)
    {
        for (var time = 0f; time < duration; time += Time.RealDelta)
        {
            show(time / duration);
            yield return null;
        }
        show(1);
    }
}

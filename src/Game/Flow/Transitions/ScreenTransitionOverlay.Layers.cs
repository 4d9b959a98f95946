namespace CornerOffice.Flow;

public sealed partial class ScreenTransitionOverlay
{
    /// <summary>The size below which a hole is too small to be visible.</summary>
    private const float SmallestHole = 5;

    /// <summary>A hole counts as open once its size is this close to the full size.</summary>
    private const float LastBit = 5;

    /// <summary>
    /// A factor that makes the hole open more slowly than it closes, so that the scene is visible through it for a while.
    /// </summary>
    private const float OpeningRate = 0.1f;

    /// <summary>How fast the hole closes: the rate of its exponential easing, per second.</summary>
    public float holeSpeed = 4;

    /// <summary>The size at which the hole is larger than any screen.</summary>
    public float holeDilatedSize = 10000;

    /// <summary>Seconds that a wipe takes.</summary>
    public float wipeHDuration = 1;

    /// <summary>Seconds that a fade takes.</summary>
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

    /// <summary>
    /// Closes the hole to a size. At size 0, the screen is black. A larger hole stays around the object that it follows until the next
    /// transition.
    /// </summary>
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

    /// <summary>
    /// Moves the panel off the screen: to the right for <see cref="ETransitionType.WipeFromLeft"/>, otherwise to the left.
    /// </summary>
    private IEnumerator WipeOut(ETransitionType type, bool withSound, float delay)
    {
        _wipePanel.AnchoredPosition = Vector2.Zero;
        BeginOnLayer(_wipeLayer, isBlack: false);
        yield return Wait.RealSeconds(delay);
        if (withSound) _wipeHFromBlackSound.Play();
        yield return MoveWipe(Vector2.Zero, type == ETransitionType.WipeFromLeft ? WipeDistance : -WipeDistance, _wipeHFromBlackCurve);
        BeginOnLayer(null, isBlack: false);
    }

    /// <summary>The distance at which nothing of the panel is visible, however wide the screen is.</summary>
    private Vector2 WipeDistance => new((((RectTransform)Transform).Rect.Width + _wipePanel.Rect.Width) / 2, 0);

    private IEnumerator MoveWipe(Vector2 start, Vector2 end, AnimationCurve curve) =>
        Run(wipeHDuration, share => _wipePanel.AnchoredPosition = Vector2.Lerp(start, end, curve.Evaluate(share)));

    private IEnumerator FadeScreen(bool toBlack, bool withSound, float delay)
    {
        yield return Wait.RealSeconds(delay);
        if (withSound) (toBlack ? _fadeToBlackSound : _fadeFromBlackSound).Play();
        BeginOnLayer(_fadeLayer, toBlack);
        yield return Run(fadeDuration, share => _fadeElement.Color = _fadeElement.Color.WithAlpha(toBlack ? share : 1 - share));
        if (!toBlack) BeginOnLayer(null, isBlack: false);
    }

    /// <summary>Shows a change step by step, in real time. It stops when another transition begins, which a tween wouldn't do.</summary>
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

/*
 * Paints and scales the experience bar. FlashWastedGain tints the fill and starts a countdown,
 * during which OnFrame leaves the colours alone. After that, OnFrame rewrites them each frame,
 * from the doubled set or the remembered originals. AnimateFill is independent of this, as it
 * changes only the scale.
 */
namespace CornerOffice.Abilities;

/// <content>The bar on the screen. It glows while experience counts double, and flashes when a gain is wasted.</content>
public sealed partial class ExperienceUI
{
    private const float FillSeconds = 0.5f;
    private const float FlashSeconds = 0.15f;

    private static readonly Color _wastedFillColor = new(1, 0.4f, 0.2f);
    private static readonly Color _doubledBackColor = new(0.3f, 0.1f, 0.04f);
    private static readonly Color _doubledFillColor = new(1, 0.8f, 0.3f);

    /// <summary>The fill, which is scaled from its left end.</summary>
    public Transform xpBar = null!;

    public Image xpBarBack = null!;
    public Image xpBarFill = null!;
    public Material? glowMaterial;
    public Material? glowBrightMaterial;

    /// <summary>Seconds left of the flash.</summary>
    [NotAuthored] public float flashBadUntilTime;

    [Authored] private ScaleSpringBounce _bounce = null!;

    private Color _originalXPBarBackColor;
    private Color _originalXPBarFillColor;
    private Tween? _filling;

    protected override void OnFrame()
    {
        // Comes before the flash check, so that a flash can't delay a door that is due.
        if (_opensDoorOnArrival) ConsiderRevealingDoor();
        if (flashBadUntilTime > 0)
        {
            flashBadUntilTime -= Time.Delta;
            return;
        }
        var isDoubled = HasDoubleXPModifier;
        xpBarBack.Color = isDoubled ? _doubledBackColor : _originalXPBarBackColor;
        xpBarBack.Material = isDoubled ? glowMaterial : null;
        xpBarFill.Color = isDoubled ? _doubledFillColor : _originalXPBarFillColor;
        xpBarFill.Material = isDoubled ? glowBrightMaterial : null;
    }

    /// <summary>
    /// Must run before the first repaint or flash, since it would otherwise store a tint as the
    /// original.
    /// </summary>
    private void RememberBarColors() => (_originalXPBarBackColor, _originalXPBarFillColor) = (xpBarBack.Color, xpBarFill.Color);

    private void FlashWastedGain()
    {
        xpBarFill.Color = _wastedFillColor;
        flashBadUntilTime = FlashSeconds;
    }

    private void AnimateFill()
    {
        // Without a main player the cost is 0, hence the divisor of at least 1. With 15 of 20
        // points, the share is 0.75.
        var share = Mathf.Clamp01((float)RunXp / Math.Max(1, RunMaxXp));
        // Two running tweens would both set the scale.
        _filling?.Stop();
        _filling = Tween.Scale(xpBar, new(share, 1, 1), FillSeconds).InRealTime();
    }
}

/*
 * Three springs drive the scale, the tilt around z and the brightness of one object. OnCreate sets
 * where they start, and each frame advances all three before AssignValues writes their values to
 * the transform and to whichever of the two renderers exists.
 */
namespace CornerOffice.Presentation;

/// <summary>Makes a text or a sprite of the scene appear: it grows, straightens and brightens from black.</summary>
public sealed class SpringIn : Behaviour
{
    private const float StartAmount = 0.1f;

    [Authored] private float _targetScale = 1;
    public Spring spring = new(frequency: 18, damping: 0.45f, useUnscaledTime: false);
    [Authored] private float _startRotation = 8;
    public Spring rotationSpring = new(frequency: 14, damping: 0.3f, useUnscaledTime: false);
    public Spring colorSpring = new(frequency: 14, damping: 1, useUnscaledTime: false);
    [Authored] private Color _targetColor = Color.White;

    private TextMesh? _text;
    private SpriteRenderer? _spriteRenderer;

    protected override void OnCreate()
    {
        _text = GetComponent<TextMesh>();
        _spriteRenderer = GetComponent<SpriteRenderer>();
        // Starts at a tenth of the final size: a target scale of 2 starts at 0.2.
        spring.CurrentValue = StartAmount * _targetScale;
        spring.Target = _targetScale;
        colorSpring.CurrentValue = StartAmount;
        colorSpring.Target = 1;
        // The tilt starts to a random side, at 8 or -8 with the default.
        rotationSpring.CurrentValue = RandomUtils.CoinToss() ? _startRotation : -_startRotation;
        // Applied at once, so that the object does not keep its authored size and color until the
        // first OnFrame.
        AssignValues();
    }

    protected override void OnFrame()
    {
        spring.Update();
        rotationSpring.Update();
        colorSpring.Update();
        AssignValues();
    }

    private void AssignValues()
    {
        Transform.SetScale(spring.CurrentValue);
        Transform.EulerAngles = new(0, 0, rotationSpring.CurrentValue);
        var color = Color.Lerp(Color.Black, _targetColor, colorSpring.CurrentValue);
        if (_text != null) _text.Color = color;
        if (_spriteRenderer != null) _spriteRenderer.Color = color;
    }
}

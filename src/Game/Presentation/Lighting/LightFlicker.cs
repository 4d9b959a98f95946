/*
 * Turns a hard enough contact into a flicker whose intensity depends on the impulse and on the
 * time since the last one. A routine then switches light, cone and bulb together through Show, and
 * ends by restoring the brightness and glow recorded in OnCreate.
 */
namespace CornerOffice.Presentation;

/// <summary>A lamp that flickers when something hits it.</summary>
public sealed class LightFlicker : Behaviour
{
    private const float LightestHit = 0.1f;
    private const float RecoverySeconds = 2;
    private const float StrongestWhileRecovering = 0.3f;

    [Authored] private Light _light = null!;
    [Authored] private Renderer? _lightCone;
    [Authored] private Renderer _bulb = null!;

    /// <summary>The shortest time between two flickers, in seconds.</summary>
    [Authored] private float _minFlicker = 0.6f;

    [Authored] private EffectSoundBank? _shortCircuitBank;

    private float _startIntensity;
    private Color _bulbEmissionColour;
    /// <summary>
    /// Negative infinity makes the first hit count as fully rested.
    /// </summary>
    private float _lastFlicker = float.NegativeInfinity;
    private IEnumerator? _flickerRoutine;

    protected override void OnCreate()
    {
        _startIntensity = _light.Intensity;
        _bulbEmissionColour = _bulb.SharedMaterial.emission;
    }

    protected override void OnContactBegin(Contact contact)
    {
        var impulse = contact.Impulse.Magnitude;
        var rested = Time.Now - _lastFlicker - _minFlicker;
        if (impulse <= LightestHit || rested <= 0) return;
        // An impulse of 1 gives 0.5, but is held to 0.3 until more than 2.6 seconds have passed
        // since the last hit that counted, with the default _minFlicker.
        Flicker(Mathf.Clamp(0.5f * impulse, 0.1f, rested > RecoverySeconds ? 1 : StrongestWhileRecovering));
        _lastFlicker = Time.Now;
    }

    /// <summary>Makes the lamp flicker. The higher the intensity, from 0 to 1, the more often and the faster it goes out.</summary>
    public void Flicker(float intensity) => StartRoutine(RoutineUtils.Assign(this, ref _flickerRoutine, FlickerRoutine(intensity)));

    private IEnumerator FlickerRoutine(float intensity)
    {
        // At intensity 0.5, a draw of 14 gives 7 steps: even ones lit, odd ones dark, each lasting
        // 0.1 to 0.175 seconds.
        var count = (int)(intensity * Random.Range(10, 20));
        for (var i = 0; i < count; i++)
        {
            var isLit = i % 2 == 0;
            _shortCircuitBank.Play(_light.Transform.Position);
            Show(isLit, isLit ? _startIntensity + Random.Range(-1f, 1f) * intensity : 0);
            yield return Wait.Seconds(Random.Range(0.2f, 0.35f) * (1 - intensity));
        }
        yield return null;
        Show(isLit: true, _startIntensity);
        _flickerRoutine = null;
    }

    private void Show(bool isLit, float intensity)
    {
        _light.Intensity = intensity;
        if (_lightCone != null) _lightCone.Enabled = isLit;
        _bulb.Material.emission = isLit ? _bulbEmissionColour : Color.Black;
    }
}

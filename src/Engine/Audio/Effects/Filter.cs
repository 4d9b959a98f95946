/*
 * Filters blocks of samples in place: Tune turns cutoff and resonance into coefficients, then Step
 * runs once per sample. Two state values carry over from block to block, so each channel needs its
 * own instance.
 */
namespace CornerOffice.Engine;

/// <summary>A low-pass and high-pass filter with a slope of 12 dB per octave. It stays stable while the cutoff changes.</summary>
internal sealed class Filter
{
    /// <summary>The resonance at which the cutoff frequency itself is lowered by 3 dB.</summary>
    public const float Flat = 0.7071f;

    private float _first;
    private float _second;
    private float _cutoff;
    private float _resonance;
    private float _warp;
    private float _damping;
    private float _scale;

    public void LowPass(Span<float> samples, float cutoff, float resonance = Flat)
    {
        Tune(cutoff, resonance);
        for (var i = 0; i < samples.Length; i++)
        {
            Step(samples[i], out _, out var low);
            samples[i] = low;
        }
    }

    public void HighPass(Span<float> samples, float cutoff, float resonance = Flat)
    {
        Tune(cutoff, resonance);
        for (var i = 0; i < samples.Length; i++)
        {
            Step(samples[i], out var band, out var low);
            samples[i] -= _damping * band + low;
        }
    }

    /// <summary>
    /// Keeps the coefficients, which depend only on the cutoff and resonance.
    /// </summary>
    public void Clear() => _first = _second = 0;

    private void Step(float input, out float band, out float low)
    {
        var rest = input - _second;
        band = _scale * (_first + _warp * rest);
        low = _second + _warp * band;
        // Each state ends as far beyond the new output as it began before it: from 0.2, a band of
        // 0.5 gives 0.8.
        _first = 2 * band - _first;
        _second = 2 * low - _second;
    }

    private void Tune(float cutoff, float resonance)
    {
        if (cutoff == _cutoff && resonance == _resonance) return;
        (_cutoff, _resonance) = (cutoff, resonance);
        // The tangent grows without bound toward half the sample rate and is negative just above
        // it, so the cutoff stops at 0.48 of the rate.
        _warp = MathF.Tan(MathF.PI * Math.Clamp(cutoff, 10, 0.48f * Audio.Rate) / Audio.Rate);
        // The floor prevents division by zero and keeps the damping at 10 or less.
        _damping = 1 / MathF.Max(resonance, 0.1f);
        _scale = 1 / (1 + _warp * (_warp + _damping));
    }
}

namespace CornerOffice.Engine;

/// <summary>Muffles the sound: removes what lies above a frequency.</summary>
public sealed class LowPassEffect : PassEffect
{
    private protected override void Pass(Filter filter, Span<float> samples, float cutoff) => filter.LowPass(samples, cutoff, resonance);
}

/// <summary>Makes the sound thin: removes what lies below a frequency.</summary>
public sealed class HighPassEffect : PassEffect
{
    private protected override void Pass(Filter filter, Span<float> samples, float cutoff) => filter.HighPass(samples, cutoff, resonance);
}

public abstract class PassEffect : AudioEffect
{
    /// <summary>The frequency in hertz above or below which the sound is removed.</summary>
    public float cutoffFrequency = 5000;

    /// <summary>The gain at the cutoff frequency itself: 1 leaves it unchanged, and 2 doubles it.</summary>
    public float resonance = 1;

    private readonly Filter _left = new();
    private readonly Filter _right = new();
    private float _cutoff;

    private protected abstract void Pass(Filter filter, Span<float> samples, float cutoff);

    internal override void Process(Span<float> left, Span<float> right)
    {
        _cutoff = _cutoff == 0 ? cutoffFrequency : _cutoff + (cutoffFrequency - _cutoff) * 0.3f;
        Pass(_left, left, _cutoff);
        if (right.Length > 0) Pass(_right, right, _cutoff);
    }

    internal override void Clear()
    {
        _left.Clear();
        _right.Clear();
        _cutoff = 0;
    }
}

namespace CornerOffice.Engine;

/// <summary>Adds three copies of the sound whose delays vary, as if several instruments played together.</summary>
public sealed class ChorusEffect : AudioEffect
{
    /// <summary>The greatest value of <see cref="delay"/> that has an effect, in milliseconds.</summary>
    private const float LongestDelay = 100;

    /// <summary>The number of samples between two calculations of the varying delays. Between them the delays change evenly.</summary>
    private const int Stretch = 16;

    public float dryMix = 0.5f;
    public float wetMix1 = 0.5f;
    public float wetMix2 = 0.5f;
    public float wetMix3 = 0.5f;

    /// <summary>The average delay of the copies, in milliseconds.</summary>
    public float delay = 40;

    /// <summary>How often the delays vary, in hertz.</summary>
    public float rate = 0.8f;

    /// <summary>How far the delays vary, as a share of <see cref="delay"/>.</summary>
    public float depth = 0.03f;

    private readonly DelayLine _left = new((int)(2 * LongestDelay * Audio.Rate / 1000));
    private readonly DelayLine _right = new((int)(2 * LongestDelay * Audio.Rate / 1000));
    private float _phase;

    internal override void Process(Span<float> left, Span<float> right)
    {
        for (var start = 0; start < left.Length; start += Stretch)
        {
            var length = Math.Min(Stretch, left.Length - start);
            var next = _phase + rate * length / Audio.Rate;
            Thicken(_left, left.Slice(start, length), _phase, next);
            if (right.Length > 0) Thicken(_right, right.Slice(start, length), _phase, next);
            _phase = next - MathF.Floor(next);
        }
    }

    internal override void Clear()
    {
        _left.Clear();
        _right.Clear();
    }

    private void Thicken(DelayLine line, Span<float> samples, float from, float to)
    {
        var (a, b, c) = (DelayAt(from), DelayAt(from + 0.25f), DelayAt(from + 0.5f));
        var stepA = (DelayAt(to) - a) / samples.Length;
        var stepB = (DelayAt(to + 0.25f) - b) / samples.Length;
        var stepC = (DelayAt(to + 0.5f) - c) / samples.Length;
        foreach (ref var sample in samples)
        {
            line.Write(sample);
            sample = sample * dryMix + line.Read(a) * wetMix1 + line.Read(b) * wetMix2 + line.Read(c) * wetMix3;
            a += stepA;
            b += stepB;
            c += stepC;
        }
    }

    private float DelayAt(float phase)
    {
        var centre = Math.Clamp(delay, 1, LongestDelay) * Audio.Rate / 1000;
        return centre * (1 + Math.Clamp(depth, 0, 0.9f) * MathF.Sin(2 * MathF.PI * phase));
    }
}

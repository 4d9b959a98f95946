namespace CornerOffice.Engine;

/// <summary>Repeats the sound, fainter each time.</summary>
public sealed class EchoEffect : AudioEffect
{
    private const int LongestDelay = 2000;

    /// <summary>The time between two echoes, in milliseconds.</summary>
    public float delay = 500;

    /// <summary>The volume of each echo as a share of the one before.</summary>
    public float decayRatio = 0.5f;

    public float wetMix = 1;
    public float dryMix = 1;

    private readonly DelayLine _left = new(LongestDelay * Audio.Rate / 1000);
    private readonly DelayLine _right = new(LongestDelay * Audio.Rate / 1000);

    internal override void Process(Span<float> left, Span<float> right)
    {
        var frames = (int)(Math.Clamp(delay, 1, LongestDelay) * Audio.Rate / 1000);
        Repeat(_left, left, frames);
        Repeat(_right, right, frames);
    }

    internal override void Clear()
    {
        _left.Clear();
        _right.Clear();
    }

    private void Repeat(DelayLine line, Span<float> samples, int frames)
    {
        foreach (ref var sample in samples)
        {
            var echo = line.Read(frames);
            line.Write(sample + echo * decayRatio);
            sample = sample * dryMix + echo * wetMix;
        }
    }
}

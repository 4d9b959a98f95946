namespace CornerOffice.Engine;

/// <summary>Distorts the sound like an overdriven amplifier.</summary>
public sealed class DistortionEffect : AudioEffect
{
    /// <summary>The strength of the distortion: 0 leaves the sound as it is, near 1 every wave becomes a square.</summary>
    public float level = 0.5f;

    internal override void Process(Span<float> left, Span<float> right)
    {
        var drive = 2 * Math.Clamp(level, 0, 0.99f) / (1 - Math.Clamp(level, 0, 0.99f));
        Distort(left, drive);
        Distort(right, drive);
    }

    internal override void Clear() { }

    private static void Distort(Span<float> samples, float drive)
    {
        foreach (ref var sample in samples) sample = (1 + drive) * sample / (1 + drive * MathF.Abs(sample));
    }
}

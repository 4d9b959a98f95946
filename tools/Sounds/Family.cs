namespace CornerOffice.Sounds;

/// <summary>
/// Several recordings of one sound, so that players don't hear the same one again and again. <c>Loudness</c> is that of the loudest 0.4
/// seconds, in LUFS. A sharp sound is stored without compression, which would soften its attack, so its file is larger.
/// </summary>
internal sealed record Family(string Name, int Count, float Loudness, Func<int, Take> Record, bool Loops = false, bool IsSharp = false)
{
    /// <summary>The seed of the random numbers. It depends only on the name, so the sound stays the same when others are added.</summary>
    private int Seed => Name.Aggregate(17, (seed, letter) => unchecked(seed * 31 + letter));

    public string NameOf(int variant) => Count == 1 ? Name : $"{Name} {variant + 1}";

    /// <summary>Returns the finished samples of one take.</summary>
    public float[] Make(int variant)
    {
        var take = Record(unchecked(Seed + variant * 7919)).Thin(30);
        var samples = Loops ? take.Samples : Trim(take.Samples);
        Mastering.Level(Loudness, Meter.Loudest, samples);
        return samples;
    }

    /// <summary>Returns the samples without the silence before and after. The cut ends are faded.</summary>
    private static float[] Trim(float[] samples)
    {
        const int fadeIn = 24;
        var peak = samples.Max(MathF.Abs);
        var start = Math.Max(0, Array.FindIndex(samples, sample => MathF.Abs(sample) > peak * 0.01f) - fadeIn);
        var end = Array.FindLastIndex(samples, sample => MathF.Abs(sample) > peak * 0.0015f) + 1;
        // A sound that still rings at the end of the take needs a longer fade, so that the end is not noticed.
        var fadeOut = end < samples.Length - Audio.Rate / 100 ? 384 : samples.Length / 5;
        var trimmed = samples[start..end];
        for (var i = 0; i < Math.Min(fadeIn, trimmed.Length); i++) trimmed[i] *= i / (float)fadeIn;
        for (var i = 0; i < Math.Min(fadeOut, trimmed.Length); i++) trimmed[^(i + 1)] *= i / (float)fadeOut;
        return trimmed;
    }
}

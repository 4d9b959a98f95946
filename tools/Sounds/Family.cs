namespace CornerOffice.Sounds;

/// <summary>
/// Several takes of one sound, so that nothing repeats audibly. Loudness is that of the loudest 0.4 seconds, in LUFS. What
/// is sharp keeps its attack to the last sample, at the price of a larger file.
/// </summary>
internal sealed record Family(string Name, int Count, float Loudness, Func<int, Take> Record, bool Loops = false, bool IsSharp = false)
{
    /// <summary>A name keeps its chance whatever else is recorded.</summary>
    private int Seed => Name.Aggregate(17, (seed, letter) => unchecked(seed * 31 + letter));

    public string NameOf(int variant) => Count == 1 ? Name : $"{Name} {variant + 1}";

    /// <summary>The finished samples of one take.</summary>
    public float[] Make(int variant)
    {
        var take = Record(unchecked(Seed + variant * 7919)).Thin(30);
        var samples = Loops ? take.Samples : Trim(take.Samples);
        Mastering.Level(Loudness, Meter.Loudest, samples);
        return samples;
    }

    /// <summary>Cuts the silence before and after, and lets the cut ends fade.</summary>
    private static float[] Trim(float[] samples)
    {
        const int fadeIn = 24;
        var peak = samples.Max(MathF.Abs);
        var start = Math.Max(0, Array.FindIndex(samples, sample => MathF.Abs(sample) > peak * 0.01f) - fadeIn);
        var end = Array.FindLastIndex(samples, sample => MathF.Abs(sample) > peak * 0.0015f) + 1;
        // What still rings at the end of the take needs longer to leave unnoticed.
        var fadeOut = end < samples.Length - Audio.Rate / 100 ? 384 : samples.Length / 5;
        var trimmed = samples[start..end];
        for (var i = 0; i < Math.Min(fadeIn, trimmed.Length); i++) trimmed[i] *= i / (float)fadeIn;
        for (var i = 0; i < Math.Min(fadeOut, trimmed.Length); i++) trimmed[^(i + 1)] *= i / (float)fadeOut;
        return trimmed;
    }
}

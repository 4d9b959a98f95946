namespace CornerOffice.Sounds;

/// <summary>Brings finished recordings to their loudness, which is the last step for every sound.</summary>
internal static class Mastering
{
    private const float HighestPeak = 0.8f;

    /// <summary>
    /// Brings a sound to a loudness in decibels, as <paramref name="meter"/> measures it. High peaks are rounded off, so that none exceeds
    /// <see cref="HighestPeak"/>.
    /// </summary>
    public static void Level(float loudness, Func<float[][], float> meter, params float[][] channels)
    {
        for (var pass = 0; pass < 3; pass++)
        {
            var gain = MathF.Pow(10, (loudness - meter(channels)) / 20);
            foreach (var channel in channels)
                foreach (ref var sample in channel.AsSpan()) sample = RoundOff(sample * gain);
        }
    }

    private static float RoundOff(float sample)
    {
        const float knee = 0.6f;
        var size = MathF.Abs(sample);
        if (size <= knee) return sample;
        return MathF.CopySign(knee + (HighestPeak - knee) * MathF.Tanh((size - knee) / (HighestPeak - knee)), sample);
    }
}

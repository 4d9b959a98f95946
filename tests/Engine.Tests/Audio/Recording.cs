namespace CornerOffice.Engine.Tests;

/// <summary>Records what is played on a stage, and measures it.</summary>
internal sealed class Recording
{
    private readonly List<float> _left = [];
    private readonly List<float> _right = [];

    public Recording() => Engine.Audio.Heard += Listen;

    public float[] Left => [.. _left];
    public float[] Right => [.. _right];

    /// <summary>The strength of the loudest tenth of a second.</summary>
    public float LoudestMoment => _left.Chunk(4800).Max(moment => MathF.Sqrt(moment.Average(sample => sample * sample)));

    /// <summary>Returns a clip with a sine wave.</summary>
    public static AudioClip Tone(float hertz, float seconds, float strength = 0.5f, int rate = 48000)
    {
        var samples = new short[(int)(seconds * rate)];
        for (var i = 0; i < samples.Length; i++)
            samples[i] = (short)MathF.Round(strength * short.MaxValue * MathF.Sin(2 * MathF.PI * hertz * i / rate));
        return new("Tone", samples, 1, rate);
    }

    public void Clear()
    {
        _left.Clear();
        _right.Clear();
    }

    /// <summary>Returns the highest absolute value of the samples.</summary>
    public static float Peak(ReadOnlySpan<float> samples)
    {
        var peak = 0f;
        foreach (var sample in samples) peak = MathF.Max(peak, MathF.Abs(sample));
        return peak;
    }

    /// <summary>Returns how strong one frequency is, as the amplitude of its sine wave.</summary>
    public static float Strength(ReadOnlySpan<float> samples, float hertz)
    {
        double sine = 0, cosine = 0, weights = 0;
        for (var i = 0; i < samples.Length; i++)
        {
            var weight = 0.5 - 0.5 * Math.Cos(2 * Math.PI * i / samples.Length);
            sine += weight * samples[i] * Math.Sin(2 * Math.PI * hertz * i / 48000);
            cosine += weight * samples[i] * Math.Cos(2 * Math.PI * hertz * i / 48000);
            weights += weight;
        }
        return (float)(2 * Math.Sqrt(sine * sine + cosine * cosine) / weights);
    }

    /// <summary>
    /// Returns the sharpest bend of the wave in the last <paramref name="seconds"/> seconds. When only low tones are played, a sharp bend
    /// is a click.
    /// </summary>
    public float Click(float seconds)
    {
        var corner = 0f;
        for (var i = _left.Count - (int)(seconds * 48000); i < _left.Count - 1; i++)
            corner = MathF.Max(corner, MathF.Abs(_left[i - 1] - 2 * _left[i] + _left[i + 1]));
        return corner;
    }

    public static float Decibels(float strength) => 20 * MathF.Log10(MathF.Max(strength, 1e-9f));

    private void Listen(ReadOnlySpan<float> samples)
    {
        for (var i = 0; i < samples.Length; i += 2)
        {
            _left.Add(samples[i]);
            _right.Add(samples[i + 1]);
        }
    }
}

namespace CornerOffice.Engine.Tests;

public sealed class AudioEffectTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly Recording _heard = new();

    public void Dispose() => _stage.Dispose();

    /// <summary>The cutoff is at 5000 Hz. The change is in decibels.</summary>
    [Theory]
    [InlineData(typeof(LowPassEffect), 500, 0)]
    [InlineData(typeof(LowPassEffect), 5000, -3)]
    [InlineData(typeof(LowPassEffect), 10000, -14)]
    [InlineData(typeof(HighPassEffect), 10000, 0)]
    [InlineData(typeof(HighPassEffect), 5000, -3)]
    [InlineData(typeof(HighPassEffect), 2500, -13)]
    public void PassFiltersRemoveTheirSideOfTheCutoff(Type effect, float hertz, float change)
    {
        var source = Play(Recording.Tone(hertz, 1));
        var pass = (PassEffect)source.GameObject.AddComponent(effect);
        pass.resonance = Filter.Flat;
        _stage.Run(0.5f);
        Assert.Equal(change, Recording.Decibels(Recording.Strength(_heard.Left, hertz) / 0.5f), 1f);
    }

    [Fact]
    public void AnEchoLastsLongerThanItsClip()
    {
        var source = Play(Recording.Tone(440, 0.1f));
        source.GameObject.AddComponent<EchoEffect>();
        _stage.Run(0.2f);
        // What was played must still echo after the source was stopped and the effect disabled.
        source.Stop();
        source.GetComponent<EchoEffect>()!.Enabled = false;
        _stage.Run(2);

        // The clip and its first three echoes, which come every half second. The first echo is as loud as the clip.
        var peaks = Enumerable.Range(0, 4).Select(i => Recording.Peak(_heard.Left.AsSpan(i * 24000, 4800)) / 0.5f).ToArray();
        Assert.Equal([1, 1, 0.5f, 0.25f], peaks, (a, b) => MathF.Abs(a - b) < 0.03f);
        Assert.True(Recording.Peak(_heard.Left.AsSpan(8000, 12000)) < 0.001f);
    }

    [Fact]
    public void ReverbLastsForItsDecayTime()
    {
        var source = Play(Recording.Tone(440, 0.1f));
        source.GameObject.AddComponent<ReverbEffect>().decayHFRatio = 1;
        _stage.Run(1.2f);
        // The level falls by 60 dB in the decay time of 1 s, and so by 30 dB in half of it.
        Assert.Equal(30, LevelAt(0.3f) - LevelAt(0.8f), 3f);

        float LevelAt(float seconds)
        {
            var part = _heard.Left.AsSpan((int)(seconds * 48000), 4800).ToArray();
            return 10 * MathF.Log10(part.Average(sample => sample * sample));
        }
    }

    [Fact]
    public void EffectsApplyInTheOrderTheyWereAdded()
    {
        // Distorting a muffled tone adds overtones. If the tone is distorted first, its overtones are muffled, too.
        var overtones = Overtones(typeof(LowPassEffect), typeof(DistortionEffect));
        Assert.True(overtones > 5 * Overtones(typeof(DistortionEffect), typeof(LowPassEffect)));
        Assert.True(Overtones() < 0.001f);
    }

    private float Overtones(params Type[] effects)
    {
        var source = Play(Recording.Tone(400, 0.5f));
        // A disabled effect must change nothing.
        source.GameObject.AddComponent<DistortionEffect>().Enabled = false;
        foreach (var effect in effects)
            if (source.GameObject.AddComponent(effect) is LowPassEffect muffle) muffle.cutoffFrequency = 450;
        _heard.Clear();
        _stage.Run(0.4f);
        source.Stop();
        _stage.Run(0.1f);
        return Recording.Strength(_heard.Left.AsSpan(0, 19200), 1200);
    }

    private static AudioSource Play(AudioClip clip)
    {
        var source = new GameObject().AddComponent<AudioSource>();
        source.Clip = clip;
        source.Play();
        return source;
    }
}

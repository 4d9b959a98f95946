/*
 * Plays generated tones through audio sources, and checks both what the sources report and what a
 * Recording hears. Sources are driven as a game would drive them, by setting properties between
 * frames, and the stage then runs for a set time. The expected values follow from the tone's
 * frequency, its strength of 0.5 and the time that has passed.
 */
namespace CornerOffice.Engine.Tests;

public sealed class AudioSourceTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly Recording _heard = new();

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void AClipPlaysOnceAtItsPitchAndReportsItsTime()
    {
        var source = Play(Recording.Tone(440, 0.5f), pitch: 1.5f);
        Assert.True(source.IsPlaying);

        _stage.Run(0.2f);
        // At a pitch of 1.5, 0.2 s of playing covers 0.3 s of the clip and turns 440 Hz into 660
        // Hz. The clip of 0.5 s is over after a third of a second, so the next run ends it and its
        // time returns to 0.
        Assert.Equal(0.3f, source.Time, 0.02f);
        Assert.Equal(0.5f, Recording.Strength(_heard.Left, 660), 0.01f);

        _stage.Run(0.2f);
        Assert.False(source.IsPlaying);
        Assert.Equal(0, source.Time);
    }

    [Fact]
    public void APausedSoundGoesOnWhereItWas()
    {
        var source = Play(Recording.Tone(100, 2));
        source.Time = 1;
        _stage.Run(0.25f);
        source.Pause();
        // The second pause must change nothing. If it resumed the sound, the time would go on
        // during the next half second.
        source.Pause();
        _stage.Run(0.5f);
        Assert.False(source.IsPlaying);
        Assert.Equal(1.25f, source.Time, 0.02f);

        source.Play();
        _stage.Run(0.25f);
        Assert.Equal(1.5f, source.Time, 0.03f);

        source.Stop();
        // A time set on a stopped source must be where Play starts, rather than the beginning.
        source.Time = 1.5f;
        source.Play();
        _stage.Run(0.25f);
        Assert.Equal(1.75f, source.Time, 0.02f);
    }

    [Fact]
    public void CuttingASoundDoesNotClick()
    {
        var calm = Play(Recording.Tone(100, 3));
        // The cuts run in the order written and build on each other: "start" needs the stopped
        // sound, and "resume" the paused one.
        var cuts = new Dictionary<string, Action>
        {
            ["stop"] = calm.Stop,
            ["start"] = calm.Play,
            ["jump"] = () => calm.Time = 1.0021f,
            ["volume"] = () => calm.Volume = 0.1f,
            ["pause"] = calm.Pause,
            ["resume"] = calm.Play,
            ["another clip"] = () => { calm.Clip = Recording.Tone(130, 3); calm.Play(); },
            ["switched off"] = () => calm.Enabled = false,
        };
        // The frame does not last for a whole number of waves. Otherwise, each cut could come when the wave is at zero, where nothing
        // clicks.
        foreach (var (name, cut) in cuts)
        {
            _stage.Frame(0.1027f);
            cut();
            _stage.Frame(0.05f);
            // A 100 Hz tone of this strength bends by less than 0.0001 from sample to sample,
            // while a hard cut near its peak would bend by almost 0.5.
            Assert.True(_heard.Click(0.05f) < 0.02f, $"{name}: {_heard.Click(0.05f)}");
        }
    }

    /// <summary>As when the sound device is lost and another one is opened: the sound has gone on unheard.</summary>
    [Fact]
    public void ASoundThatWasUnheardForAMomentDoesNotClick()
    {
        Play(Recording.Tone(100, 3));
        _stage.Frame(0.1027f);
        Engine.Audio.Heard = null;
        _stage.Frame(0.1027f);
        var heard = new Recording();
        _stage.Frame(0.05f);
        // Click also reads the sample before its range. The new recording holds just 0.05 s, so
        // measuring all of it would reach before its first sample.
        Assert.InRange(heard.Click(0.049f), 0, 0.001f);
    }

    /// <summary>
    /// Up to the smallest distance the sound keeps its full strength, and then falls in a straight
    /// line to zero at the largest. At 6, that is (10 - 6) / (10 - 2) = 0.5.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(2, 1)]
    [InlineData(6, 0.5f)]
    [InlineData(10, 0)]
    [InlineData(50, 0)]
    public void SoundsGetQuieterWithDistance(float distance, float strength)
    {
        var source = Play(Recording.Tone(440, 1));
        source.SpatialBlend = 1;
        (source.MinDistance, source.MaxDistance) = (2, 10);
        source.Transform.Position = new(0, 0, distance);
        _stage.Run(0.5f);
        Assert.Equal(0.5f * strength, Recording.Strength(_heard.Left, 440), 0.01f);
    }

    [Fact]
    public void TheListenerHearsLeftAndRight()
    {
        var ears = new GameObject();
        ears.AddComponent<AudioListener>().depth = 0;
        ears.Transform.Position = new(100, 0, -8);
        var source = Play(Recording.Tone(440, 1));
        source.SpatialBlend = 1;
        source.Transform.Position = new(105, 0, 0);
        _stage.Run(0.5f);
        // The source is 5 to the right and 8 ahead, so the left ear hears less, but not nothing.
        Assert.InRange(Recording.Peak(_heard.Left) / Recording.Peak(_heard.Right), 0.05f, 0.5f);
    }

    /// <summary>The source approaches at a tenth of the speed of sound, which raises the pitch by a tenth.</summary>
    [Fact]
    public void AnApproachingSoundHasAHigherPitch()
    {
        var source = Play(Recording.Tone(1000, 1));
        source.SpatialBlend = 1;
        for (var i = 0; i < 30; i++)
        {
            source.Transform.Position = new(0, 0, 30 - i * 34.3f / 60);
            _stage.Frame();
        }
        // Leaves out the first tenth of a second, in which the movement has only begun.
        Assert.True(Recording.Strength(_heard.Left.AsSpan(4800..), 1100) > 5 * Recording.Strength(_heard.Left.AsSpan(4800..), 1000));
    }

    [Fact]
    public void WithoutAFreeVoiceTheLeastImportantSoundStops()
    {
        var tone = Recording.Tone(100, 5, 0.001f);
        var vital = Play(tone);
        vital.Priority = 0;
        var sources = Enumerable.Range(0, 300).Select(_ => Play(tone)).ToArray();
        _stage.Frame();
        Assert.True(vital.IsPlaying);
        Assert.True(sources[^1].IsPlaying);
        // The vital sound takes one voice although it is the oldest. Among sounds of equal
        // priority, a new one must still get a voice, as the last source shows.
        Assert.Equal(Mix.VoiceCount - 1, sources.Count(source => source.IsPlaying));
    }

    private static AudioSource Play(AudioClip clip, float pitch = 1)
    {
        var source = new GameObject().AddComponent<AudioSource>();
        (source.Clip, source.Pitch) = (clip, pitch);
        source.Play();
        return source;
    }
}

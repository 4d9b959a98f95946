/*
 * Plays sounds from banks and checks both the state of their instances and the audio that comes
 * out. Bank gives a bank a single generated tone, the stage runs time forward, and _heard records
 * the output, whose last 4800 samples Heard measures at one frequency. A test must therefore run
 * for more than a tenth of a second after a change before it measures, or the old sound is still
 * in the window. The pool's instances are reused, so a reference held by a test may later stand
 * for another sound.
 */
namespace CornerOffice.Tests.Sound;

public sealed class SoundInstanceTests : IDisposable
{
    /// <summary>
    /// Tone has a fixed volume of 1, which makes the measured strengths predictable. The other two
    /// inherit that and add just the filter under test.
    /// </summary>
    private const string Banks = """
        EffectSoundBank:
          Tone: { volumeRange: [1, 1], rolloffDistance: [2, 10] }
          Muffled: { inherits: Tone, lowPassFilter: { isEnabled: true, cutoffFrequency: 200 } }
          Faded:
            inherits: Tone
            startFadeFilter: { isEnabled: true, duration: 1, delay: 0.5 }
            endFadeFilter: { isEnabled: true, duration: 1, endDelay: 0.5 }
        """;

    private readonly Stage _stage = new();
    private readonly Recording _heard = new();
    private readonly TestContent _content = new(("data/banks.yaml", Banks));

    public void Dispose()
    {
        _stage.End();
        _content.Dispose();
    }

    [Fact]
    public void ASoundIsHeardFromItsPlaceAndReturnsToThePool()
    {
        var everywhere = Bank("Tone").Play()!;
        _stage.Run(0.3f);
        Assert.Equal(0.5f, Heard(440), 0.01f);
        everywhere.StopAndDestroy();
        Assert.True(everywhere.IsPooled);

        var source = new GameObject();
        source.Transform.Position = new(0, 0, 6);
        var following = Bank("Tone").Play(source.Transform)!;
        _stage.Run(0.3f);
        // The source is halfway through the bank's rolloff distance.
        Assert.Equal(0.25f, Heard(440), 0.01f);

        // The clip lasts 5 s and isn't over yet, so the sound returns to the pool because the
        // object it follows is gone.
        EngineObject.Destroy(source);
        _stage.Run(0.1f);
        Assert.True(following.IsPooled);
    }

    [Fact]
    public void AFinishedSoundReportsItAndReturnsToThePool()
    {
        var finished = 0;
        var sound = Bank("Tone", 0.2f).Play()!;
        sound.OnFinish(() => finished++);
        // The delay of 0.2 s and the clip of 0.2 s end at 0.4 s: the sound still counts as playing
        // at 0.3 s and is back in the pool at 0.5 s.
        sound.SetDelay(0.2f);
        _stage.Run(0.3f);
        Assert.True(sound.IsPlaying);
        _stage.Run(0.2f);
        Assert.True(sound.IsPooled);
        Assert.Equal(1, finished);
    }

    [Fact]
    public void FadingContinuesDuringAPauseAndDoesNotClick()
    {
        var sound = Bank("Tone").Play()!;
        _stage.Run(0.2f);
        // Game time stands still from here on, so the fade of one second must count real time: it
        // is half done after 0.5 s and over after 1.1 s.
        Time.Scale = 0;
        sound.FadeOutAndDestroy(1);
        _stage.Run(0.5f);
        Assert.Equal(0.5f, sound.VolumeMultiplier, 0.03f);
        _stage.Run(0.6f);
        Assert.True(sound.IsPooled);
        Assert.True(_heard.Click(1) < 0.01f);

        var atOnce = Bank("Tone").Play()!;
        // A looping sound has no end of its own. No frame runs before the check, so a fade of 0
        // must stop it within the call.
        atOnce.SetLooping(true);
        atOnce.FadeOutAndDestroy(0);
        Assert.True(atOnce.IsPooled);
    }

    [Fact]
    public void VolumeIsLinearToTheEar()
    {
        // The expected strength is about 0.5 * 0.247 = 0.124, whereas a plain multiplication would
        // give 0.25.
        Bank("Tone").Play()!.SetVolumeMultiplier(0.5f);
        _stage.Run(0.3f);
        // The strength of a tone must fall faster than its loudness. The exponent is that of MathUtils.GetLogarithmicVolume.
        Assert.Equal(0.5f * MathF.Pow(0.5f, 2.0170333f), Heard(440), 0.005f);
    }

    [Theory]
    [InlineData(0.3f, 0)]
    [InlineData(1, 0.5f)]
    [InlineData(1.9f, 1)]
    [InlineData(3, 0.5f)]
    [InlineData(3.7f, 0)]
    public void ASoundFadesInAndOutAsItsBankSays(float time, float volume)
    {
        // In a clip of 4 s, the volume rises from 0.5 to 1.5 s. The end delay moves the end of the
        // fade-out to 3.5 s, so it falls from 2.5 s on and is at half by 3 s.
        var sound = Bank("Faded", 4).Play()!;
        _stage.Run(time);
        Assert.Equal(volume, sound.GetCurrentVolume(), 0.03f);
    }

    [Fact]
    public void AFilterIsHeardOnlyInTheSoundsOfItsBank()
    {
        var muffled = Bank("Muffled").Play()!;
        _stage.Run(0.3f);
        // The tone of 440 Hz lies above the cutoff of 200 Hz, so it is much weaker than the usual
        // 0.5 but not gone.
        Assert.InRange(Heard(440), 0.05f, 0.15f);
        muffled.StopAndDestroy();

        // Plays until the pool uses the same object again, which still has its low-pass effect.
        while (Bank("Tone").Play() is { } sound && sound != muffled) _stage.Frame();
        // Iterates over a copy, because stopping a sound takes it out of the active instances.
        foreach (var other in RuntimeSoundPool.Instance.ActiveInstances.ToArray())
            if (other != muffled) other.StopAndDestroy();
        _stage.Run(1);
        // The effect is still on the object and yet the tone has its full strength, so the pool
        // must have switched the effect off.
        Assert.NotNull(muffled.GetComponent<LowPassEffect>());
        Assert.Equal(0.5f, Heard(440), 0.01f);
    }

    [Fact]
    public void ThePoolGrowsAndStopsItsSoundsWhenTheSceneEnds()
    {
        var sounds = new List<EffectSoundInstance>();
        for (var i = 0; i < 16; i++)
        {
            sounds.Add(Bank("Tone").Play()!);
            // A bank plays only once per frame. Without this, the second Play would return null.
            _stage.Frame();
        }
        // A paused sound must end with the scene as well; only the persistent one may survive.
        sounds[0].Pause();
        sounds[1].SetPersistant(true);
        var objects = RuntimeSoundPool.Instance.Transform.Children.Count;
        Assert.Equal(16, objects);

        Scenes.Active = Scenes.CreateEmpty("Next");
        Assert.Equal([sounds[1]], RuntimeSoundPool.Instance.ActiveInstances);
        Bank("Tone").Play();
        // The child count is unchanged, so the new sound took a freed object instead of adding a
        // seventeenth.
        Assert.Equal(objects, RuntimeSoundPool.Instance.Transform.Children.Count);
    }

    /// <summary>
    /// Find returns the bank under test and SetClips replaces its clips, so the next sound is
    /// certain to be this tone. The default of 5 s outlasts most of the tests.
    /// </summary>
    private static EffectSoundBank Bank(string name, float seconds = 5)
    {
        var bank = Assets.Find<EffectSoundBank>(name)!;
        bank.SetClips([Recording.Tone(440, seconds)]);
        return bank;
    }

    /// <summary>
    /// Returns how strong a tone was in the last tenth of a second. At full volume, the clips of these tests have a strength of 0.5.
    /// </summary>
    private float Heard(float hertz) => Recording.Strength(_heard.Left.AsSpan(^4800..), hertz);
}

/*
 * Plays looping tones through a music group inside a parent group, and measures how strongly a
 * frequency is heard. Each expected strength is the tone's 0.5, halved by the parent, and then
 * changed by the parameter or snapshot under test.
 */
namespace CornerOffice.Engine.Tests;

public sealed class AudioMixerTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly Recording _heard = new();
    private readonly MixerGroup _all = DataAsset.Create<MixerGroup>("All");
    private readonly MixerGroup _music = DataAsset.Create<MixerGroup>("Music");

    public AudioMixerTests()
    {
        (_music.parent, _music.volumeParameter, _music.pitchParameter) = (_all, "MusicVolume", "MusicPitch");

        // At -6 decibels, all sounds have half their strength, so a test tone of 0.5 is heard at 0.25.
        _all.volume = -6.0206f;
    }

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void MixerValuesSetInCodeReplaceTheAuthoredOnes()
    {
        Play(3000);
        Assert.Equal(0.25f, Strength(3000), 0.005f);

        // At -80 dB, a ten-thousandth of the 0.25 is left, which is within the tolerance around
        // zero.
        AudioMixer.Set("MusicVolume", -80);
        Assert.Equal(0, Strength(3000), 0.0001f);

        AudioMixer.Set("MusicVolume", 3);
        AudioMixer.Set("MusicPitch", 0.5f);
        // 3 dB is a factor of about 1.41, which makes 0.353 of 0.25. Half the pitch moves the tone
        // from 3000 to 1500 Hz.
        Assert.Equal(0.353f, Strength(1500), 0.005f);
    }

    [Fact]
    public void TheFirstSoundOfAGroupStartsAtFullVolume()
    {
        _stage.Run(0.1f);
        Play(3000);
        _heard.Clear();
        _stage.Run(0.1f);
        // The 300 samples last about 6 ms. A group that faded in from silence would be too quiet
        // here, and one that started without its parent's volume too loud.
        Assert.Equal(0.25f, Recording.Peak(_heard.Left.AsSpan(0, 300)), 0.01f);
    }

    [Fact]
    public void SnapshotsFadeInAndOutInRealTime()
    {
        var (calm, muffled) = (DataAsset.Create<MixerSnapshot>(), DataAsset.Create<MixerSnapshot>());
        muffled.changes = [new() { group = _music, lowPass = 500 }];
        Play(3000);
        Time.Scale = 0;
        muffled.TransitionTo(1);
        // Strength itself runs the stage for 0.2 s, so with the 0.8 s below, the fade of one
        // second is over.
        Assert.InRange(Strength(3000), 0.2f, 0.25f);
        _stage.Run(0.8f);
        Assert.InRange(Strength(3000), 0, 0.01f);
        calm.TransitionTo(0);
        Assert.Equal(0.25f, Strength(3000), 0.005f);
    }

    private void Play(float hertz)
    {
        var source = new GameObject().AddComponent<AudioSource>();
        (source.Clip, source.Output, source.Loop) = (Recording.Tone(hertz, 1), _music, true);
        source.Play();
    }

    /// <summary>Returns the strength of a tone, measured after the mixer's values have settled.</summary>
    private float Strength(float hertz)
    {
        _stage.Run(0.1f);
        _heard.Clear();
        _stage.Run(0.1f);
        return Recording.Strength(_heard.Left, hertz);
    }
}

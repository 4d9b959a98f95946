/*
 * Runs the components that make or change sounds in a small scene and checks their effect. A test
 * builds its objects in code or from a template in a TestContent, lets the stage run for some
 * time, and then reads the pool's active instances, an audio source, a bank's last playing time or
 * the mixer. Place builds the colliders, and Sounding turns the active instances into clip names
 * that can be compared with the names of banks.
 */
namespace CornerOffice.Tests.Sound;

public sealed class SoundBehaviourTests : IDisposable
{
    private readonly Stage _stage = new();

    public void Dispose() => _stage.End();

    [Fact]
    public void APropIsHeardWhenItFallsButNotWhileTheLevelSettles()
    {
        // The box is 1 high and its centre lies at -0.5, so its top is at y 0.
        Place<BoxCollider>("Ground", Vector3.Down * 0.5f).Size = new(20, 1, 20);
        // The prop starts a little above the ground, so that it settles during the first half
        // second, which must stay silent.
        var prop = Place<SphereCollider>("Default", new(0, 0.8f, 0)).GameObject;
        prop.AddComponent<Rigidbody>();
        prop.AddComponent<ImpactSounds>().impactSounds = Assets.Find<ImpactSoundBank>("Wood Knock");
        _stage.Run(0.5f);
        Assert.Empty(Sounding());

        // The second fall comes after the silent start, so the same contact with the ground must
        // now be heard.
        prop.Transform.Position = new(0, 3, 0);
        _stage.WaitFor(() => Sounding().Any(), 1);
        Assert.Equal(["Wood Knock"], Sounding());
    }

    [Theory]
    [InlineData("Ground", "Untagged", "Footstep")]
    [InlineData("Ground", "Dirt", "Footstep Dirt")]
    [InlineData("Enemy", "Untagged", "Footstep Body")]
    [InlineData("Door", "Untagged", null)]
    public void AStepSoundsLikeWhatItLandsOn(string layer, string tag, string? expected)
    {
        var ground = Place<BoxCollider>(layer, Vector3.Down * 0.5f);
        (ground.Size, ground.Tag) = (new(20, 1, 20), tag);
        var foot = Place<SphereCollider>("Player", new(0, 1.5f, 0)).GameObject;
        foot.Transform.SetParent(new GameObject("Body").Transform);
        // The up axis of a leg points to its foot.
        foot.Transform.Rotation = Quaternion.Euler(180, 0, 0);
        foot.AddComponent<Rigidbody>();
        var steps = foot.AddComponent<FootstepSounds>();
        steps.impactSounds = Assets.Find<ImpactSoundBank>("Footstep");
        steps.dirtImpactSounds = Assets.Find<ImpactSoundBank>("Footstep Dirt");
        steps.bodyImpactSounds = Assets.Find<ImpactSoundBank>("Footstep Body");
        // RunUntil reports a timeout by its result, which is ignored here because the Door case
        // expects silence for the whole second.
        _stage.RunUntil(() => Sounding().Any(), 1);
        // SingleOrDefault gives null for silence and throws if two sounds play at once, so a step
        // may not set off more than one bank.
        Assert.Equal(expected, Sounding().SingleOrDefault());
    }

    /// <summary>By default, 1.7 to 2.3 seconds pass between two sounds.</summary>
    [Fact]
    public void SoundsAtIntervalsKeepWithinTheirVariance()
    {
        using var content = new TestContent(
            ("data/bank.yaml", "EffectSoundBank: { Beep: { } }"),
            ("templates/beeper.yaml", "PlaySoundAtIntervals: { soundBank: Beep }"));
        EngineObject.Instantiate(Assets.Find<GameObject>("beeper")!);
        var bank = Assets.Find<EffectSoundBank>("Beep")!;
        // The same playing time is read in many frames. The set keeps it once, and its order lets
        // neighbours be subtracted below.
        var times = new SortedSet<float>();
        for (var i = 0; i < 60 * 30; i++)
        {
            _stage.Frame();
            if (bank.LastPlayedTime > 0) times.Add(bank.LastPlayedTime);
        }
        // Pairs each time with the next one: 2, 4.1, 5.9 gives the pauses 2.1 and 1.8.
        var pauses = times.Zip(times.Skip(1), (a, b) => b - a).ToArray();
        // The inner bounds matter too: a constant pause of 2 s would stay within the variance but
        // fail here.
        Assert.InRange(pauses.Min(), 1.69f, 1.9f);
        Assert.InRange(pauses.Max(), 2.1f, 2.32f);
    }

    /// <summary>The expected values are those after one second. At a higher pitch, more of the clip has been played by then.</summary>
    [Theory]
    [InlineData("IncreasePitchOverTime: { targetPitch: 1.5 }", 1, 1.5f, 1.38f)]
    [InlineData("PlayFromSeconds: { seconds: 5 }", 1, 1, 6)]
    [InlineData("SoundToCurve: { volumeCurve: { 0: 1, 1: 0 }, time: 2 }", 0.5f, 1, 1)]
    public void ComponentsChangeTheirAudioSourcesVolumePitchAndTime(string shaper, float volume, float pitch, float time)
    {
        using var content = new TestContent(("templates/shaped.yaml", $"AudioSource:\n{shaper}"));
        var voice = EngineObject.Instantiate(Assets.Find<GameObject>("shaped")!).RequireComponent<AudioSource>();
        // The clip lasts 9 s, so that even a start at 5 s is far from its end after one second.
        voice.Clip = Recording.Tone(200, 9);
        voice.Play();
        _stage.Run(1);
        // The pitch reaches 1.5 within the second but climbs on the way, so the position of 1.38
        // lies between 1 and 1.5. The volume curve falls from 1 to 0 in 2 s and is at 0.5 halfway.
        Assert.Equal([volume, pitch, time], [voice.Volume, voice.Pitch, voice.Time], (a, b) => MathF.Abs(a - b) < 0.06f);
    }

    [Fact]
    public void AnObjectsOwnMusicKeepsItsPlaceThroughAPause()
    {
        var (regular, quiet) = (Recording.Tone(200, 9), Recording.Tone(100, 9));
        var radio = new GameObject("Radio");
        // The object stays inactive until both clips are set, so that ExtraMusic doesn't start
        // without them.
        radio.SetActive(false);
        var voice = radio.AddComponent<AudioSource>();
        var music = radio.AddComponent<ExtraMusic>();
        music.Author("_musicClip", regular);
        music.Author("_musicMenuClip", quiet);
        radio.SetActive(true);

        // Each step runs for one real second, and the position goes on from 1 to 2 to 3. Neither
        // the time scale nor the change of clip may slow it down or set it back.
        foreach (var (scale, clip, time) in new[] { (0.3f, regular, 1f), (0f, quiet, 2f), (1f, regular, 3f) })
        {
            Time.Scale = scale;
            _stage.Run(1);
            Assert.Equal(clip, voice.Clip);
            Assert.Equal(time, voice.Time, 0.06f);
        }
    }

    /// <summary>The volume is -80 dB while the music is off, and 3 dB once it is switched on again.</summary>
    [Fact]
    public void TheMusicSwitchIsRemembered()
    {
        var first = new GameObject().AddComponent<DisableSound>();
        _stage.Frame();
        // Null means that nobody has set the mixer's value yet: the component leaves it alone
        // until the switch is used.
        Assert.Equal((null, false), (AudioMixer.Get("MusicVolume"), first.IsSoundOff));
        first.ToggleSound(true);
        EngineObject.DestroyImmediate(first.GameObject);
        // Overwrites what the first component set, so that the -80 below can come only from the
        // second one restoring the remembered choice.
        AudioMixer.Set("MusicVolume", 0);

        var second = new GameObject().AddComponent<DisableSound>();
        _stage.Frame();
        Assert.Equal((-80, true), (AudioMixer.Get("MusicVolume"), second.IsSoundOff));
        second.ToggleSound(false);
        Assert.Equal(3, AudioMixer.Get("MusicVolume"));
    }

    /// <summary>
    /// The layer also serves as the object's name. The collider is returned so that the caller can
    /// set its size and tag or reach its object.
    /// </summary>
    private static T Place<T>(string layer, Vector3 position) where T : Collider, new()
    {
        var collider = new GameObject(layer) { Layer = Layers.Find(layer) }.AddComponent<T>();
        collider.Transform.Position = position;
        return collider;
    }

    /// <summary>Returns the names of the clips that are playing, without their numbers.</summary>
    private static IEnumerable<string> Sounding() =>
        RuntimeSoundPool.Instance.ActiveInstances.OfType<EffectSoundInstance>()
            .Select(sound => sound.Clip!.Name.TrimEnd("0123456789 ".ToCharArray()));
}

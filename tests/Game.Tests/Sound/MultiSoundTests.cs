/*
 * Tests the banks that combine other banks: blends, sequences and ambiences. Low and High are
 * given tones of 400 and 900 hertz, so the recording can tell which of them is heard, how strongly
 * and at which pitch. Sounding advances the stage and names the tones at that moment, so a list of
 * durations passed to it reads as a timeline, each step starting where the last one ended. Tests
 * also look at the RuntimeSoundPool, which must have no active instances once a sound is over.
 */
namespace CornerOffice.Tests.Sound;

public sealed class MultiSoundTests : IDisposable
{
    /// <summary>
    /// The middle layer of Blend has no bank on purpose: it must neither break the blend nor appear
    /// in its status. A negative Delay makes a section start before the previous one ends.
    /// </summary>
    private const string Banks = """
        EffectSoundBank:
          Low: { volumeRange: [1, 1] }
          High: { volumeRange: [1, 1] }
        BlendSoundBank:
          Blend:
            layers:
              - { Sound: { bank: Low }, BlendCurve: { 0: 0, 1: 1 } }
              - { Sound: { } }
              - { Sound: { bank: High }, BlendCurve: { 0: 1, 1: 0 } }
        SequenceSoundBank:
          Sequence: { sections: [{ Sound: { bank: Low }, Repititions: 2 }, { Sound: { bank: High }, Delay: 0.2 }] }
          Overlap: { sections: [{ Sound: { bank: Low } }, { Sound: { bank: High }, Delay: -0.1 }] }
          Pair: { sections: [{ Sound: { bank: Low } }, { Sound: { bank: High } }] }
          Two Pairs: { sections: [{ Sound: { bank: Pair }, Repititions: 2 }] }
        AmbienceSoundBank:
          Ambience:
            loops: [{ Sound: { bank: Low } }]
            effects: [{ Sound: { bank: High }, Cooldown: [0.5, 0.5], SpawnDistance: [5, 5] }]
        """;

    private readonly Stage _stage = new();
    private readonly Recording _heard = new();
    private readonly TestContent _content = new(("data/banks.yaml", Banks));

    public MultiSoundTests()
    {
        // Both tones last 0.5 s, and the timelines in the tests are worked out from that length.
        Assets.Find<EffectSoundBank>("Low")!.SetClips([Recording.Tone(400, 0.5f, 0.25f)]);
        Assets.Find<EffectSoundBank>("High")!.SetClips([Recording.Tone(900, 0.5f, 0.25f)]);
    }

    public void Dispose()
    {
        _stage.End();
        _content.Dispose();
    }

    [Fact]
    public void LayersFollowTheBlendAndShareOnePitch()
    {
        var blend = Assets.Find<BlendSoundBank>("Blend").Play()!;
        // Values outside 0 to 1 are clamped, so 1.7 becomes 1.
        blend.BlendParameter = 1.7f;
        Assert.Equal(1, blend.BlendParameter);
        blend.BlendParameter = 0.25f;
        blend.PitchMultiplier = 2;
        _stage.Run(0.8f);
        // At 0.25 the curves give Low 0.25 and High 0.75. Pitch 2 doubles both frequencies, so the
        // tones are looked for at 800 and 1800 hertz.
        Assert.Equal([ToneStrength(0.25f), ToneStrength(0.75f)], [Heard(800), Heard(1800)], (a, b) => MathF.Abs(a - b) < 0.005f);

        blend.StopAndDestroy();
        Assert.Empty(RuntimeSoundPool.Instance.ActiveInstances);
    }

    [Fact]
    public void ASequencePlaysItsSectionsAndReturnsToThePool()
    {
        var sequence = Assets.Find<SequenceSoundBank>("Sequence").Play()!;
        // Repetitions count as sections: Low twice and High once make three.
        Assert.Equal(3, sequence.GetEffectiveSectionCount());
        // Low plays from 0 to 0.5 s and again to 1.0 s, then High from 1.2 to 1.7 s after its
        // delay. The samples are taken at 0.4, 0.8, 1.15 and 1.55 s, so the third falls into the
        // gap.
        Assert.Equal(["Low", "Low", "-", "High"], new[] { 0.4f, 0.4f, 0.35f, 0.4f }.Select(Sounding));
        _stage.Run(0.5f);
        Assert.True(sequence.IsPooled);
        Assert.Empty(RuntimeSoundPool.Instance.ActiveInstances);

        Assets.Find<SequenceSoundBank>("Overlap").Play();
        // High starts at 0.4 s, 0.1 s before Low ends. At 0.3 s only Low is heard, at 0.49 s both,
        // and at 0.64 s only High.
        Assert.Equal(["Low", "Low High", "High"], new[] { 0.3f, 0.19f, 0.15f }.Select(Sounding));
    }

    [Fact]
    public void ASequenceThatIsRepeatedOrRewoundBeginsWithItsFirstSection()
    {
        Assets.Find<SequenceSoundBank>("Two Pairs").Play();
        // The inner pair lasts 1 s and is played twice. The samples at 0.3, 0.8, 1.3 and 1.8 s hit
        // the middle of each tone, and the one at 2.3 s comes after the end.
        Assert.Equal(["Low", "High", "Low", "High", "-"], new[] { 0.3f, 0.5f, 0.5f, 0.5f, 0.5f }.Select(Sounding));

        var pair = Assets.Find<SequenceSoundBank>("Pair").Play()!;
        Assert.Equal("High", Sounding(0.7f));
        // Rewinds in the middle of High, so the timeline below counts from zero again.
        pair.Rewind();
        Assert.Equal(["Low", "High"], new[] { 0.3f, 0.5f }.Select(Sounding));
    }

    [Fact]
    public void ASequenceFadesWithoutChangingItsPitch()
    {
        var sequence = Assets.Find<SequenceSoundBank>("Sequence").Play()!;
        sequence.SetVolumeMultiplier(0.5f);
        _stage.Run(0.3f);
        // Listening at exactly 400 hertz checks the pitch as well: a shifted tone would be missing
        // here.
        Assert.Equal(ToneStrength(0.5f), Heard(400), 0.005f);
    }

    [Fact]
    public void AnAmbienceLoopsAndScattersSoundsThatNeverComeFromBelow()
    {
        var ambience = Assets.Find<AmbienceSoundBank>("Ambience").Play(new Vector3(0, 10, 0))!;
        var places = new HashSet<Vector3>();
        // Runs for 120 * 0.05 = 6 s. With a cooldown of 0.5 s that gives about 12 effects, and the
        // range below leaves room for the start and for frame timing.
        for (var i = 0; i < 120; i++)
        {
            _stage.Run(0.05f);
            foreach (var sound in RuntimeSoundPool.Instance.ActiveInstances)
                if (sound is EffectSoundInstance { IsLooping: false }) places.Add(sound.Transform.Position);
        }
        Assert.InRange(places.Count, 9, 13);
        // The ambience is at height 10, so an effect below that would come from under it.
        Assert.All(places, place => Assert.True(place.Y >= 10));
        Assert.True(ambience.IsPlaying);
        ambience.StopAndDestroy();
        Assert.Empty(RuntimeSoundPool.Instance.ActiveInstances);
    }

    [Fact]
    public void EverySoundDescribesItself()
    {
        _stage.Frame();
        var low = Assets.Find<EffectSoundBank>("Low")!.Play(Vector3.Zero)!;
        Assert.Equal("Tone (Volume: 1.00, Pitch: 1.00)", low.GetStatusString());
        Assert.Equal("Low (25%)\nHigh (75%)", Assets.Find<BlendSoundBank>("Blend").Play()!.SetBlendParameter(0.25f).GetStatusString());
        Assert.Equal("Low (1/3)", Assets.Find<SequenceSoundBank>("Sequence").Play()!.GetStatusString());
        var ambience = Assets.Find<AmbienceSoundBank>("Ambience").Play()!;
        // Longer than the cooldown of 0.5 s, so that an effect has been started and appears in the
        // status.
        _stage.Run(0.7f);
        Assert.Matches(@"^Loop: Low \(\d\.\d\d%\)\nEffect: Tone .*\(Distance: 0\.00\)$", ambience.GetStatusString());
    }

    /// <summary>Returns the strength of a test tone that is played at this volume.</summary>
    private static float ToneStrength(float volume) => 0.25f * MathUtils.GetLogarithmicVolume(volume);

    /// <summary>
    /// Plays for some seconds, and returns the names of the tones that are heard at the end. If there are none, returns a hyphen.
    /// </summary>
    private string Sounding(float seconds)
    {
        _stage.Run(seconds);
        // The limit of 0.05 is a fifth of the strength 0.25 with which the tones are made, so
        // faint remains of a tone do not count.
        var names = new[] { (400, "Low"), (900, "High") }.Where(tone => Heard(tone.Item1) > 0.05f).Select(tone => tone.Item2).ToArray();
        return names.Length == 0 ? "-" : string.Join(' ', names);
    }

    /// <summary>Returns how strong a tone was in the last twentieth of a second.</summary>
    private float Heard(float hertz) => Recording.Strength(_heard.Left.AsSpan(^2400..), hertz);
}

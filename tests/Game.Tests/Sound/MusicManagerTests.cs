namespace CornerOffice.Tests.Sound;

public sealed class MusicManagerTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly Recording _heard = new();
    private readonly GameObject _hero;
    private readonly MusicManager _music;

    public MusicManagerTests()
    {
        new GameObject("Units").AddComponent<UnitManager>();
        Figures.LayFloor();
        _hero = Figures.Spawn(0);
        _music = EngineObject.Instantiate(Assets.Find<MusicManager>("music")!);
    }

    public void Dispose() => _stage.End();

    /// <summary>
    /// The old track (9 s long) is at 7 s when the new one (6 s long) starts, so the new one starts at 7 - 6 = 1 s. Halfway through the
    /// fade, each plays at a quarter of the volume.
    /// </summary>
    [Fact]
    public void ANewTrackStartsAtTheSamePointOfTheBar()
    {
        _music.PerformMusicTransition(Recording.Tone(200, 9), null, null, 0);
        _stage.Run(7);
        _music.PerformMusicTransition(Recording.Tone(330, 6), null, null, 2);
        Assert.Equal(1, Playing(6).Time, 0.02f);

        var volume = Playing(9).Volume;
        _stage.Run(1);
        Assert.Equal([volume / 4, volume / 4], [Playing(9).Volume, Playing(6).Volume], (a, b) => MathF.Abs(a - b) < 0.005f);
        Assert.Equal(Heard(200), Heard(330), 0.01f);

        _stage.Run(1.1f);
        Assert.False(_music.Transitioning);
        Assert.Equal(0, Heard(200), 0.001f);
        Assert.Equal(0.5f * volume * MathF.Pow(10, Assets.Find<MixerGroup>("Music")!.volume / 20), Heard(330), 0.005f);
        Assert.True(_heard.Click(3) < 0.01f);
    }

    [Fact]
    public void APauseBringsTheQuietVariantWithoutLosingTheBeat()
    {
        var (regular, quiet) = (Recording.Tone(200, 9), Recording.Tone(100, 9));
        _music.PerformMusicTransition(regular, quiet, null, 0);
        _stage.Run(2);
        Time.Scale = 0;
        _stage.Run(1);
        Assert.Equal(3, Playing(quiet).Time, 0.05f);
        Time.Scale = 1;
        _stage.Run(1);
        Assert.Equal(4, Playing(regular).Time, 0.05f);
        Assert.True(_heard.Click(3.5f) < 0.01f);

        // The slow motion of a roll does not affect the music.
        Time.Scale = 0.66f;
        _stage.Run(1);
        Assert.Equal(5, Playing(regular).Time, 0.05f);

        // A track without a quiet variant continues during a pause.
        _music.PerformMusicTransition(regular, null, null, 0);
        Time.Scale = 0;
        _stage.Run(0.5f);
        Assert.True(Playing(regular).IsPlaying);
        Assert.Empty(_stage.Errors);
    }

    /// <summary>
    /// The tune continues at the next point that is in step with the quiet variant, no matter how often the quiet variant was repeated
    /// during the pause.
    /// </summary>
    [Theory]
    [InlineData(1, 8)]
    [InlineData(4, 8)]
    [InlineData(11.5f, 9.5f)]
    public void AfterAPauseTheTuneContinuesNearWhereItStopped(float pause, float goesOnAt)
    {
        var (regular, quiet) = (Recording.Tone(200, 12), Recording.Tone(100, 3));
        _music.PerformMusicTransition(regular, quiet, null, 0);
        _stage.Run(7);
        Time.Scale = 0;
        _stage.Run(pause);
        Assert.Equal((7 + pause) % 3, Playing(quiet).Time, 0.05f);
        Time.Scale = 1;
        _stage.Frame();
        Assert.Equal(goesOnAt, Playing(regular).Time, 0.1f);
    }

    [Fact]
    public void MusicAlsoFadesOutWithoutAHero()
    {
        EngineObject.DestroyImmediate(_hero);
        _music.FadeOut();
        _stage.Run(1);
        Assert.Empty(Sounding());
    }

    [Fact]
    public void AfterAFadeOutTheVictoryMusicPlaysOnce()
    {
        _music.PerformMusicTransition(Recording.Tone(200, 9), Recording.Tone(100, 9), null, 0);
        _music.FadeOut();
        _stage.Run(1);
        Assert.Empty(Sounding());

        // The level ends in slow motion. That must not bring back the quiet variant of a track that has faded out.
        Time.Scale = 0.5f;
        _music.FadeInVictory(Recording.Tone(300, 3), null);
        _stage.Run(2.5f);
        Assert.InRange(Heard(300), 0.05f, 0.5f);
        Assert.Equal(0, Heard(100), 0.001f);
        _stage.Run(1);
        Assert.Empty(Sounding());
    }

    private AudioSource[] Voices => _music.GetComponents<AudioSource>();
    private AudioSource Playing(AudioClip clip) => Assert.Single(Voices, voice => voice.Clip == clip);
    private AudioSource Playing(float length) => Assert.Single(Voices, voice => voice.IsPlaying && voice.Clip!.Length == length);

    private IEnumerable<string> Sounding() =>
        Voices.Where(voice => voice.IsPlaying && voice.Volume > 0 && !voice.Clip!.Name.EndsWith("Sting")).Select(voice => voice.Clip!.Name);

    /// <summary>Returns how strong a tone was in the last tenth of a second.</summary>
    private float Heard(float hertz) => Recording.Strength(_heard.Left.AsSpan(^4800..), hertz);
}

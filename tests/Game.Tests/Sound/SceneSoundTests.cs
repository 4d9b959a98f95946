/*
 * Loads real scenes together with the persistent one, and checks what their music and footsteps
 * do. Enter loads a scene directly for tests that need it running, while the test of scene starts
 * goes through the SceneController, because there the change of scene is what matters.
 */
namespace CornerOffice.Tests.Sound;

/// <summary>The music and the steps in different scenes.</summary>
public sealed class SceneSoundTests : IDisposable
{
    private readonly Stage _stage = new();

    public void Dispose() => _stage.End();

    [Theory]
    [InlineData("town", true)]
    [InlineData("gym", true)]
    [InlineData("builder", false)]
    public void FrozenTimeMufflesTheMusicExceptInTheLevelBuilder(string scene, bool isMuffled)
    {
        Enter(scene);
        var heard = new Recording();
        var music = Assert.Single(MusicManager.Instance.GetComponents<AudioSource>(), voice => voice.IsPlaying);
        // A high tone replaces the scene's track, because a low-pass filter weakens high
        // frequencies most. It has no menu variant, so frozen time cannot swap it for another
        // clip.
        MusicManager.Instance.PerformMusicTransition(Recording.Tone(4000, 9), menuMusicClip: null, stingClip: null, transitionDuration: 0);
        TimeManager.Instance.FreezeTime(MusicManager.Instance);
        _stage.Run(1.5f);
        // Compares the last 4800 samples with the volume of the voice: below a tenth of it, the
        // tone counts as muffled.
        Assert.Equal(isMuffled, Recording.Strength(heard.Left.AsSpan(^4800..), 4000) < 0.1f * music.Volume);
    }

    [Theory]
    [InlineData("title")]
    [InlineData("lab")]
    [InlineData("takeover")]
    [InlineData("facility")]
    [InlineData(TowerRun.SceneName)]
    public void OnlyOnePieceOfMusicPlaysWhenASceneStarts(string scene)
    {
        Scenes.Load("persistent");
        _stage.Run(0.5f);
        SceneController.LoadScene(scene);
        var heard = new HashSet<string>();
        // Collects names over all 200 frames, so a track that plays only briefly before another
        // replaces it is caught too.
        for (var frame = 0; frame < 200; frame++)
        {
            _stage.Frame();
            // Frames before the new scene is active are skipped, as the music of the previous
            // scene may still play in them.
            if (Scenes.Active.Name != scene || !MusicManager.HasInstance) continue;
            var voices = MusicManager.Instance.GetComponents<AudioSource>().Where(static voice => voice is { IsPlaying: true, Loop: true });
            heard.UnionWith(voices.Select(static voice => voice.Clip!.Name));
        }
        Assert.Single(heard);
    }

    [Fact]
    public void StepsInTheYardSoundLikeDirt()
    {
        Enter("yard");
        // Holds the direction for as long as the wait below may last, so the hero keeps walking
        // until a step is heard.
        PlayerManager.Main!.Input.ForcePlayerInputXZDirection(Vector3.Right, time: 2);
        var dirt = Assets.Find<ImpactSoundBank>("Footstep Dirt")!;
        _stage.WaitFor(() => dirt.LastPlayedTime > 0, 2);
    }

    private void Enter(string scene)
    {
        Scenes.Load(scene);
        // Added second, so that it joins the scene instead of replacing it.
        Scenes.Load("persistent", additive: true);
        _stage.Run(0.5f);
    }
}

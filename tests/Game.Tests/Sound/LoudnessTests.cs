/*
 * Measures loudness by running the stage and taking the loudest moment that the Recording heard.
 * Listen is the common step: it lets earlier sound pass, clears the recording, starts something
 * and runs on. Tests compare two such measurements as a ratio, mostly in decibels, so they depend
 * on the balance between sounds and not on absolute levels.
 */
namespace CornerOffice.Tests.Sound;

/// <summary>Tests that compare the loudness of sounds and music, measured at the output of the mixer.</summary>
public sealed class LoudnessTests : TowerTest
{
    private readonly Recording _heard = new();

    [Theory]
    [InlineData("Line", 3, 12)]
    [InlineData("Boss Wind Up", 3, 12)]
    [InlineData("Gunshot", 6, 15)]
    [InlineData("Explosion", 6, 18)]
    [InlineData("Confirm", 0, 9)]
    [InlineData("Elevator Bell", 0, 9)]
    [InlineData("Ready", -3, 9)]
    public void ASoundIsHeardThroughTheMusicWithoutDrowningIt(string bank, float minDecibels, float maxDecibels)
    {
        var music = Listen(3, () => StartMusic("Hot Desk"));
        // The music is switched off for the second measurement, which would otherwise contain
        // both.
        MusicManager.Instance.GameObject.SetActive(false);
        var sound = Listen(1, () => Play(bank, Vector3.Forward * 5));
        Assert.InRange(Recording.Decibels(sound / music), minDecibels, maxDecibels);
    }

    [Theory]
    [InlineData("Force Swell")]
    [InlineData("Whirl")]
    public void ALoopThatIsPlayedOnceFadesOutAtItsEnd(string bank)
    {
        var length = 0f;
        // The length of the clip is only known once the bank has played, so the action hands it
        // out through the captured variable.
        var loudest = Listen(0.5f, () => length = Play(bank, Vector3.Forward * 5).Length);
        // The clip starts 0.5 s before this line. After length - 0.7 s more, and the 0.1 s that
        // Listen runs before it clears, the last measurement covers the time from 0.1 s before the
        // end of the clip to 0.1 s after it.
        Stage.Run(length - 0.7f);
        // Without this, a bank that is silent throughout could not be told from one that fades
        // badly.
        Assert.True(loudest > 0.01f);
        Assert.True(Listen(0.2f) < loudest / 5);
    }

    [Fact]
    public void ABlowIsAsLoudFromAboveAsFromTheSide()
    {
        var (fromTheSide, fromAbove) = (HearBlow("camera-rig"), HearBlow("top-down-rig"));
        Assert.InRange(Recording.Decibels(fromAbove / fromTheSide), -2, 2);
    }

    [Fact]
    public void MusicWithoutAQuietVariantIsQuieterInMenusToo()
    {
        var time = new GameObject("Time").AddComponent<TimeManager>();
        var inPlay = Listen(2, () => StartMusic(Recording.Tone(200, 9)));
        time.FreezeTime(time);
        // Gives the music time to settle at its menu volume before it is measured.
        Stage.Run(1.2f);
        Assert.InRange(Recording.Decibels(Listen(1) / inPlay), -6, -2);
    }

    [Fact]
    public void MusicThatIsSwitchedOffAndOnIsAsLoudAsBefore()
    {
        var before = Listen(0.5f, () => StartMusic(Recording.Tone(200, 9)));
        // If the music were silent from the start, the comparisons below would prove nothing about
        // the switch.
        Assert.True(before > 0.01f);
        DisableSound.SetAndStore(soundOff: true);
        Assert.Equal(0, Listen(0.5f), 0.0001f);
        DisableSound.SetAndStore(soundOff: false);
        Assert.Equal(before, Listen(0.5f), 0.001f);
    }

    [Fact]
    public void EachStepOfAPromotionMakesASound()
    {
        Begin();
        var door = Scenes.FindFirst<PromotionDoor>()!;
        Assert.NotEmpty(BanksStartedBy(door.OpenDoor));
        Assert.NotEmpty(BanksStartedBy(() => Promotions.Open(1)));
        // Lets the opened promotion screen run for a moment before its current selection is
        // clicked.
        Stage.Run(0.6f);
        Assert.NotEmpty(BanksStartedBy(() => Main.UIController.ClickAt(Main.UIController.CurrentSelection!)));
    }

    private static EffectSoundBank[] BanksStartedBy(Action act)
    {
        // Compares the play times before and after the action. No frame runs in between, so only
        // banks that the action itself starts are returned.
        var before = Assets.All<EffectSoundBank>().ToDictionary(bank => bank, bank => bank.LastPlayedTime);
        act();
        return [.. before.Keys.Where(bank => bank.LastPlayedTime != before[bank])];
    }

    private static void StartMusic(string name) => StartMusic(Assets.Find<AudioClip>(name)!);

    private static void StartMusic(AudioClip clip)
    {
        clip.PrepareNow();
        EngineObject.Instantiate(Assets.Find<MusicManager>("music")!).PerformMusicTransition(clip, null, null, transitionDuration: 0);
    }

    private static AudioClip Play(string bank, Vector3 place)
    {
        var clip = Assets.Find<EffectSoundBank>(bank).Play(place)!.Clip!;
        // Prepares the clip at once, so that its samples and length are ready when the measurement
        // begins.
        clip.PrepareNow();
        return clip;
    }

    /// <summary>
    /// Returns how loud a blow at the hero's position is for the listener of a camera rig. A tone takes the place of the blow's sound.
    /// </summary>
    private float HearBlow(string rig)
    {
        var camera = EngineObject.Instantiate(Assets.Find<GameObject>(rig)!);
        var loudness = Listen(0.5f, () =>
            Assets.Find<EffectSoundBank>("Hit Soft").Play(Vector3.Up)!.SetClip(Recording.Tone(400, 0.3f)).SetBaseVolume(1));
        // The rig goes at once, so that its listener is gone when the next rig is measured.
        EngineObject.DestroyImmediate(camera);
        return loudness;
    }

    private float Listen(float seconds, Action? start = null)
    {
        // Runs on before clearing, so that the end of an earlier sound is not counted as part of
        // the new one.
        Stage.Run(0.1f);
        _heard.Clear();
        start?.Invoke();
        Stage.Run(seconds);
        return _heard.LoudestMoment;
    }
}

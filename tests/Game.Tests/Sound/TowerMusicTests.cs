/*
 * Checks which music the MusicManager plays as floors, working heroes, intensity and time scale
 * change. The constructor begins a tower run on the stage, and the tests then alter a floor or
 * call a manager and let time pass, since music changes through transitions that take several
 * frames. Sounding and IsPlaying read the audio sources on the manager's own object.
 */
namespace CornerOffice.Tests.Sound;

public sealed class TowerMusicTests : IDisposable
{
    private readonly Stage _stage = new();

    public TowerMusicTests() => TowerRun.Begin(_stage.Run);

    public void Dispose() => _stage.End();

    [Fact]
    public void TheMusicIsThatOfTheHighestFloorReached()
    {
        var (start, lobby) = (TowerRun.Floors[0], TowerRun.Floors[2]);
        // The start floor's music must play first, so that the later change is a real one.
        _stage.WaitFor(() => IsPlaying(start.FloorInfo!.AudioProfile!.MusicClip.Name), 3);

        lobby.SetFloorInfo(Assets.Find<FloorInfo>("Lunch Room")!);
        Elevator.SetLowestElevatorInHighestFloor(lobby.LowestElevator!);
        // If both floors had the same clip, the last wait would prove nothing.
        Assert.NotEqual(start.FloorInfo!.AudioProfile!.MusicClip, lobby.FloorInfo!.AudioProfile!.MusicClip);
        _stage.WaitFor(() => IsPlaying(lobby.FloorInfo.AudioProfile.MusicClip.Name), 4);
    }

    /// <summary>
    /// Elevator music plays while all heroes work at their desks. Here they count as working for 0.6 s, because the test sets
    /// <c>_forceStartWorkingTime</c>.
    /// </summary>
    [Fact]
    public void FloorsPlayTheirMusicAndWorkingHeroesHearElevatorMusic()
    {
        var music = MusicManager.Instance;
        // Lets the opening transition end, so that the one seen below belongs to the new profile.
        _stage.WaitFor(() => !music.Transitioning, 3);
        GiveTheFirstFloor("Fight");
        _stage.Run(0.1f);
        Assert.True(music.Transitioning);
        _stage.Run(1.2f);
        Assert.False(music.Transitioning);
        Assert.Equal(["Fight"], Sounding());

        music.Author("_forceStartWorkingTime", 0.6f);
        GiveTheFirstFloor("Office");
        // 0.5 s is within the 0.6 s for which the heroes count as working. The next check comes
        // after 3 s, when the floor's own music has returned.
        _stage.Run(0.5f);
        Assert.Equal(["Elevator"], Sounding());

        _stage.Run(2.5f);
        Assert.Equal(["Office"], Sounding());

        music.TryTransitionToHighIntensity();
        _stage.Run(1.2f);
        Assert.Equal(["Office High"], Sounding());
        // After a win, the intensity no longer changes.
        VictoryScreen.Instance.StartVictory();
        music.TryTransitionToRegularIntensity();
        Assert.False(music.Transitioning);
    }

    [Fact]
    public void SlowMotionMufflesTheMusicButAHitStopDoesNot()
    {
        var music = MusicManager.Instance;
        TimeManager.Instance.Stutter();
        // One frame is enough to see whether the manager reacts to the brief stop at all.
        _stage.Frame();
        Assert.False(music.IsApplyingLowPassFilter);

        TimeManager.Instance.LerpTimeScaleTo(0.3f, music);
        _stage.Run(0.5f);
        Assert.True(music.IsApplyingLowPassFilter);

        // Passes the same object as the call that slowed time, which identifies whose slow motion
        // ends.
        TimeManager.Instance.UnfreezeTime(music);
        _stage.Run(0.5f);
        Assert.False(music.IsApplyingLowPassFilter);
    }

    /// <summary>
    /// Sets the fields by name and starts nothing itself: the manager notices the new profile in
    /// the frames that follow.
    /// </summary>
    private static void GiveTheFirstFloor(string profile)
    {
        TowerRun.Floors[0].Author("_overrideAudioProfile", true);
        TowerRun.Floors[0].Author("_audioProfile", new List<RoomAudioProfile> { Assets.Find<RoomAudioProfile>(profile)! });
    }

    /// <summary>
    /// Leaves out stings and voices faded to 0. During a crossfade it returns two names, so callers
    /// wait for the transition to end.
    /// </summary>
    private static IEnumerable<string> Sounding() => MusicManager.Instance.GetComponents<AudioSource>()
        .Where(voice => voice.IsPlaying && voice.Volume > 0 && !voice.Clip!.Name.EndsWith("Sting")).Select(voice => voice.Clip!.Name);

    private static bool IsPlaying(string clip) =>
        !MusicManager.Instance.Transitioning
            && MusicManager.Instance.GetComponents<AudioSource>().Any(voice => voice.IsPlaying && voice.Clip!.Name == clip);
}

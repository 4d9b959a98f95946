/*
 * Checks in a running tower which track the MusicManager plays and when it is muffled. The
 * constructor begins the run on the test's own stage, and each test then changes the elevator or
 * the time scale and lets frames pass until the music has reacted.
 */
namespace CornerOffice.Tests;

public sealed class LevelMusicTests : IDisposable
{
    private readonly Stage _stage = new();

    public LevelMusicTests() => TowerRun.Begin(_stage.Run);

    public void Dispose() => _stage.End();

    [Fact]
    public void TheMusicIsThatOfTheHighestFloorReached()
    {
        var (start, lobby) = (TowerRun.Floors[0], TowerRun.Floors[2]);
        Assert.True(_stage.RunUntil(() => IsPlaying(start.FloorInfo!.AudioProfile!.MusicClip.Name), 3));

        lobby.SetFloorInfo(Assets.Find<FloorInfo>("Lunch Room")!);
        // Raises the highest floor directly, without a ride. The floor info must be set first,
        // because the expected track comes from it.
        Elevator.SetLowestElevatorInHighestFloor(lobby.LowestElevator!);
        Assert.NotEqual(start.FloorInfo!.AudioProfile!.MusicClip, lobby.FloorInfo!.AudioProfile!.MusicClip);
        Assert.True(_stage.RunUntil(() => IsPlaying(lobby.FloorInfo.AudioProfile.MusicClip.Name), 4));
    }

    [Fact]
    public void SlowMotionSoundsMuffledButAHardHitDoesNot()
    {
        TimeManager.Instance.Stutter();
        // One frame is enough for the filter to react to the stutter if it wrongly did.
        _stage.Frame();
        Assert.False(MusicManager.Instance.IsApplyingLowPassFilter);

        TimeManager.Instance.LerpTimeScaleTo(0.3f);
        _stage.Run(0.5f);
        Assert.True(MusicManager.Instance.IsApplyingLowPassFilter);

        TimeManager.Instance.UnfreezeTime();
        _stage.Run(0.5f);
        Assert.False(MusicManager.Instance.IsApplyingLowPassFilter);
    }

    /// <summary>
    /// During a transition no clip counts as playing, so the waits above end only when the fade is
    /// over.
    /// </summary>
    private static bool IsPlaying(string clip) =>
        !MusicManager.Instance.Transitioning
            && MusicManager.Instance.GetComponents<AudioSource>().Any(voice => voice.IsPlaying && voice.Clip!.Name == clip);
}

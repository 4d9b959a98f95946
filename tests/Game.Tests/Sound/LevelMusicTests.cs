using CornerOffice.Enemies;
using CornerOffice.Flow;
using CornerOffice.Units;

namespace CornerOffice.Tests;

public sealed class LevelMusicTests : IDisposable
{
    private readonly Stage _stage = new();

    public LevelMusicTests()
    {
        Scenes.Load("persistent");
        _stage.Run(0.5f);
        LevelManager.SetLevelBeingLoaded(LevelInfo.NormalTower);
        SceneController.LoadScene("open-plan");
        _stage.Run(1.5f);
    }

    public void Dispose() => _stage.End();

    [Fact]
    public void TheMusicRisesInAFightAndCalmsDownAfterIt()
    {
        UnitManager.Instance.GetHero()!.Health.SetInvulnerable(1000);
        Assert.True(_stage.RunUntil(() => IsPlaying("Fight High"), 15));

        EngineObject.Destroy(EnemySpawner.Instance);
        foreach (var enemy in UnitManager.Instance.GetAllEnemies(true)) EngineObject.Destroy(enemy.GameObject);
        Assert.True(_stage.RunUntil(() => IsPlaying("Fight"), 10));
    }

    [Fact]
    public void SlowMotionSoundsMuffledButAHardHitDoesNot()
    {
        TimeManager.Instance.Stutter();
        _stage.Frame();
        Assert.False(MusicManager.Instance.IsApplyingLowPassFilter);

        TimeManager.Instance.LerpTimeScaleTo(0.3f);
        _stage.Run(0.5f);
        Assert.True(MusicManager.Instance.IsApplyingLowPassFilter);

        TimeManager.Instance.UnfreezeTime();
        _stage.Run(0.5f);
        Assert.False(MusicManager.Instance.IsApplyingLowPassFilter);
    }

    private static bool IsPlaying(string clip) =>
        !MusicManager.Instance.Transitioning && MusicManager.Instance.GetComponents<AudioSource>().Any(voice => voice.IsPlaying && voice.Clip!.Name == clip);
}

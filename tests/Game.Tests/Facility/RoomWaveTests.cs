using CornerOffice.Enemies;

namespace CornerOffice.Tests.Facility;

/// <summary>Tests of a room's waves. They take place in the yard, which is a single room.</summary>
public sealed class RoomWaveTests : IDisposable
{
    /// <summary>
    /// Seconds until a new room's first enemy: 3 until the first wave begins, and 3 more in which none of its enemies comes yet.
    /// </summary>
    private const float OpeningSeconds = 6;

    private readonly Stage _stage = new();

    public RoomWaveTests()
    {
        AnnexRun.Begin(_stage.Run, scene: "yard");
        AnnexRun.MakeHeroSturdy();
    }

    private static EnemyWaveSpawner Spawner => EnemyWaveSpawner.Instance;

    public void Dispose() => _stage.End();

    /// <summary>Five enemies come, or seven if the hero has the passive that brings more of them.</summary>
    [Theory]
    [InlineData(null, 5)]
    [InlineData("Open House", 7)]
    public void ARoomIsDefeatedWhenItsTimeIsOverAndNobodyIsLeft(string? passive, int expected)
    {
        if (passive != null) AbilityRoom.Gain(passive);
        Spawner.AssignNewWaves([Wave(seconds: 5, guaranteed: 5)]);
        _stage.Run(OpeningSeconds - 0.1f);
        Assert.Empty(AnnexRun.Staff);
        _stage.Run(1.2f);
        Assert.Equal(expected, AnnexRun.Staff.Count);

        FellAll();
        Assert.False(Spawner.DefeatedAllWaves);
        _stage.WaitFor(() => Spawner.DefeatedAllWaves, 1.2f);
        _stage.Run(0.1f);

        // The gates no longer make heroes walk back into the room.
        Assert.Empty(Scenes.FindAll<ForceInputTrigger>());
    }

    [Fact]
    public void FillerEnemiesOfEachKindComeInTurnWheneverTheRoomIsEmpty()
    {
        var wave = Wave(seconds: 30, guaranteed: 0);
        // The size of a group of fillers is the maximum minus the minimum, so two come at a time.
        wave.minimumNumberOfEnemies = 1;
        wave.maxNumberOfFillerEnemies = 3;
        wave.fillerEnemies = [Assets.Find<Unit>("keen-trainee")!, Assets.Find<Unit>("annex-invigilator")!];
        Spawner.AssignNewWaves([wave]);
        _stage.Run(OpeningSeconds + 1);
        Assert.Equal(wave.fillerEnemies.Select(kind => kind.RequireComponent<Health>().MaxHealth),
            AnnexRun.Staff.Select(unit => unit.Health.MaxHealth));
        FellAll();
        _stage.Run(0.6f);
        Assert.Equal(2, AnnexRun.Staff.Count);
    }

    [Fact]
    public void TheTimerOfAnOldRoomDoesNotAdvanceTheWavesOfANewOne()
    {
        // The timer of the yard's own waves is still running.
        Spawner.AssignNewWaves([Wave(seconds: 50, guaranteed: 0), Wave(seconds: 50, guaranteed: 3)]);
        _stage.Run(OpeningSeconds + 1.5f);
        Assert.Empty(AnnexRun.Staff);

        // 7.5 of the 100 seconds have passed.
        Assert.Equal(0.075f, Spawner.WaveProgress, 0.005f);
    }

    [Fact]
    public void BeatingTheYardsBossWinsTheYardButNotTheAnnex()
    {
        var wave = Wave(seconds: 4, guaranteed: 0);
        wave.bossUnit = Assets.Find<Unit>("yard-warden");
        Spawner.AssignNewWaves([wave]);
        _stage.WaitFor(() => AnnexRun.Staff.Count == 1, OpeningSeconds + 1);
        _stage.Run(2.5f);
        Assert.InRange(AnnexRun.Staff[0].Position.Y, 0, 3);

        FellAll();
        _stage.WaitFor(() => LevelManager.Instance.IsWon, 8);
        Assert.False(Spawner.DefeatedAllWaves);
        Assert.Equal(0, GameSaveDataController.GetLevelData(LevelInfo.RoroduzadFacility)!.TimesCompleted);
    }

    private static EnemyWaveInfo Wave(float seconds, int guaranteed)
    {
        var wave = DataAsset.Create<EnemyWaveInfo>();
        wave.timeUntilNextWave = seconds;
        wave.numberOfGuaranteedEnemies = guaranteed;
        wave.spawnRate = 0.15f;
        wave.guaranteedEnemies = Assets.Find<Unit>("annex-trainee");
        return wave;
    }

    private static void FellAll() => AnnexRun.Staff.ForEach(unit => AnnexRun.Hurt(unit, 1000));
}

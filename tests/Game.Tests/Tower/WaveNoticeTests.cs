/*
 * Tests the notices shown at a floor's elevators before its last wave, and their absence on a
 * boss's floor when nothing was bought. Both tests read them through NoticePlaces, as the x
 * positions of the texts under DelayedSpawnEnemies, so an empty array means that no notice is
 * showing.
 */
namespace CornerOffice.Tests.Tower;

public sealed class WaveNoticeTests : IDisposable
{
    private readonly Stage _stage = new();

    public void Dispose() => _stage.End();

    [Fact]
    public void BothElevatorsAskTheHeroesToWaitFromTheirArrivalUntilTheLastWaveComes()
    {
        var floor = SingleFloor.Build(_stage.Run, "archive");
        var wave = floor.RequireComponentInChildren<DelayedSpawnEnemies>();
        Assert.Empty(NoticePlaces(wave));

        TowerRun.SkipTo(floor);
        TowerRun.StaffOn(floor).ForEach(static unit => EngineObject.DestroyImmediate(unit.GameObject));
        _stage.Run(0.5f);
        // The order matters: the highest elevator's notice comes first.
        Assert.Equal([floor.HighestElevator!.Transform.Position.X, floor.LowestElevator!.Transform.Position.X], NoticePlaces(wave));

        // The notices must go while the floor is still empty, and staff must follow within 1.3
        // seconds.
        Assert.True(_stage.RunUntil(() => NoticePlaces(wave).Length == 0, 20));
        Assert.Empty(TowerRun.StaffOn(floor));
        Assert.True(_stage.RunUntil(() => TowerRun.StaffOn(floor).Count > 0, 1.3f));
    }

    [Fact]
    public void NobodyIsAnnouncedWhoseExpansionWasNotBought()
    {
        var boss = TowerRun.BeginAtBoss(_stage.Run, "head-of-lunch");
        _stage.Run(0.5f);

        Assert.Empty(NoticePlaces(LevelGenerator.Instance.GetFloor(boss.Position.Y)!.RequireComponentInChildren<DelayedSpawnEnemies>()));
    }

    private static float[] NoticePlaces(DelayedSpawnEnemies wave) =>
        [.. wave.GetComponentsInChildren<TextMesh>().Select(static words => words.Transform.Position.X)];
}

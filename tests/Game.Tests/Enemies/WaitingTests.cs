namespace CornerOffice.Tests.Enemies;

public sealed class WaitingTests : IDisposable
{
    private readonly Stage _stage = new();

    public void Dispose() => _stage.End();

    [Fact]
    public void SomebodyUpstairsSleepsUntilAHeroComesUp()
    {
        Scenes.Load("persistent");
        _stage.Run(0.5f);
        LevelManager.SetLevelBeingLoaded(LevelInfo.NormalTower);
        SceneController.LoadScene("open-plan");
        Assert.True(_stage.RunUntil(() => LevelManager.LevelIsLoaded && LevelManager.Instance.LevelHasStarted, 4));

        var sleeper = Figures.Spawn(10, 4, "clerk").RequireComponent<Unit>();
        var wait = sleeper.GameObject.AddComponent<WaitUntilPlayerArrives>();
        _stage.Run(1);
        Assert.False(sleeper.AI!.Enabled || sleeper.Movement.Enabled || wait.WaitIsOver);

        UnitManager.Instance.GetLeadingHero()!.Movement.CharacterPhysics.TeleportPosition(new(-8, 4.2f, 0), true);
        Assert.True(_stage.RunUntil(() => wait.WaitIsOver, 1));
        Assert.True(sleeper.AI.Enabled && sleeper.Movement.Enabled);
    }

    [Fact]
    public void SomebodyWhoWaitsForACueSleepsBesideAHero()
    {
        TowerRun.Begin(_stage.Run);
        var sleeper = Figures.Spawn(0, TowerRun.Floors[0].Bottom, "clerk").RequireComponent<Unit>();
        var wait = sleeper.GameObject.AddComponent<WaitUntilTriggered>();
        _stage.Run(0.5f);
        Assert.False(sleeper.AI!.Enabled || wait.WaitIsOver);

        wait.StopWaiting();
        Assert.True(sleeper.AI.Enabled && sleeper.Movement.Enabled);
    }
}

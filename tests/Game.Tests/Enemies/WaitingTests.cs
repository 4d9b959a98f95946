/*
 * Checks that staff and scene objects of a tower floor stay dormant until a hero reaches that
 * floor or a cue comes. xUnit makes a new instance for each test, so each gets its own stage,
 * which Dispose ends. Each test loads a level first, then adds a waiting component, lets time pass
 * to show that nothing wakes, and only then brings the hero or the cue.
 */
namespace CornerOffice.Tests.Enemies;

public sealed class WaitingTests : IDisposable
{
    private readonly Stage _stage = new();

    public void Dispose() => _stage.End();

    [Fact]
    public void StaffUpstairsSleepUntilAHeroArrives()
    {
        Scenes.Load("persistent");
        _stage.Run(0.5f);
        LevelManager.SetLevelBeingLoaded(LevelInfo.NormalTower);
        SceneController.LoadScene("open-plan");
        _stage.WaitFor(() => LevelManager.LevelIsLoaded && LevelManager.Instance.LevelHasStarted, 4);

        var sleeper = Figures.Spawn(10, 4, "clerk").RequireComponent<Unit>();
        var wait = sleeper.GameObject.AddComponent<WaitUntilPlayerArrives>();
        _stage.Run(1);
        Assert.False(sleeper.AI!.Enabled || sleeper.Movement.Enabled || wait.WaitIsOver);

        // TeleportPosition takes an offset, not a place: the hero moves 8 to the left and 4.2 up,
        // to the sleeper's storey but far from the sleeper along x.
        UnitManager.Instance.GetLeadingHero()!.Movement.CharacterPhysics.TeleportPosition(new(-8, 4.2f, 0), true);
        _stage.WaitFor(() => wait.WaitIsOver, 1);
        Assert.True(sleeper.AI.Enabled && sleeper.Movement.Enabled);
    }

    [Fact]
    public void SleepingStaffGetUpAfterAHitAndGoOnWaiting()
    {
        TowerRun.Begin(_stage.Run);
        var floor = TowerRun.Floors[1];
        var sleeper = Figures.Spawn(0, floor.Bottom, "clerk").RequireComponent<Unit>();
        var wait = sleeper.GameObject.AddComponent<WaitUntilPlayerArrives>();
        _stage.Run(1);
        sleeper.Movement.Knock(new(0, 2), sleeper.Position, explosionForce: 13, spinForce: 0, spinZForce: 0);
        sleeper.Health.TakeDamage(new(null, 1, DamageType.Melee, data: null));
        // Waiting for the fall first matters, because the clerk still stands right after the knock
        // and the next wait would pass at once.
        _stage.WaitFor(() => !sleeper.GameObject.IsUpright(), 1);
        _stage.WaitFor(sleeper.GameObject.IsUpright, 6);
        Assert.False(wait.WaitIsOver);
    }

    [Fact]
    public void AFloorComesToLifeForTheSecondHeroWhileTheFirstIsStillBelow()
    {
        TowerRun.Begin(_stage.Run, players: 2);
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        var floor = TowerRun.Floors[1];
        var sleepers = floor.GetComponentsInChildren<WaitUntilPlayerArrives>();
        var hidden = new GameObject("Hidden");
        var scene = new GameObject("Scene") { Transform = { Position = new(0, floor.Bottom, 0) } };
        scene.AddComponent<DisableUntilPlayerArrives>().Author("_disabledObjects", new[] { hidden });
        scene.AddComponent<DelayedSpawnPresent>().Author("_delay", 1f);
        var wave = scene.AddComponent<DelayedSpawnEnemies>();
        wave.Author("_spawnPositions", new[] { scene.Transform });
        wave.Author("_enemyPrefabs", new[] { Assets.Find<GameObject>("clerk")! });
        // These 2 seconds are longer than the present's delay of 1, so a delay that ran before a
        // hero arrives would show up below as a present.
        _stage.Run(2);
        Assert.NotEmpty(sleepers);
        Assert.DoesNotContain(sleepers, static sleeper => sleeper.WaitIsOver);
        Assert.Equal((false, false, 0), (hidden.ActiveSelf, wave.HasFinished, Scenes.FindAll<BonusPresent>().Length));

        TowerRun.Put(TowerRun.Hero(1), new(0, floor.Bottom));
        _stage.WaitFor(() => Array.TrueForAll(sleepers, static sleeper => sleeper.WaitIsOver) && hidden.ActiveSelf, 1);
        _stage.WaitFor(() => wave.HasFinished && Scenes.FindAll<BonusPresent>().Length > 0, 6);
        // The first hero is still on a lower floor, so the second alone woke this one.
        Assert.True(TowerRun.Hero().Floor < floor.FloorNumber);
    }

    [Fact]
    public void StaffWhoWaitForACueSleepEvenBesideAHero()
    {
        TowerRun.Begin(_stage.Run);
        var sleeper = Figures.Spawn(0, TowerRun.Floors[0].Bottom, "clerk").RequireComponent<Unit>();
        var wait = sleeper.GameObject.AddComponent<WaitUntilTriggered>();
        _stage.Run(0.5f);
        Assert.False(sleeper.AI!.Enabled || wait.WaitIsOver);

        // No frame runs before the assertion, so StopWaiting must switch the clerk on within the
        // call.
        wait.StopWaiting();
        Assert.True(sleeper.AI.Enabled && sleeper.Movement.Enabled);
    }
}

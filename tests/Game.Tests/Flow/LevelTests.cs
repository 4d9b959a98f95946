/*
 * Plays the open-plan level with real key presses and checks its enemy waves, the jumps between
 * its platforms and the way its end is counted. xUnit creates a new instance for each test, so the
 * constructor starts the game afresh and Dispose ends the stage afterwards. Tests begin in a level
 * that has started, with players who are invulnerable.
 */
namespace CornerOffice.Tests.Flow;

public sealed class LevelTests : IDisposable
{
    private readonly Stage _stage = new();

    /// <summary>
    /// The order matters: the persistent scene leads to the title, and only then is the level
    /// loaded. LevelManager.Instance is asked only once LevelIsLoaded is true.
    /// </summary>
    public LevelTests()
    {
        Scenes.Load("persistent");
        _stage.WaitFor(() => Scenes.Active.Name == "title", 1);
        SceneController.LoadScene("open-plan");
        _stage.WaitFor(() => LevelManager.LevelIsLoaded && LevelManager.Instance.LevelHasStarted, 1);
        PlayerManager.Instance.MakePlayersInvulnerable(true);
    }

    public void Dispose() => _stage.End();

    /// <summary>Each of the first waves has 3 enemies. A wave comes whenever 3 or fewer are left.</summary>
    [Fact]
    public void EnemiesKeepComingWheneverFewAreLeft()
    {
        // From zero, the first wave makes 3. That is still few enough for a second wave, which
        // makes 6, and at 6 no further wave is due.
        RemoveAllEnemies();
        _stage.Run(4);
        Assert.Equal(3, UnitManager.Instance.NoOfEnemies);
        _stage.Run(12);
        Assert.Equal(6, UnitManager.Instance.NoOfEnemies);

        // All enemies have come to the hero, from all elevators.
        var hero = PlayerManager.Main!.VontelHero!.Unit;
        Assert.All(UnitManager.Instance.GetAllEnemies(false),
            enemy => Assert.InRange(Vector3.Distance(enemy.Position, hero.Position), 0, 6));
    }

    [Fact]
    public void AHeroJumpsFromPlatformToPlatformToTheUpperStorey()
    {
        RemoveAllEnemies();
        // Without enemies a new wave would be due, so the spawner has to go too, or enemies would
        // disturb the jumps.
        EngineObject.Destroy(EnemySpawner.Instance.GameObject);
        var hero = PlayerManager.Main!.VontelHero!.Unit;
        JumpFrom(-3, leaps: false);
        Assert.Equal(2.9f, hero.Position.Y, 0.2f);
        JumpFrom(-4.8f, leaps: false);
        Assert.Equal(4.6f, hero.Position.Y, 0.2f);
        JumpFrom(-6.6f, leaps: true);
        Assert.Equal(4.9f, hero.Position.Y, 0.2f);

        // Walks left to the given X, stands still for 0.4 seconds and then jumps. Places have to
        // fall from call to call (-3, -4.8, -6.6), because the hero starts where the last jump
        // ended. A leap also holds A in the air, which carries the hero sideways: the last one
        // gains only about 0.3 in height.
        void JumpFrom(float place, bool leaps)
        {
            _stage.Hands.Hold(Key.A);
            _stage.WaitFor(() => hero.X < place, 3);
            _stage.Hands.Release(Key.A);
            _stage.Run(0.4f);
            _stage.Hands.Hold(Key.Space);
            if (leaps) _stage.Hands.Hold(Key.A);
            _stage.Run(0.3f);
            _stage.Hands.Release(Key.Space);
            _stage.Run(1.2f);
        }
    }

    [Fact]
    public void AVictoryCountsOnceEvenIfTheHeroesDieAfterwards()
    {
        var events = new List<string>();
        LogDataToAnalytics.Receiver = new Listener(events);
        var endings = 0;
        Log.Written += (_, line) => endings += line.Contains("To Black") ? 1 : 0;

        LevelManager.Instance.EndLevelInVictory();
        // With no extra lives left, this death leaves the player without a living hero, which
        // could otherwise bring on a defeat after the victory.
        PlayerManager.Main!.ExtraLives = 0;
        PlayerManager.Main.VontelHero!.Unit.Health.TakeDamage(new(null, 1000, DamageType.OutOfBounds, null));
        Assert.False(PlayerManager.Main.HasLivingHero);
        LevelManager.Instance.EndLevelInVictory();
        _stage.WaitFor(() => Scenes.Active.Name == "review", 10);
        // Gives a second ending time to show up in the log or in the events before they are
        // counted.
        _stage.Run(4);

        Assert.Equal(1, endings);
        Assert.Equal(["WinLevel"], events);
        Assert.Equal(1, GameSaveDataController.GetLevelData(LevelInfo.NormalTower)!.TimesCompleted);
        Assert.Equal(1, Time.Scale);
    }

    [Fact]
    public void AVictoryCountsEvenAfterTheDefeatHasBegun()
    {
        LevelManager.Instance.EndLevelInDefeat();
        LevelManager.Instance.EndLevelInVictory();
        Assert.Equal(1, GameSaveDataController.GetLevelData(LevelInfo.NormalTower)!.TimesCompleted);
    }

    private static void RemoveAllEnemies()
    {
        foreach (var unit in UnitManager.Instance.GetAllEnemies(false)) EngineObject.Destroy(unit.GameObject);
    }

    private sealed class Listener(List<string> events) : IAnalytics
    {
        public void SendEvent(string name, IReadOnlyDictionary<string, object> values) => events.Add(name);
    }
}

/*
 * Checks how heroes fall, return, move and stop in a level that the constructor builds from two
 * scenes with one pad attached. xUnit creates a new instance for every test, so the stage starts
 * afresh each time and Dispose ends it. The tests change players through the static PlayerManager,
 * let time pass with the stage, then read positions and speeds along the X axis.
 */
namespace CornerOffice.Tests.Units;

/// <summary>Tests of players and their heroes in a level.</summary>
public sealed class HeroSpawningTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly Gamepad _pad;

    public HeroSpawningTests()
    {
        _pad = _stage.Hands.Attach();
        Scenes.Load("open-plan");
        Scenes.Load("persistent", additive: true);
        _stage.Run(1);
    }

    private static Player First => PlayerManager.AllPlayers[0];

    public void Dispose() => _stage.End();

    [Fact]
    public void AFallenHeroReturnsAtASpawnerAwayFromOtherHeroes()
    {
        var second = PlayerManager.Instance.AddPlayer(null, true)!;
        Assert.NotEqual(PlaceOf(First), PlaceOf(second), 1f);

        // With the level's own spawners gone, the two placed below are the only choices: one at X
        // 0 and one where the second hero stands.
        foreach (var spawner in Scenes.FindAll<PlayerVontelSpawner>()) EngineObject.Destroy(spawner.GameObject);
        var atOrigin = PlaceSpawner(0);
        var atSecond = PlaceSpawner(PlaceOf(second));
        // Kept because First.VontelHero refers to another hero after the respawn, while the corpse
        // must still be this one's unit.
        var fallen = First.VontelHero!;
        First.ExtraLives = 1;
        Fell(First);
        // The extra life keeps First among the two living players, although only the second player
        // has a living hero now.
        Assert.Equal((2, 1), (PlayerManager.PlayersAliveCount(), PlayerManager.NumberOfPlayersWithAliveVontels()));

        _stage.WaitFor(() => First.HasLivingHero, 1.2f);
        Assert.Equal(0, PlaceOf(First), 0.3f);
        Assert.Equal(fallen.Unit, UnitManager.Instance.GetPlayerCorpse(First));
        // A respawn doesn't count as a use of the spawner.
        Assert.False(atOrigin.HasSpawnedPlayer || atSecond.HasSpawnedPlayer);

        // The only extra life is spent, so nobody returns even after 1.5 seconds, longer than the
        // 1.2 allowed above.
        Fell(First);
        _stage.Run(1.5f);
        Assert.Equal((false, 1), (First.HasLivingHero, PlayerManager.PlayersAliveCount()));
    }

    [Fact]
    public void APlayerWhoJoinsDuringARunHasTheirOwnStatistics()
    {
        First.Stats.RunStats.SetRunRooms([new RoomInfo(), new RoomInfo()]);
        var late = PlayerManager.Instance.AddPlayer(device: null, autoSpawnVontel: false)!.Stats.RunStats;
        late.SetCoworkerFired(roomNumber: 1);
        Assert.Equal((1, 0), (late.GetCoworkersFired(), First.Stats.RunStats.GetCoworkersFired()));
    }

    [Fact]
    public void AFallenHeroDoesNotComeBackIntoTheNextScene()
    {
        First.ExtraLives = 1;
        Fell(First);
        _stage.Run(0.5f);
        SceneController.LoadScene("open-plan");
        _stage.Run(2);
        // A respawn still pending when the scene changed would add a second hero to this list.
        Assert.Equal([First.VontelHero!], Scenes.FindAll<Hero>());
    }

    [Fact]
    public void AHeroWhosePadIsPulledOutStopsAndObeysTheKeys()
    {
        _stage.Hands.PushLeftStick(_pad, Vector2.Right);
        _stage.Run(0.3f);
        Assert.True(Speed > 4);
        _stage.Hands.Detach(_pad);
        _stage.Run(0.7f);
        Assert.True(PauseMenu.IsPaused);
        PauseMenu.Instance.TogglePauseMenu();
        _stage.Run(0.7f);
        Assert.Equal(0, Speed, 0.5f);

        _stage.Hands.Hold(Key.A);
        _stage.Run(0.4f);
        Assert.True(Speed < -4);
    }

    [Fact]
    public void AHeroWhosePlayerLeavesStandsStill()
    {
        // Fetched before the removal, since First looks up the list of players anew at each use.
        var hero = First.VontelHero!;
        _stage.Hands.PushLeftStick(_pad, Vector2.Right);
        _stage.Run(0.2f);
        PlayerManager.Instance.RemovePlayer(First);
        _stage.Run(1);
        Assert.Equal(0, hero.Movement.Torso.Velocity.X, 0.5f);
    }

    private static float Speed => First.VontelHero!.Movement.Torso.Velocity.X;

    private static float PlaceOf(Player player) => player.VontelHero!.Unit.Position.X;

    private static PlayerVontelSpawner PlaceSpawner(float x)
    {
        var spawner = new GameObject("Spawner").AddComponent<PlayerVontelSpawner>();
        spawner.Transform.Position = new(x, 0, 0);
        return spawner;
    }

    private static void Fell(Player player)
    {
        TowerRun.Fell(player.VontelHero!.Unit);
        Assert.False(player.HasLivingHero);
    }
}

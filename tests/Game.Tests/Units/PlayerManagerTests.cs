/*
 * Checks how PlayerManager numbers players, limits their count and stays the only one of its kind.
 * Each test starts with one invited player and a frame already run, and changes the list through
 * the manager. AllPlayers is static, so it can be read even after the manager is destroyed.
 */
namespace CornerOffice.Tests.Units;

/// <summary>Tests of the list of players and their numbers.</summary>
public sealed class PlayerManagerTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly PlayerManager _manager = Figures.Invite(1);

    public PlayerManagerTests() => _stage.Frame();

    private static IEnumerable<int> Numbers => PlayerManager.AllPlayers.Select(player => player.Details.PlayerIndex);

    public void Dispose() => _stage.End();

    [Fact]
    public void ANewPlayerGetsTheFirstFreeNumber()
    {
        var heard = 0;
        PlayerManager.OnPlayersChangedEvent += () => heard++;
        Assert.Equal("Player 0", PlayerManager.Main!.Details.PlayerName);

        _manager.AddOrRemovePlayersUntilAmount(3, false);
        _manager.RemovePlayer(PlayerManager.GetPlayer(1)!);
        Assert.Equal([0, 2], Numbers);
        Assert.Equal(1, _manager.AddPlayer(null, false)!.Details.PlayerIndex);
        Assert.Equal([0, 1, 2], Numbers);
        // Two players added, one removed and one added again make four events, one for each
        // change.
        Assert.Equal(4, heard);
    }

    [Fact]
    public void NobodyJoinsAFullGame()
    {
        var most = GameSettings.AppInfo.MaxPlayersForBuild;
        // Asking for three more than the limit fills the game and stops there.
        _manager.AddOrRemovePlayersUntilAmount(most + 3, false);
        Assert.Equal(most, PlayerManager.PlayerCount);
        Assert.Null(_manager.AddPlayer(null, false));

        _manager.AddOrRemovePlayersUntilAmount(1, false);
        Assert.Equal([0], Numbers);
    }

    [Fact]
    public void ASecondPlayerManagerRemovesItself()
    {
        var player = PlayerManager.Main!;
        var second = Figures.Invite(1);
        _stage.Frame();
        // The second manager is gone after a frame, and the first one's player remains the only
        // entry.
        Assert.True(second == null);
        Assert.Equal([player], PlayerManager.AllPlayers);
        Assert.True(PlayerManager.InitialPlayerSetupRun);

        EngineObject.Destroy(_manager.GameObject);
        _stage.Frame();
        Assert.Empty(PlayerManager.AllPlayers);
    }
}

namespace CornerOffice.Tests;

/// <summary>The whole game, for tests of its menus.</summary>
public abstract class MenuTest : IDisposable
{
    protected Stage Stage { get; private protected set; } = new();

    public void Dispose()
    {
        Stage.End();
        GC.SuppressFinalize(this);
    }

    private protected MenuHands StartAtTitle(MenuDevice device = MenuDevice.Keyboard)
    {
        Scenes.Load("persistent");
        AwaitScene("title");
        var hands = new MenuHands(Stage, device);
        hands.WaitForCursor();
        return hands;
    }

    /// <summary>Heroes on an empty floor of the tower's mode, which counts as its gameplay scene only when it is that scene.</summary>
    private protected MenuHands StartInLevel(MenuDevice device = MenuDevice.Keyboard, string scene = "bare-floor", int players = 1)
    {
        var hands = StartAtTitle(device);
        PlayerManager.Instance.AddOrRemovePlayersUntilAmount(players, autoSpawnVontel: false);
        SceneController.LoadScene(scene);
        AwaitScene(scene);
        Stage.Run(1);
        return hands;
    }

    protected void AwaitScene(string? name) => Assert.True(Stage.RunUntil(() => Scenes.Active.Name == name, 8), $"{name} does not come");

    /// <summary>Ends this run of the game, and begins another with nothing in its memory.</summary>
    protected void Restart()
    {
        Stage.End();
        Stage = new();
    }
}

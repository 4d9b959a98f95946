namespace CornerOffice.Tests;

/// <summary>The base of tests that start the game from its title, and then work its menus or enter a level.</summary>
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

    /// <summary>
    /// Starts a level with some heroes. By default, this is an empty floor in the tower's mode. Its pause menu lacks some buttons of a
    /// run, because the floor isn't the mode's <c>gameplayScene</c>.
    /// </summary>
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

    /// <summary>Ends the game and starts it again, without its saves, settings and other files.</summary>
    protected void Restart()
    {
        Stage.End();
        Stage = new();
    }
}

namespace CornerOffice.Tests.Flow;

/// <summary>The base of tests that start the game from its title. A test may change the build mode, which is restored afterwards.</summary>
public abstract class GameTest : IDisposable
{
    private readonly EBuildMode _usualBuild;

    protected GameTest()
    {
        Scenes.Load("persistent");
        _usualBuild = GameSettings.AppInfo.BuildMode;
        AwaitScene("title");
    }

    protected Stage Stage { get; private set; } = new();

    protected static Player First => PlayerManager.Main!;

    public void Dispose()
    {
        GameSettings.AppInfo.BuildMode = _usualBuild;
        Stage.End();
        GC.SuppressFinalize(this);
    }

    /// <summary>Ends the game without any warning, and starts it again.</summary>
    protected void CutOff()
    {
        Stage = Stage.CutOff();
        Scenes.Load("persistent");
        AwaitScene("title");
    }

    protected void Enter(int players, string scene)
    {
        PlayerManager.Instance.AddOrRemovePlayersUntilAmount(players, autoSpawnVontel: false);
        SceneController.LoadScene(scene);
        Stage.Run(0.3f);
    }

    protected void AwaitScene(string? name, float seconds = 5) =>
        Assert.True(Stage.RunUntil(() => Scenes.Active.Name == name, seconds), $"Still in {Scenes.Active.Name}, not in {name}");

    /// <summary>Presses a key for a moment, and then runs the game for another 0.1 seconds, so that it can react.</summary>
    protected void Press(Key key)
    {
        Stage.Hands.Hold(key);
        Stage.Run(0.05f);
        Stage.Hands.Release(key);
        Stage.Run(0.1f);
    }
}

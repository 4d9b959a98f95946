/*
 * Checks which scenes are loaded, and which objects survive, when the game starts, changes scenes,
 * is interrupted or restarts. StartGame brings up the persistent scene and the title, and Load
 * waits for the callback of its own load. Most checks then compare LoadedScenes, the player object
 * or the time scale with what was there before.
 */
using System.Runtime.CompilerServices;

namespace CornerOffice.Tests.Flow;

public sealed class SceneControllerTests : IDisposable
{
    private readonly Stage _stage = new();

    /// <summary>
    /// The names keep the order of Scenes.Loaded, so the expected strings also tell which scene
    /// came first: "persistent title" after a normal start, but "open-plan persistent" when the
    /// level was there before.
    /// </summary>
    private static string LoadedScenes => string.Join(" ", Scenes.Loaded.Select(scene => scene.Name));

    public void Dispose() => _stage.End();

    [Fact]
    public void TheGameStartsAtTheTitleAndLoadsPersistentScenesOnce()
    {
        StartGame();
        Assert.Equal("persistent title", LoadedScenes);
        Assert.Equal("title", Scenes.Active.Name);
        Assert.Equal(1, PlayerManager.PlayerCount);

        var player = PlayerManager.Main;
        var title = Scenes.Active;
        Load("title");
        Assert.Equal("persistent title", LoadedScenes);
        // The title is a new scene object although its name is the same, while the player from the
        // persistent scene is kept.
        Assert.NotSame(title, Scenes.Active);
        Assert.Same(player, PlayerManager.Main);
    }

    [Fact]
    public void ALevelThatIsOpenedDirectlyGetsThePersistentScenes()
    {
        Scenes.Load("open-plan");
        SceneController.EnsurePersistentScenesAreLoaded();
        _stage.Run(0.5f);
        Assert.Equal("open-plan persistent", LoadedScenes);
        Assert.True(PlayerManager.AnyPlayersAlive());

        SceneController.EnsurePersistentScenesAreLoaded(() => Assert.Fail("A scene was loaded, though none was missing"));
        _stage.Run(0.1f);
    }

    /// <summary>
    /// With 0 the second load is requested in the same frame as the first; 1 to 3 let the first get
    /// that many frames further.
    /// </summary>
    [Theory, InlineData(0), InlineData(1), InlineData(2), InlineData(3)]
    public void ALoadThatIsInterruptedLeavesNothingBehind(int framesBetween)
    {
        StartGame();
        SceneController.LoadScene("open-plan", () => Assert.Fail("The interrupted load was finished"));
        for (var i = 0; i < framesBetween; i++) _stage.Frame();
        Load("title");
        Assert.Equal("persistent title", LoadedScenes);
        Assert.Equal("title", Scenes.Active.Name);
    }

    [Fact]
    public void APauseInTheLastFrameOfASceneDoesNotPauseTheNextScene()
    {
        StartGame();
        SceneController.LoadScene("open-plan");
        // LoadScene has only just been called and no frame has run, so the freeze falls into the
        // old scene. A freeze that lasted would keep the new level from starting.
        TimeManager.Instance.FreezeTime(LevelManager.Instance);
        _stage.Run(0.5f);
        Assert.True(LevelManager.Instance.LevelHasStarted);
    }

    [Fact]
    public void ATowerThatWasLeftIsGoneFromMemory()
    {
        var left = FightInTower();
        PauseMenu.Instance.OnMainMenuPressed();
        AreYouSurePanel.Instance.OnYesPressed();
        _stage.WaitFor(() => Scenes.Active.Name == "town", 5);
        _stage.Run(0.5f);
        // The old scene is given half a second after the change to let go of its objects;
        // collecting earlier could find some still in use.
        GC.Collect();
        Assert.DoesNotContain(left, thing => thing.IsAlive);
    }

    [Fact]
    public void AFullRestartCreatesNewPlayersAndEndsAPause()
    {
        StartGame();
        var player = PlayerManager.Main;
        TimeManager.Instance.FreezeTime(LevelManager.Instance);
        SceneController.LoadScene("title", restartPersistentScenes: true);
        _stage.Run(0.5f);
        Assert.Equal("title persistent", LoadedScenes);
        Assert.Equal(1, PlayerManager.PlayerCount);
        Assert.NotSame(player, PlayerManager.Main);
        Assert.Equal(1, Time.Scale);
    }

    [Fact]
    public void AWipeFadesOutAndInAndLeadsToTheNextScene()
    {
        StartGame();
        var wipe = EngineObject.Instantiate(Assets.Find<GameObject>("scene-wipe")!).RequireComponent<SceneFadeOutWipe>();
        var steps = new List<string>();
        // Without a scene the wipe only turns black and stays until FadeIn. Further down, the same
        // wipe gets a scene, loads it and is gone afterwards.
        wipe.FadeOut(null, null, false, () => steps.Add("black"));
        Assert.True(wipe is { IsFading: true, IsLoadingNewScene: false });
        _stage.Run(1);
        wipe.FadeIn(null, () => steps.Add("open"));
        _stage.Run(1);
        Assert.Equal(["black", "open"], steps);

        wipe.FadeOut(null, GameSettings.SceneLoadSettings.TitleScene, true);
        _stage.Run(1);
        // The variable still holds a reference, so this relies on the engine's own equality, which
        // treats a destroyed object as null. Assert.Null would look at the reference itself.
        Assert.True(wipe == null);
        Assert.Equal("persistent title", LoadedScenes);
    }

    /// <summary>
    /// Kept out of the caller's frame, because locals and temporaries that refer to the tower could
    /// otherwise keep it alive during the collection. For the same reason only weak references are
    /// returned.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private WeakReference[] FightInTower()
    {
        TowerRun.Begin(_stage.Run);
        TowerRun.SkipTo(TowerRun.Floors[1]);
        _stage.Hands.Touch(finger: 0, new(100, 100));
        _stage.Run(0.2f);
        _stage.Hands.Lift(finger: 0);
        _stage.Hands.Tap(Key.J);
        _stage.Run(1);
        return [.. Scenes.Active.RootObjects.Select(root => new WeakReference(root))];
    }

    private void StartGame()
    {
        Scenes.Load("persistent");
        _stage.WaitFor(() => Scenes.Find("title") is not null, 1);
        _stage.Run(0.1f);
    }

    /// <summary>
    /// Waits for the callback rather than for the scene's name, since a scene of that name may
    /// already be loaded.
    /// </summary>
    private void Load(string name)
    {
        var isDone = false;
        SceneController.LoadScene(name, () => isDone = true);
        _stage.WaitFor(() => isDone, 1);
    }
}

namespace CornerOffice.Flow;

/// <summary>
/// Changes from scene to scene. No other class may do so. The persistent scenes stay, all others are unloaded, the new scene is loaded,
/// and the players get their heroes in it.
/// </summary>
public sealed class SceneController : SingletonBehaviour<SceneController>
{
    /// <summary>The loaded scenes, including the persistent ones.</summary>
    private readonly List<Scene> _loadedScenes = [];

    private Routine? _loading;
    private (string scene, Action? callback)? _wanted;

    public static Scene CurrentActiveScene => Scenes.Active;

    protected override void OnCreate()
    {
        base.OnCreate();
        _loadedScenes.AddRange(Scenes.Loaded);
        Log.Info("[SCENECONTROLLER] - Instance created");
    }

    protected override void OnBegin() => StartRoutine(CheckForActiveSceneAndLoadBootScene());

    protected override void OnFrame()
    {
        if (!Input.IsHeld(Key.LeftControl) || !Input.IsHeld(Key.LeftShift)) return;
        var settings = GameSettings.SceneLoadSettings;
        if (Input.WasReleased(Key.Number1)) LoadScene(settings.BambooScene);
        if (Input.WasReleased(Key.Number2)) LoadScene(settings.ForkliftScene);
        if (Input.WasReleased(Key.Number3)) LoadScene(settings.ScienceScene);
        if (Input.WasReleased(Key.Number4)) LoadScene(settings.PrisonScene);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        Log.Info("[SCENECONTROLLER] - Instance destroyed");
    }

    /// <summary>
    /// Changes to another scene over the next frames. If another change is still running, it is given up, and its callback isn't called.
    /// If the persistent scenes must restart, too, everything is loaded again before this method returns.
    /// </summary>
    public static void LoadScene(string scene, Action? postLoadCallback = null, bool restartPersistentScenes = false)
    {
        LevelManager.CountPendingWin();
        if (TimeManager.HasInstance) TimeManager.Instance.ForgetAllWishes();
        if (restartPersistentScenes || !HasInstance) LoadSceneSync(scene, postLoadCallback);
        else Instance.LoadSceneASync(scene, postLoadCallback);
    }

    /// <inheritdoc cref="LoadScene(string, Action?, bool)"/>
    public static void LoadScene(SceneReference? scene, Action? postLoadCallback = null, bool restartPersistentScenes = false)
    {
        if (scene is { IsValid: true }) LoadScene(scene.SceneName!, postLoadCallback, restartPersistentScenes);
        else Log.Error("[SCENECONTROLLER] - There is no scene to go to");
    }

    /// <inheritdoc cref="LoadScene(string, Action?, bool)"/>
    public static void LoadScene(Scene scene, Action? postLoadCallback = null, bool restartPersistentScenes = false) =>
        LoadScene(scene.Name, postLoadCallback, restartPersistentScenes);

    /// <summary>Restarts the current scene. Players keep their archetypes, but nothing from the run.</summary>
    public static void RestartCurrentScene(Action? postLoadCallback = null, bool restartPersistentScenes = false)
    {
        PlayerManager.ClearPlayersAfterRun(keepArchetypes: true);
        LoadScene(Scenes.Active, postLoadCallback, restartPersistentScenes);
    }

    public static void LoadQuitScene() => LoadScene(GameSettings.SceneLoadSettings.QuitScene);

    public static bool IsSceneLoaded(string sceneToCheck) =>
        HasInstance ? Instance._loadedScenes.Exists(scene => scene.Name == sceneToCheck) : Scenes.Find(sceneToCheck) is not null;

    /// <summary>Loads missing persistent scenes, for a level that was opened directly. The level then starts again.</summary>
    public static void EnsurePersistentScenesAreLoaded(Action? postLoadCallback = null)
    {
        var persistentScenes = GameSettings.SceneLoadSettings.PersistentScenes;
        if (persistentScenes.TrueForAll(static scene => IsSceneLoaded(scene.SceneName!))) return;
        var level = Scenes.Loaded.FirstOrDefault(static scene => !IsPersistent(scene));
        LoadScene(level?.Name ?? persistentScenes[0].SceneName!, postLoadCallback);
    }

    /// <summary>
    /// Returns all components of a type, including inactive ones. The search is lazy: it goes only as far as the caller reads.
    /// </summary>
    public static IEnumerable<T> FindAllObjectsOfTypeExpensive<T>(bool onlyActiveScene) where T : class
    {
        IEnumerable<Scene> scenes = onlyActiveScene ? [Scenes.Active] : Scenes.Loaded.ToArray();
        return scenes.SelectMany(static scene => scene.RootObjects.ToArray())
            .SelectMany(static root => root.GetComponentsInChildren<T>(true));
    }

    private IEnumerator CheckForActiveSceneAndLoadBootScene()
    {
        while (!GameSettings.HasInstance && PlayerManager.PlayerCount == 0) yield return null;
        if (IsPersistent(Scenes.Active)) LoadScene(GameSettings.SceneLoadSettings.TitleScene);
    }

    private static void LoadSceneSync(string name, Action? postLoadCallback)
    {
        Log.Info($"[SCENECONTROLLER] - Loading scene {name} Synchronously");
        Scenes.Load(name);
        foreach (var scene in GameSettings.SceneLoadSettings.PersistentScenes)
            if (scene.SceneName != name) scene.Load(additive: true);
        postLoadCallback?.Invoke();
    }

    private void LoadSceneASync(string name, Action? postLoadCallback)
    {
        _wanted = (name, postLoadCallback);
        if (_loading is not { HasEnded: false }) _loading = StartRoutine(LoadScenes());
    }

    /// <summary>
    /// Changes to the wanted scene. If another scene is wanted in the meantime, the scene that is being loaded or unloaded is finished
    /// first, and <see cref="_loadedScenes"/> is updated. Otherwise, two levels would stay loaded.
    /// </summary>
    private IEnumerator LoadScenes()
    {
        while (_wanted is var (name, callback))
        {
            _wanted = null;
            PlayerManager.Instance.ClearSpawnData();
            yield return DoUnloading();
            PlayerManager.ForgetScene();
            // Without this, the garbage collector keeps the memory of the old scenes for several levels. It runs in parallel with the
            // loading.
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
            yield return DoLoading(name);
            if (_wanted is not null) continue;
            PlayerManager.Instance.SetUpPlayersForLevel();
            callback?.Invoke();
        }
    }

    private IEnumerator DoUnloading()
    {
        for (var i = _loadedScenes.Count - 1; i >= 0 && _wanted is null; i--)
        {
            var scene = _loadedScenes[i];
            if (IsPersistent(scene)) continue;
            Log.Info($"[SCENECONTROLLER] - Unloading Scene: {scene}");
            yield return Scenes.UnloadAsync(scene);
            _loadedScenes.Remove(scene);
        }
    }

    private IEnumerator DoLoading(string name)
    {
        if (_wanted is null) yield return LoadNewScene(name, makeActive: true);
        foreach (var persistent in GameSettings.SceneLoadSettings.PersistentScenes)
            if (_wanted is null && !IsSceneLoaded(persistent.SceneName!))
                yield return LoadNewScene(persistent.SceneName!, makeActive: false);
    }

    private IEnumerator LoadNewScene(string name, bool makeActive)
    {
        Log.Info($"[SCENECONTROLLER] - Loading Scene: {name}");
        yield return Scenes.LoadAsync(name, additive: true, makeActive);
        if (makeActive) Log.Info($"[SCENECONTROLLER] - Setting scene as Active: {name}");
        if (Scenes.Loaded[^1] is var scene && scene.Name == name) _loadedScenes.Add(scene);
    }

    private static bool IsPersistent(Scene scene) =>
        GameSettings.SceneLoadSettings.PersistentScenes.Exists(persistent => persistent.SceneName == scene.Name);
}

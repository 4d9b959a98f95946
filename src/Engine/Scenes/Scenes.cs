namespace CornerOffice.Engine;

/// <summary>The loaded scenes. Loads and unloads them.</summary>
public static class Scenes
{
    [PerRun] private static readonly List<Scene> _loaded = [];
    [PerRun] private static readonly List<(AsyncOperation operation, IEnumerator steps)> _underWay = [];
    [PerRun] private static Scene? _active;
    [PerRun] private static Scene? _kept;

    /// <summary>
    /// Raised when another scene becomes active, with the old and the new one. A scene that is just being loaded has no objects yet.
    /// </summary>
    [PerRun] public static Action<Scene?, Scene>? ActiveChanged;

    /// <summary>The loaded scenes, in the order in which they were loaded.</summary>
    public static IReadOnlyList<Scene> Loaded => _loaded;

    /// <summary>The active scene, to which new objects are added.</summary>
    public static Scene Active
    {
        get => _active ?? (Active = CreateEmpty("Empty"));
        set
        {
            if (_active == value) return;
            var before = _active;
            _active = value;
            ActiveChanged?.Invoke(before, value);
        }
    }

    public static Scene CreateEmpty(string name)
    {
        var scene = new Scene(name) { IsLoaded = true };
        _loaded.Add(scene);
        return scene;
    }

    /// <summary>Returns the first loaded scene with the given name.</summary>
    public static Scene? Find(string name) => _loaded.Find(scene => scene.Name == name);

    /// <summary>
    /// Loads a scene at once, in place of all others or in addition to them. When the call returns, OnCreate and OnEnable have been
    /// called on its objects. If there is no such scene, returns null and changes nothing.
    /// </summary>
    public static Scene? Load(string name, bool additive = false, bool makeActive = false)
    {
        if (Assets.Library.FindScene(name) is not { } content)
        {
            Log.Error($"No scene is called {name}" + Nearest.Hint(name, Assets.Library.Scenes));
            return null;
        }
        if (!additive)
            foreach (var other in _loaded.ToArray()) Remove(other);

        var scene = new Scene(name);
        _loaded.Add(scene);
        if (!additive || makeActive || _active is null) Active = scene;
        Copies.MakeScene(content, scene);
        scene.IsLoaded = true;
        Time.SceneLoaded();
        return scene;
    }

    /// <summary>Loads a scene over two frames. Its content is read in the first, and its objects are created in the second.</summary>
    public static AsyncOperation LoadAsync(string name, bool additive = false, bool makeActive = false)
    {
        return Begin(Steps());

        IEnumerator Steps()
        {
            Assets.Library.FindScene(name);
            yield return null;
            Load(name, additive, makeActive);
        }
    }

    /// <summary>Removes a scene with all its objects at the end of the frame.</summary>
    public static AsyncOperation UnloadAsync(Scene scene)
    {
        return Begin(Steps());

        IEnumerator Steps()
        {
            Remove(scene);
            if (_active == scene) _active = null;
            if (_active is null && _loaded.Count > 0) Active = _loaded[^1];
            yield break;
        }
    }

    /// <summary>
    /// Removes an object from its scene, so that it stays until the game ends. <c>FindFirst</c> and <c>FindAll</c> don't find it.
    /// </summary>
    public static void Keep(GameObject target) => target.MoveToScene(_kept ??= new("Kept") { IsLoaded = true });

    /// <summary>Returns the first active component of a type in the loaded scenes.</summary>
    public static T? FindFirst<T>(bool includeInactive = false) where T : class
    {
        foreach (var scene in _loaded)
            foreach (var root in scene.Roots)
                if (root.GetComponentInChildren<T>(includeInactive) is { } found) return found;
        return null;
    }

    public static T[] FindAll<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        foreach (var scene in _loaded)
            foreach (var root in scene.Roots) root.GetComponentsInChildren(includeInactive, found);
        return [.. found];
    }

    /// <summary>
    /// Returns the first active object with the given name. Objects that were kept with <see cref="Keep"/> are searched last.
    /// </summary>
    public static GameObject? FindObject(string name)
    {
        foreach (var transform in FindEvenKept<Transform>())
            if (transform.GameObject.Name == name) return transform.GameObject;
        return null;
    }

    /// <summary>Returns all active components of a type, including those of objects that were kept with <see cref="Keep"/>.</summary>
    internal static List<T> FindEvenKept<T>() where T : class
    {
        var found = new List<T>(FindAll<T>());
        foreach (var root in _kept?.Roots ?? []) root.GetComponentsInChildren(false, found);
        return found;
    }

    /// <summary>Continues loading and unloading at the end of a frame.</summary>
    internal static void CarryOn()
    {
        for (var i = 0; i < _underWay.Count; i++)
            if (!GoesOn(_underWay[i].steps)) _underWay[i].operation.Finish();
        _underWay.RemoveAll(static work => work.operation.IsDone);
    }

    private static bool GoesOn(IEnumerator steps)
    {
        try
        {
            return steps.MoveNext();
        }
        catch (Exception error)
        {
            Log.Exception(error);
            return false;
        }
    }

    private static AsyncOperation Begin(IEnumerator steps)
    {
        var operation = new AsyncOperation();
        _underWay.Add((operation, steps));
        return operation;
    }

    private static void Remove(Scene scene)
    {
        // Objects may leave new ones behind when they are destroyed. Those are removed in the next round. The number of rounds is
        // limited, in case there are always new ones.
        for (var round = 0; round < 3; round++)
            foreach (var root in scene.Roots.ToArray()) root.DestroyNow();
        _loaded.Remove(scene);
        scene.IsLoaded = false;
    }
}

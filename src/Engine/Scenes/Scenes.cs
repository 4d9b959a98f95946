namespace CornerOffice.Engine;

/// <summary>The loaded scenes, and how they change.</summary>
public static class Scenes
{
    [PerRun] private static readonly List<Scene> _loaded = [];
    [PerRun] private static readonly List<(AsyncOperation operation, IEnumerator steps)> _underWay = [];
    [PerRun] private static Scene? _active;
    [PerRun] private static Scene? _kept;

    /// <summary>
    /// Raised when another scene becomes the active one: the one before, then the new one. A scene that is just being
    /// loaded has no objects yet.
    /// </summary>
    [PerRun] public static Action<Scene?, Scene>? ActiveChanged;

    /// <summary>In the order in which they were loaded.</summary>
    public static IReadOnlyList<Scene> Loaded => _loaded;

    /// <summary>Where new objects go.</summary>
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

    /// <summary>The first loaded scene of a name.</summary>
    public static Scene? Find(string name) => _loaded.Find(scene => scene.Name == name);

    /// <summary>
    /// Loads a scene within the call: in place of all others, or added to them. The first callbacks of its objects have run
    /// when it answers. Null where no scene is called so; then everything stays as it is.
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

    /// <summary>Loads a scene over the next frames.</summary>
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

    /// <summary>Takes a scene away with all its objects at the end of the frame.</summary>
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

    /// <summary>Takes an object out of its scene, so that it stays until the game ends. No search by type finds it.</summary>
    public static void Keep(GameObject target) => target.MoveToScene(_kept ??= new("Kept") { IsLoaded = true });

    /// <summary>The first active component of a type in the loaded scenes.</summary>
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

    /// <summary>The first active object of a name. Kept objects are found too, after the others.</summary>
    public static GameObject? FindObject(string name)
    {
        foreach (var transform in FindEvenKept<Transform>())
            if (transform.GameObject.Name == name) return transform.GameObject;
        return null;
    }

    /// <summary>All active ones there are, those of kept objects too.</summary>
    internal static List<T> FindEvenKept<T>() where T : class
    {
        var found = new List<T>(FindAll<T>());
        foreach (var root in _kept?.Roots ?? []) root.GetComponentsInChildren(false, found);
        return found;
    }

    /// <summary>Carries on, at the end of a frame, what takes several.</summary>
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
        // What its objects leave behind when they go, goes too; not for ever, if they always leave something.
        for (var round = 0; round < 3; round++)
            foreach (var root in scene.Roots.ToArray()) root.DestroyNow();
        _loaded.Remove(scene);
        scene.IsLoaded = false;
    }
}

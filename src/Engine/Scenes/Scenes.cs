namespace CornerOffice.Engine;

/// <summary>The loaded scenes, and how they change.</summary>
public static class Scenes
{
    [PerRun] private static readonly List<Scene> _loaded = [];
    [PerRun] private static Scene? _active;
    [PerRun] private static Scene? _kept;

    /// <summary>Raised after another scene has become the active one: the one before, then the new one.</summary>
    [PerRun] public static Action<Scene?, Scene>? ActiveChanged;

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

    /// <summary>Takes an object out of its scene, so that it stays until the game ends. No search finds it.</summary>
    public static void Keep(GameObject target) => target.MoveToScene(_kept ??= new Scene("Kept") { IsLoaded = true });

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
}

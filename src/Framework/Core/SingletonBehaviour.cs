namespace CornerOffice.Framework;

/// <summary>
/// A manager that other code reaches through <see cref="Instance"/>. The first one of a type counts, and a later one destroys itself.
/// Check <see cref="HasInstance"/> where the scene may have none: a manager lives as long as its scene.
/// </summary>
public abstract class SingletonBehaviour<T> : Behaviour where T : Component
{
    private static T? _instance;

    static SingletonBehaviour() => PerRunState.Register(static () => _instance = null);

    /// <summary>The manager. There is no search and no check here, because this is read thousands of times a frame.</summary>
    public static T Instance => _instance!;

    public static bool HasInstance => _instance != null;

    /// <summary>Returns the manager, even before its OnCreate has run.</summary>
    public static T? FindInstance()
    {
        if (_instance == null) _instance = Scenes.FindFirst<T>();
        return _instance;
    }

    protected override void OnCreate()
    {
        if (_instance == null) _instance = this as T;
        else if (_instance != this) Destroy(GameObject);
    }

    protected override void OnDestroy()
    {
        if (ReferenceEquals(_instance, this)) _instance = null;
    }
}

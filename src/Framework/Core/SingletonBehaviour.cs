namespace CornerOffice.Framework;

/// <summary>
/// A manager: the first of its type can be reached from anywhere, a later one takes itself away. Ask
/// <see cref="HasInstance"/> first where there may be none. A manager lives as long as its scene.
/// </summary>
public abstract class SingletonBehaviour<T> : Behaviour where T : Component
{
    private static T? _instance;

    static SingletonBehaviour() => PerRunState.Register(static () => _instance = null);

    /// <summary>The manager, without a search or a test: this is read thousands of times a frame.</summary>
    public static T Instance => _instance!;

    public static bool HasInstance => _instance != null;

    /// <summary>The manager, even before it was created.</summary>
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

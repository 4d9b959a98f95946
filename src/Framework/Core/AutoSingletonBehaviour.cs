/*
 * Keeps one shared component for each T in a static field. Reading Instance creates it if the
 * field is empty, and OnCreate lets the first component claim the field and destroys the object of
 * a later one.
 */
namespace CornerOffice.Framework;

/// <summary>A manager that is created on an object of its own when code first asks for it.</summary>
public abstract class AutoSingletonBehaviour<T> : Behaviour where T : Component, new()
{
    private static T? _instance;

    static AutoSingletonBehaviour() => PerRunState.Register(static () => _instance = null);

    public static T Instance
    {
        get
        {
            EnsureInstanceExists();
            return _instance!;
        }
    }

    public static bool HasInstance => _instance != null;

    public static void EnsureInstanceExists()
    {
        if (_instance == null) CreateInstance();
    }

    public static void CreateInstance() => _instance = new GameObject(StringUtils.Titelize(typeof(T).Name)).AddComponent<T>();

    protected override void OnCreate()
    {
        if (_instance == null) _instance = this as T;
        else Destroy(GameObject);
    }

    protected override void OnDestroy()
    {
        // A component that does not hold the field stops here, so destroying a duplicate leaves
        // the shared instance in place.
        if (!ReferenceEquals(_instance, this)) return;
        Destroy(GameObject);
        _instance = null;
    }
}

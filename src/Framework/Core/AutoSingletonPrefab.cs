namespace CornerOffice.Framework;

/// <summary>A manager that is created from the template with its type's name when code first asks for it.</summary>
public abstract class AutoSingletonPrefab<T> : Behaviour where T : Component
{
    private static T? _instance;

    static AutoSingletonPrefab() => PerRunState.Register(static () => _instance = null);

    public static T? Instance
    {
        get
        {
            EnsureInstanceExists();
            return _instance;
        }
    }

    public static bool HasInstance => _instance != null;

    public static void EnsureInstanceExists()
    {
        if (_instance == null) CreateInstance();
    }

    public static void CreateInstance()
    {
        var template = FindTemplate();
        if (template == null)
        {
            Log.Error($"Could not load AutoSingletonPrefab: {typeof(T).Name} - Make sure it exists in the Resources directory.");
            return;
        }
        _instance = Instantiate(template).GetComponent<T>();
        if (_instance == null) Log.Error($"Could not load AutoSingletonPrefab: {typeof(T).Name} - Prefab does not have the component.");
        else _instance.GameObject.Name = typeof(T).Name;
    }

    protected override void OnCreate()
    {
        if (_instance == null) _instance = this as T;
        if (_instance == this) return;
        Log.Info($"Destroying additional SingletonBehaviour: {typeof(T).Name}");
        Destroy(GameObject);
    }

    protected override void OnDestroy()
    {
        if (!ReferenceEquals(_instance, this)) return;
        Destroy(GameObject);
        _instance = null;
    }

    /// <summary>Returns the template that is named after the type, or else the first template that has a component of this type.</summary>
    private static GameObject? FindTemplate()
    {
        var named = Assets.Find<GameObject>(StringUtils.Titelize(typeof(T).Name));
        if (named != null) return named;
        var any = Assets.All<T>().FirstOrDefault();
        return any == null ? null : any.GameObject;
    }
}

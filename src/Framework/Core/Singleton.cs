namespace CornerOffice.Framework;

/// <summary>A plain object that is created when code first asks for it, and that stays until the program ends.</summary>
public abstract class Singleton<T> where T : class, new()
{
    private static T? _instance;

    static Singleton() => PerRunState.Register(static () => _instance = null);

    public static T Instance => _instance ??= new T();
    public static bool HasInstance => _instance is not null;
}

namespace CornerOffice.Port;

/// <summary>A plain object that is created when code first asks for it. Its constructor may be private.</summary>
public abstract class Singleton2<T> where T : class
{
    private static T? _instance;

    static Singleton2() => PerRunState.Register(static () => _instance = null);

    public static T Instance => _instance ??= (T)Activator.CreateInstance(typeof(T), nonPublic: true)!;
}

namespace CornerOffice.Port;

/// <summary>A plain object of the port that is made when first asked for. Its constructor may be private.</summary>
public abstract class Singleton2<T> where T : class
{
    private static T? _instance;

    static Singleton2() => PerRunState.Register(static () => _instance = null);

    public static T Instance => _instance ??= (T)Activator.CreateInstance(typeof(T), nonPublic: true)!;
}

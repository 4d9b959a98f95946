namespace CornerOffice.Framework;

/// <summary>Settings of which there is one asset, found when first asked for.</summary>
public abstract class ScriptableObjectSingleton<T> : DataAsset where T : DataAsset
{
    private static T? _instance;

    static ScriptableObjectSingleton() => PerRunState.Register(static () => _instance = null);

    public static bool HasInstance => _instance != null;

    /// <summary>The asset named like its type, else the first of its type.</summary>
    public static T? Instance
    {
        get
        {
            if (_instance == null) _instance = Load();
            return _instance;
        }
    }

    private static T? Load()
    {
        var asset = Assets.Find<T>(StringUtils.Titelize(typeof(T).Name));
        if (asset == null) asset = Assets.Find<T>(typeof(T).Name);
        if (asset == null) asset = Assets.All<T>().FirstOrDefault();
        if (asset == null)
            Log.Error($"Could not load ScriptableObjectSingleton: {typeof(T).Name} - Make sure it exists in a Resources directory.");
        return asset;
    }
}

namespace CornerOffice.Framework;

/// <summary>Settings that exist in one asset, which is loaded when code first asks for it.</summary>
public abstract class ScriptableObjectSingleton<T> : DataAsset where T : DataAsset
{
    private static T? _instance;

    static ScriptableObjectSingleton() => PerRunState.Register(static () => _instance = null);

    /// <summary>Whether the asset has been loaded already.</summary>
    public static bool HasInstance => _instance != null;

    /// <summary>The asset with the name of its type, or else the first asset of that type.</summary>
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

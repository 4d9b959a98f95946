namespace CornerOffice.Port;

/// <summary>Assets by name. Each is looked for once, also one that there is not.</summary>
public sealed class AssetsManager : Singleton2<AssetsManager>
{
    public readonly Dictionary<string, EngineObject?> assetsCache = [];

    public T? GetAsset<T>(string path) where T : EngineObject
    {
        if (!assetsCache.TryGetValue(path, out var asset)) assetsCache[path] = asset = Assets.Find<T>(path);
        return asset as T;
    }
}

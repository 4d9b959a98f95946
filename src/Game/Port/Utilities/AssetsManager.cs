namespace CornerOffice.Port;

/// <summary>Finds assets by name. The result of each search is kept, even if nothing was found.</summary>
public sealed class AssetsManager : Singleton2<AssetsManager>
{
    public readonly Dictionary<string, EngineObject?> assetsCache = [];

    public T? GetAsset<T>(string path) where T : EngineObject
    {
        if (!assetsCache.TryGetValue(path, out var asset)) assetsCache[path] = asset = Assets.Find<T>(path);
        return asset as T;
    }
}

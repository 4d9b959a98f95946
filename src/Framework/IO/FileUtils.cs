namespace CornerOffice.Framework;

/// <summary>
/// Splits paths, and converts the paths of assets from absolute to local ones and back. Backslashes in the given paths become forward
/// slashes.
/// </summary>
public static class FileUtils
{
    private const string AssetsFolder = "Assets/";
    private const string ResourcesFolder = "Assets/Resources/";

    public static string SanitizeFilePath(string path) => path.Replace('\\', '/').Trim('/');

    public static string GetFileName(string path, bool includeExtension = false)
    {
        path = SanitizeFilePath(path);
        var name = path[(path.LastIndexOf('/') + 1)..];
        var dot = name.LastIndexOf('.');
        return includeExtension || dot <= 0 ? name : name[..dot];
    }

    /// <summary>Returns the part before the last slash, or the whole path if it has none.</summary>
    public static string GetFolderPath(string filePath) => SanitizeFilePath(filePath).TrimFromLastIndexOF('/');

    /// <summary>Returns the part after the last dot of the file's name, or an empty text if it has none.</summary>
    public static string GetFileExtension(string path) => Path.GetExtension(SanitizeFilePath(path)).TrimStart('.');

    /// <summary>Returns the part of a path that begins with the assets folder.</summary>
    public static string GetLocalPath(string absolouteAssetPath)
    {
        var path = SanitizeFilePath(absolouteAssetPath);
        return path[path.IndexOf(AssetsFolder, StringComparison.Ordinal)..];
    }

    /// <summary>Returns the name by which an asset in the resources folder is loaded.</summary>
    public static string GetResourcePath(string absolouteAssetPath)
    {
        var path = GetLocalPath(absolouteAssetPath).RemoveFromStart(ResourcesFolder);
        return path.RemoveFromEnd(Path.GetExtension(path));
    }

    /// <summary>Returns the absolute path of an asset. <c>Assets/a/Assets/b</c> counts as <c>Assets/b</c>.</summary>
    public static string GetAbsolutePath(string localAssetPath)
    {
        var path = SanitizeFilePath(localAssetPath);
        if (path.StartsWith(AssetsFolder, StringComparison.Ordinal))
            path = path[(path.IndexOf("/" + AssetsFolder, StringComparison.Ordinal) + 1)..].RemoveFromStart(AssetsFolder);
        return $"{AssetFolder.Path}/{path}";
    }
}

namespace CornerOffice.Framework;

/// <summary>Paths with forward slashes, taken apart and carried over between the folders of the project.</summary>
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

    /// <summary>What stands before the last slash; all of it where there is none.</summary>
    public static string GetFolderPath(string filePath) => SanitizeFilePath(filePath).TrimFromLastIndexOF('/');

    /// <summary>What stands after the file's last dot; nothing where there is none.</summary>
    public static string GetFileExtension(string path) => Path.GetExtension(SanitizeFilePath(path)).TrimStart('.');

    /// <summary>The path from the project's folder on.</summary>
    public static string GetLocalPath(string absolouteAssetPath)
    {
        var path = SanitizeFilePath(absolouteAssetPath);
        return path[path.IndexOf(AssetsFolder, StringComparison.Ordinal)..];
    }

    /// <summary>The name by which an asset of the resources is loaded.</summary>
    public static string GetResourcePath(string absolouteAssetPath)
    {
        var path = GetLocalPath(absolouteAssetPath).RemoveFromStart(ResourcesFolder);
        return path.RemoveFromEnd(Path.GetExtension(path));
    }

    public static string GetAbsolutePath(string localAssetPath)
    {
        var path = SanitizeFilePath(localAssetPath);
        if (path.StartsWith(AssetsFolder, StringComparison.Ordinal))
            path = path[(path.IndexOf("/" + AssetsFolder, StringComparison.Ordinal) + 1)..].RemoveFromStart(AssetsFolder);
        return $"{AssetFolder.Path}/{path}";
    }
}

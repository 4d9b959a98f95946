namespace CornerOffice.Framework;

/// <content>
/// The player's folders, where each system expects them. The methods for the current system also create the folder. Those for a named
/// system only return its path.
/// </content>
public static partial class Runtime
{
    public static string GetGeneralStorageDirectory(bool includeCompanyName) =>
        Ensure(GetStoragePath("", GetLinuxSaveDirectory, includeCompanyName));
    public static string GetSaveDirectory(bool includeCompanyName) =>
        Ensure(GetStoragePath("Saves", GetLinuxSaveDirectory, includeCompanyName));
    public static string GetConfigDirectory(bool includeCompanyName) =>
        Ensure(GetStoragePath("Config", GetLinuxConfigDirectory, includeCompanyName));

    public static string GetLogDirectory(bool includeCompanyName) =>
        Ensure(IsOSX ? GetOSXLogsPath(includeCompanyName) : GetStoragePath("Logs", GetLinuxLogDirectory, includeCompanyName));

    public static string GetWindowsPath(string subdirectory, bool includeCompanyName)
    {
        var games = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.MyDocuments), "My Games");
        return AppendDirectory(AppendProductPath(games, includeCompanyName), subdirectory);
    }

    public static string GetOSXApplicationSupportPath(string subdirectory, bool includeCompanyName) =>
        AppendDirectory(GetHomePath("Library/Application Support", includeCompanyName), subdirectory);

    public static string GetOSXLogsPath(bool includeCompanyName) => GetHomePath("Library/Logs", includeCompanyName);
    public static string GetLinuxSaveDirectory(bool includeCompanyName) =>
        GetLinuxPath("XDG_DATA_HOME", ".local/share", includeCompanyName);
    public static string GetLinuxConfigDirectory(bool includeCompanyName) => GetLinuxPath("XDG_CONFIG_HOME", ".config", includeCompanyName);

    /// <summary>
    /// Returns the folder for logs. It is among the player's files, because players may not write to the system's own folder for logs.
    /// </summary>
    public static string GetLinuxLogDirectory(bool includeCompanyName) => Path.Combine(Application.DataFolder, "Logs");

    public static string AppendProductPath(string path, bool includeCompanyName)
    {
        if (includeCompanyName) path = AppendDirectory(path, Application.CompanyName);
        return AppendDirectory(path, Application.ProductName);
    }

    /// <summary>Returns a path with a folder added. Characters that the system forbids in names are left out.</summary>
    public static string AppendDirectory(string path, string dir) =>
        dir == "" ? path : Path.Combine(path, string.Concat(dir.Split(Path.GetInvalidFileNameChars())));

    private static string GetStoragePath(string subdirectory, Func<bool, string> getLinuxPath, bool includeCompanyName)
    {
        if (IsWindows) return GetWindowsPath(subdirectory, includeCompanyName);
        if (IsOSX) return GetOSXApplicationSupportPath(subdirectory, includeCompanyName);
        return IsLinux ? getLinuxPath(includeCompanyName) : Application.DataFolder;
    }

    private static string GetLinuxPath(string variable, string belowHome, bool includeCompanyName)
    {
        var folder = Environment.GetEnvironmentVariable(variable);
        return folder.IsNullOrEmpty() ? GetHomePath(belowHome, includeCompanyName) : AppendProductPath(folder, includeCompanyName);
    }

    private static string GetHomePath(string below, bool includeCompanyName)
    {
        var home = Environment.GetEnvironmentVariable("HOME");
        return home.IsNullOrEmpty() ? Application.DataFolder : AppendProductPath(Path.Combine(home, below), includeCompanyName);
    }

    private static string Ensure(string path)
    {
        Directory.CreateDirectory(path);
        return path;
    }
}

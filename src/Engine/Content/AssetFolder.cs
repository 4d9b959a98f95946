namespace CornerOffice.Engine;

/// <summary>Where the authored files lie: beside the program, or above it while it is being developed.</summary>
public static class AssetFolder
{
    private const string Name = "assets";

    /// <summary>Without one of these there is nothing to see.</summary>
    private static readonly string[] _neededFolders = ["data", "fonts", "scenes", "shaders", "templates", "texts"];

    public static string Path { get; } = Find();

    /// <summary>False where the player unpacked the program alone, or where the unpacking was broken off.</summary>
    internal static bool IsComplete => _neededFolders.All(folder => Directory.Exists(PathOf(folder)));

    /// <summary>Content that only tests, looks and the bench read. Players don't get it.</summary>
    internal static string TestPath => System.IO.Path.GetFullPath($"{Path}/../tests/{Name}");

    public static string PathOf(string file) => System.IO.Path.Combine(Path, file);

    private static string Find()
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at is not null; at = at.Parent)
        {
            var folder = System.IO.Path.Combine(at.FullName, Name);
            if (Directory.Exists(System.IO.Path.Combine(folder, "fonts"))) return folder;
        }
        return System.IO.Path.Combine(AppContext.BaseDirectory, Name);
    }
}

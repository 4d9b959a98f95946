namespace CornerOffice.Engine;

/// <summary>The folder of the authored files. It is beside the program or, during development, in a folder above it.</summary>
public static class AssetFolder
{
    private const string Name = "assets";

    /// <summary>The folders without which the game has nothing to show.</summary>
    private static readonly string[] _neededFolders = ["data", "fonts", "scenes", "shaders", "templates", "texts"];

    public static string Path { get; } = Find();

    /// <summary>
    /// Whether all needed folders exist. Some are missing if the player unpacked only the program, or if unpacking was interrupted.
    /// </summary>
    internal static bool IsComplete => _neededFolders.All(folder => Directory.Exists(PathOf(folder)));

    /// <summary>The path of additional content for tests, looks and the bench. Players don't get it.</summary>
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

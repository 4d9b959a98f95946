using System.IO;
using System.Runtime.CompilerServices;

namespace CornerOffice.Engine.Tests;

/// <summary>A few content files in place of the game's own.</summary>
internal sealed class TestContent : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("content").FullName;
    private readonly ContentLibrary _before = Assets.Library;

    public TestContent(params (string path, string text)[] files)
    {
        foreach (var (path, text) in files)
        {
            var full = Path.Combine(_folder, path);
            Directory.CreateDirectory(Path.GetDirectoryName(full)!);
            File.WriteAllText(full, text);
        }
        Assets.Library = new(_folder);
    }

    // The game's own content wants the game's own classes, which the tests of the ground below it lack.
    [ModuleInitializer]
    internal static void BeginWithoutAny() => Assets.Library = new(AppContext.BaseDirectory);

    public void Dispose()
    {
        Assets.Library = _before;
        Directory.Delete(_folder, true);
    }
}

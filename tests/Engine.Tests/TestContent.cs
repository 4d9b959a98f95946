using System.IO;

namespace CornerOffice.Engine.Tests;

/// <summary>The content that a test uses instead of the usual: either a few files alone, or the game's own files and a few more.</summary>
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

    /// <summary>Loads the content that players get, and any further files that are given.</summary>
    public static TestContent OfTheGameAlone(params (string path, string text)[] more)
    {
        var content = new TestContent(more);
        Assets.Library = new(AssetFolder.Path, content._folder);
        return content;
    }

    public void Dispose()
    {
        Assets.Library = _before;
        Directory.Delete(_folder, true);
    }
}

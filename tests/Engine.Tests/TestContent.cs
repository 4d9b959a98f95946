using System.IO;

namespace CornerOffice.Engine.Tests;

/// <summary>
/// Replaces the content until it is disposed. A test then uses either a few files alone, or the game's own files without those of
/// <c>tests/assets</c>.
/// </summary>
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

    /// <summary>
    /// Loads the content that players get, and any further files that are given. The content in <c>tests/assets</c> is left out.
    /// </summary>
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

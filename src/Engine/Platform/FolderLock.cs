using System.Diagnostics;
using System.Threading;

namespace CornerOffice.Engine;

/// <summary>
/// Keeps a folder for one process until it ends, however it ends. A second game would write its old progress over the new.
/// </summary>
internal sealed class FolderLock : IDisposable
{
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(2);

    private readonly FileStream? _file;

    private FolderLock(FileStream? file) => _file = file;

    /// <summary>Null when another process has the folder. A game that has just been closed is given the time to save.</summary>
    public static FolderLock? Take(string folder)
    {
        var path = Path.Combine(folder, "in-use");
        for (var start = Stopwatch.GetTimestamp(); ; Thread.Sleep(50))
        {
            try
            {
                Directory.CreateDirectory(folder);
                // Network folders lock only what is opened for writing.
                return new(new(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None));
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                // Where nothing can be written, nothing can be lost.
                if (error is UnauthorizedAccessException || !File.Exists(path)) return new(null);
                if (Stopwatch.GetElapsedTime(start) > _patience) return null;
            }
        }
    }

    public void Dispose() => _file?.Dispose();
}

using System.Diagnostics;
using System.Threading;

namespace CornerOffice.Engine;

/// <summary>
/// Reserves a folder for one process until the process ends, in whatever way. A second game would overwrite new progress with old.
/// </summary>
internal sealed class FolderLock : IDisposable
{
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(2);

    private readonly FileStream? _file;

    private FolderLock(FileStream? file) => _file = file;

    /// <summary>
    /// Returns a lock, or null when another process has the folder. It waits a little, because a game that was just closed may still be
    /// saving.
    /// </summary>
    public static FolderLock? Take(string folder)
    {
        var path = Path.Combine(folder, "in-use");
        for (var start = Stopwatch.GetTimestamp(); ; Thread.Sleep(50))
        {
            try
            {
                Directory.CreateDirectory(folder);
                // Network folders lock only files that are open for writing.
                return new(new(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None));
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                // Where nothing can be written, no progress can be overwritten.
                if (error is UnauthorizedAccessException || !File.Exists(path)) return new(null);
                if (Stopwatch.GetElapsedTime(start) > _patience) return null;
            }
        }
    }

    public void Dispose() => _file?.Dispose();
}

using System.Diagnostics;
using System.Globalization;

namespace CornerOffice.Engine.Tests;

/// <summary>
/// Work that <c>./test</c> spreads over several processes: tests and looks. Each process takes what no other has taken, until
/// nothing is left. For everything that was taken there is a file, which stays empty until the work is done.
/// </summary>
internal static class SharedWork
{
    /// <summary>The folder in which the processes meet, or null if this process does everything alone.</summary>
    private static readonly string? _folder = Environment.GetEnvironmentVariable("SHARED_WORK");

    /// <summary>Whether <c>./test</c> has ended before the work was done. It then removes the folder.</summary>
    private static bool WasStopped => !Directory.Exists(_folder);

    /// <summary>
    /// Returns the work in the order in which to take it. What took longest in the last run comes first. Otherwise one process could still
    /// be busy with it when the others have nothing left to do. For new work, a guess of its seconds counts.
    /// </summary>
    public static List<T> InOrder<T>(IEnumerable<T> work, Func<T, string> nameOf, Func<T, double> guessSeconds) =>
        _folder is null ? [.. work] : [.. work.OrderByDescending(one => FindLastSeconds(nameOf(one)) ?? guessSeconds(one))];

    /// <summary>
    /// Takes a piece of work until the result is disposed. Returns null if another process has taken it, or if <c>./test</c> was stopped.
    /// </summary>
    public static IDisposable? TryTake(string name)
    {
        if (_folder is null) return new Piece(null);
        var path = Path.Combine(_folder, "taken", name);
        try
        {
            new FileStream(path, FileMode.CreateNew).Dispose();
            return new Piece(path);
        }
        catch (IOException) when (File.Exists(path) || WasStopped)
        {
            return null;
        }
    }

    private static double? FindLastSeconds(string name)
    {
        var path = Path.Combine(_folder!, "last", name);
        return File.Exists(path) && double.TryParse(File.ReadAllText(path), CultureInfo.InvariantCulture, out var seconds) ? seconds : null;
    }

    private sealed class Piece(string? path) : IDisposable
    {
        private readonly long _start = Stopwatch.GetTimestamp();

        public void Dispose()
        {
            if (path is null || WasStopped) return;
            File.WriteAllText(path, Stopwatch.GetElapsedTime(_start).TotalSeconds.ToString("0.0", CultureInfo.InvariantCulture));
        }
    }
}

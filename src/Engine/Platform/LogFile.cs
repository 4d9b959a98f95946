namespace CornerOffice.Engine;

/// <summary>Keeps what is logged in a file, for a developer who looks into a fault later. The process before keeps its own.</summary>
public sealed class LogFile
{
    private const int LinesInEnd = 20;

    /// <summary>
    /// A hundred times a long day's. A fault that comes back in every frame must not fill the disk, which holds the save.
    /// </summary>
    private const int MostLetters = 1 << 25;

    private readonly TextWriter _file = TextWriter.Null;
    private readonly Queue<string> _end = [];
    private int _lettersLeft = MostLetters;

    public LogFile(string path)
    {
        Log.Keep = Write;
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            if (File.Exists(path)) File.Move(path, Path.ChangeExtension(path, null) + "-before.txt", overwrite: true);
            // Unbuffered: what a full disk refused must not be tried again with the next line.
            var stream = new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.ReadWrite, bufferSize: 0);
            _file = new StreamWriter(stream) { AutoFlush = true };
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"No log file: {error.Message}");
        }
    }

    /// <summary>The last lines, for a tool that failed.</summary>
    public string End
    {
        get
        {
            lock (_end) return string.Join(Environment.NewLine, _end);
        }
    }

    private void Write(LogLevel level, string line)
    {
        var entry = $"{DateTime.Now:HH:mm:ss.fff} {level,-7} {line}";
        lock (_end)
        {
            if (_end.Count == LinesInEnd) _end.Dequeue();
            _end.Enqueue(entry);
            if (entry.Length > _lettersLeft) return;
            _lettersLeft -= entry.Length;
            try
            {
                _file.WriteLine(entry);
            }
            catch (IOException)
            {
                // The disk is full. It may have room for the next line.
            }
        }
    }
}

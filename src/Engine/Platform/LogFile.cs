namespace CornerOffice.Engine;

/// <summary>Writes the log to a file, for a developer who looks into a fault later. The file of the process before is kept, too.</summary>
public sealed class LogFile
{
    private const int LinesInEnd = 20;

    /// <summary>
    /// The greatest length of the file, which is a hundred times that of a long day. A fault that is logged in every frame
    /// must not fill the disk, which also holds the save.
    /// </summary>
    private const int MaxLetters = 1 << 25;

    private readonly TextWriter _file = TextWriter.Null;
    private readonly Queue<string> _end = [];
    private int _lettersLeft = MaxLetters;

    public LogFile(string path)
    {
        Log.Keep = Write;
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            if (File.Exists(path)) File.Move(path, Path.ChangeExtension(path, null) + "-before.txt", overwrite: true);
            // Without a buffer, because a line that a full disk has refused must not be tried again with the next one.
            var stream = new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.ReadWrite, bufferSize: 0);
            _file = new StreamWriter(stream) { AutoFlush = true };
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"No log file: {error.Message}");
        }
    }

    /// <summary>The last lines, for a tool that reports a failure.</summary>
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

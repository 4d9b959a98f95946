namespace CornerOffice.Engine;

/// <summary>Keeps what is logged in a file, for whoever looks into a fault later. The run before keeps its own.</summary>
internal sealed class LogFile : IDisposable
{
    private readonly StreamWriter? _file;

    public LogFile(string folder)
    {
        var path = Path.Combine(folder, "log.txt");
        try
        {
            if (File.Exists(path)) File.Move(path, Path.Combine(folder, "log-before.txt"), overwrite: true);
            // Unbuffered: what a full disk refused must not be tried again when the file is closed.
            var stream = new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.ReadWrite, bufferSize: 0);
            _file = new StreamWriter(stream) { AutoFlush = true };
            Log.Written += Write;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"No log file: {error.Message}");
        }
    }

    public void Dispose()
    {
        Log.Written -= Write;
        _file?.Dispose();
    }

    private void Write(LogLevel level, string line)
    {
        try
        {
            _file!.WriteLine($"{DateTime.Now:HH:mm:ss.fff} {level,-7} {line}");
        }
        catch (IOException error)
        {
            Log.Written -= Write;
            Log.Warning($"The log file ends here: {error.Message}");
        }
    }
}

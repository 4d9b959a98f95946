namespace CornerOffice.Engine;

public enum LogLevel
{
    Info,
    Warning,
    Error,
}

/// <summary>Messages of the running game. This class never writes to the terminal, because a write there can fail or block.</summary>
public static class Log
{
    /// <summary>Raised for every line, for tests.</summary>
    [PerRun] public static Action<LogLevel, string>? Written;

    /// <summary>Receives every line. Unlike <see cref="Written"/>, it stays set when a <see cref="Stage"/> ends.</summary>
    public static Action<LogLevel, string>? Keep { get; set; }

    public static void Info(string message, EngineObject? about = null) => Write(LogLevel.Info, message, about);
    public static void Warning(string message, EngineObject? about = null) => Write(LogLevel.Warning, message, about);
    public static void Error(string message, EngineObject? about = null) => Write(LogLevel.Error, message, about);

    /// <summary>Logs an exception after which the game can go on.</summary>
    public static void Exception(Exception error, EngineObject? about = null) => Write(LogLevel.Error, error.ToString(), about);

    private static void Write(LogLevel level, string message, EngineObject? about)
    {
        var line = about == null ? message : $"{message} [{about.Name}]";
        Keep?.Invoke(level, line);
        Written?.Invoke(level, line);
    }
}

namespace CornerOffice.Engine;

/// <summary>What the program is called, and where it keeps what belongs to the player.</summary>
public static class Application
{
    public const string ProductName = "Corner Office";
    public const string CompanyName = "Corner Office Team";

    [PerRun] private static string? _dataFolder;

    /// <summary>The player's folder for saves and settings. A test sets one of its own.</summary>
    public static string DataFolder
    {
        get => _dataFolder ??= Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), ProductName);
        set => _dataFolder = value;
    }
}

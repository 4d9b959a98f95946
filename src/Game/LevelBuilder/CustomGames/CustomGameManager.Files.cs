namespace CornerOffice.LevelBuilder;

/// <content>The files of custom games. If a name can't be a file name, there is no game with that name.</content>
public sealed partial class CustomGameManager
{
    private const string Suffix = ".startup";

    public static string Folder => Path.Combine(Application.DataFolder, "Startups");

    public static bool DoesSaveExist(string saveName) => SafeFile.IsOrdinaryName(saveName) && File.Exists(PathOf(saveName));

    /// <summary>Saves a game. Returns false if nothing was written, and then an existing file is unchanged.</summary>
    public static bool SaveCustomGameData(CustomGameData customGameData)
    {
        var name = customGameData.saveName;
        Log.Info($"Saving custom game: {name}");
        // Only the names of new files have a length limit. An existing file with a longer name can still be overwritten.
        var mayWrite = SafeFile.IsValidName(name) || DoesSaveExist(name);
        return mayWrite && TryOnDisk(() => SafeFile.Write(PathOf(name), CustomGameFormat.Write(customGameData)));
    }

    public static void KeepEdits(string saveName, ReadOnlySpan<byte> text) => UnsavedEdits.Keep(UnsavedEdits.CompanyKey, saveName, text);
    public static void ForgetEdits() => UnsavedEdits.Forget(UnsavedEdits.CompanyKey);

    /// <summary>
    /// Saves edits from an earlier session that was cut off. Must be called before the files are listed or read. Returns true if the
    /// player must be told that some edits couldn't be written to the disk yet.
    /// </summary>
    public static bool SaveEditsThatWereCutOff() => UnsavedEdits.Rescue(UnsavedEdits.CompanyKey, static (name, text, isLatest) =>
    {
        if (CustomGameFormat.Read(text) is not { } game) return true;
        game.saveName = isLatest ? name : UnsavedEdits.FindFreeName(name, DoesSaveExist);
        return SaveCustomGameData(game);
    });

    /// <summary>Returns a saved game, or null if its file is missing, far too large or unreadable.</summary>
    public static CustomGameData? LoadCustomGameData(string saveName)
    {
        Log.Info($"Loading custom game: {saveName}");
        if (!DoesSaveExist(saveName)) return null;
        CustomGameData? game = null;
        TryOnDisk(() =>
        {
            if (SafeFile.Read(PathOf(saveName), CustomGameFormat.MaxBytes) is { Length: > 0 } file) game = CustomGameFormat.Read(file);
        });
        game?.saveName = saveName;
        return game;
    }

    /// <summary>Returns the names of all saved games, in alphabetical order.</summary>
    public static List<string> GetSavedGames()
    {
        string[] files = [];
        if (Directory.Exists(Folder)) TryOnDisk(() => files = Directory.GetFiles(Folder));
        var games = files.Where(static file => file.EndsWith(Suffix, StringComparison.Ordinal));
        return [.. games.Select(static file => Path.GetFileNameWithoutExtension(file)).Where(SafeFile.IsOrdinaryName).Order()];
    }

    /// <summary>Deletes the file of a game. Returns false if the file still exists.</summary>
    public static bool DeleteCustomGame(string saveName)
    {
        Log.Info($"Deleting custom game: {saveName}");
        return !DoesSaveExist(saveName) || TryOnDisk(() => File.Delete(PathOf(saveName)));
    }

    private static string PathOf(string saveName) => Path.Combine(Folder, saveName + Suffix);

    private static bool TryOnDisk(Action work)
    {
        try
        {
            work();
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning(error.Message);
            return false;
        }
    }
}

using System.Text.Json;

namespace CornerOffice.LevelBuilder;

/// <summary>
/// Saves and loads the player's levels. A saved level fills a file of a fixed size, with the JSON text at the start and zeros after it.
/// </summary>
public sealed class LevelBuilderSaveController : Behaviour
{
    public const string c_RoroduzadFolder = "Prefabs/8_LEVELBUILDER/GameModes/RoroduzadFacility/CreatedLevels_Roroduzad";
    public const string c_XYFolder = "Prefabs/8_LEVELBUILDER/GameModes/XY/CreatedLevels_XY";
    public const int c_BufferSize = 1048576;
    public const string c_PersistentDataSubFolder = "BuiltLevels";
    public const string c_SaveFileSuffix = "lvldat";

    /// <summary>
    /// The size of the largest file that can be read. It is larger than the files that are written here, but not so large that reading it
    /// would stop the game.
    /// </summary>
    public const int LargestFileBytes = 8 * c_BufferSize;

    private byte[]? _writeBuffer;

    public static string SaveFolder => Path.Combine(Application.DataFolder, c_PersistentDataSubFolder);

    public static string PathOf(string levelName) => Path.Combine(SaveFolder, $"{levelName}.{c_SaveFileSuffix}");

    public static List<string> SavedLevelNames() => Directory.Exists(SaveFolder)
        ? [.. Directory.GetFiles(SaveFolder, $"*.{c_SaveFileSuffix}").Select(path => Path.GetFileNameWithoutExtension(path)).Order()]
        : [];

    /// <summary>Saves a level. Returns false if that fails, and then an older file with the same name is unchanged.</summary>
    public bool SaveLevelObjectToDisk(LevelBuilderLevelObject levelToSave, out string pathUsed)
    {
        pathUsed = "";
        var name = levelToSave.GetFileName();
        if (GetLevelObjectAsBytes(levelToSave) is not { } bytes || !SaveTextToDisk(name, bytes)) return false;
        pathUsed = PathOf(name!);
        return true;
    }

    /// <summary>
    /// Saves a text as the file of a level. The text isn't checked, so that even a level that can't be opened today is kept.
    /// </summary>
    public bool SaveTextToDisk(string? name, ReadOnlySpan<byte> text)
    {
        try
        {
            if (!SafeFile.IsValidName(name)) throw new IOException("The level's name cannot be the name of a file.");
            SafeFile.Write(PathOf(name), text);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error("Caught Exception trying to save level data: " + error.Message);
            return false;
        }
    }

    /// <summary>
    /// Returns the content of a level's file, or null if the level is too large. The next save uses the same buffer again.
    /// </summary>
    public byte[]? GetLevelObjectAsBytes(LevelBuilderLevelObject level)
    {
        _writeBuffer ??= new byte[c_BufferSize];
        try
        {
            var text = LevelJsonWriter.Write(level);
            text.CopyTo(_writeBuffer);
            _writeBuffer.AsSpan(text.Length).Clear();
            return _writeBuffer;
        }
        catch (ArgumentException error)
        {
            Log.Error($"Error Serializing main save data: MESSAGE: {error.Message} \nSTACKTRACE: {error.StackTrace}");
            return null;
        }
    }

    /// <summary>Returns the level in a file, or null if the file is missing, unreadable or not a level. The level isn't checked.</summary>
    public LevelBuilderLevelObject? LoadLevelObjectFromPath(string pathToLoadFrom)
    {
        if (!ReadBytesFromPath(pathToLoadFrom, out var bytes)) return null;
        try
        {
            return LevelJsonReader.Read<LevelBuilderLevelObject>(bytes);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    public bool ReadBytesFromPath(string pathToRead, out byte[] readData)
    {
        readData = [];
        try
        {
            readData = SafeFile.Read(pathToRead, LargestFileBytes);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    public static string? LevelAssetFolder(ELevelBuilderMode builderMode) => builderMode switch
    {
        ELevelBuilderMode.XY => c_XYFolder,
        ELevelBuilderMode.XZ => c_RoroduzadFolder,
        _ => null,
    };

    public bool AssetExistsForLevelName(string? levelName, ELevelBuilderMode builderMode) =>
        SafeFile.IsValidName(levelName) && LevelAssetFolder(builderMode) is { } folder
        && File.Exists(Path.Combine(AppContext.BaseDirectory, folder, levelName + ".asset"));

    public bool AssetExistsForLevelObject(LevelBuilderLevelObject level) =>
        AssetExistsForLevelName(level.DisplayName, level.LevelBuilderType);

    /// <summary>
    /// Always returns false, because the game can't add to its own assets. The rooms that come with it are written as
    /// <see cref="RoomStep"/>s.
    /// </summary>
    public bool CreateLevelAssetFromObject(
        LevelBuilderLevelObject levelToCreateFrom, out string pathUsed, out LevelBuilderLevelAsset? assetCreated,
        LevelBuilderLevelAsset? assetToCopyFrom)
    {
        Log.Info("Cannot create asset unless in editor");
        pathUsed = "";
        assetCreated = null;
        return false;
    }

    public LevelBuilderLevelObject? GetLevelObjectFromAsset(LevelBuilderLevelAsset? levelAsset) =>
        levelAsset == null ? null : SerializationHelpers.CloneSerializableObject(levelAsset.Level);
}

using System.Text.Json;

namespace CornerOffice.LevelBuilder;

/// <summary>Keeps the player's levels: a file of fixed size for each, with its JSON at the start and zeros after it.</summary>
public sealed class LevelBuilderSaveController : Behaviour
{
    public const string c_RoroduzadFolder = "Prefabs/8_LEVELBUILDER/GameModes/RoroduzadFacility/CreatedLevels_Roroduzad";
    public const string c_XYFolder = "Prefabs/8_LEVELBUILDER/GameModes/XY/CreatedLevels_XY";
    public const int c_BufferSize = 1048576;
    public const string c_PersistentDataSubFolder = "BuiltLevels";
    public const string c_SaveFileSuffix = "lvldat";

    /// <summary>A file may be longer than those written here, but not so long that reading it would stop the game.</summary>
    public const int LargestFileBytes = 8 * c_BufferSize;

    private byte[]? _writeBuffer;

    public static string SaveFolder => Path.Combine(Application.DataFolder, c_PersistentDataSubFolder);

    public static string PathOf(string levelName) => Path.Combine(SaveFolder, $"{levelName}.{c_SaveFileSuffix}");

    public static List<string> SavedLevelNames() => Directory.Exists(SaveFolder)
        ? [.. Directory.GetFiles(SaveFolder, $"*.{c_SaveFileSuffix}").Select(path => Path.GetFileNameWithoutExtension(path)).Order()]
        : [];

    /// <summary>When it fails, an older file of that name stays as it was.</summary>
    public bool SaveLevelObjectToDisk(LevelBuilderLevelObject levelToSave, out string pathUsed)
    {
        pathUsed = "";
        var name = levelToSave.GetFileName();
        if (GetLevelObjectAsBytes(levelToSave) is not { } bytes || !SaveTextToDisk(name, bytes)) return false;
        pathUsed = PathOf(name!);
        return true;
    }

    /// <summary>Whatever it says: also what cannot be opened today has its file.</summary>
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

    /// <summary>The file's content, in a buffer that the next save uses again. Null when the level does not fit.</summary>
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

    /// <summary>The level as it is written, unchecked; null when the file is missing, unreadable or no level.</summary>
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

    /// <summary>The game cannot add to its own assets: shipped rooms are written as <see cref="RoomStep"/>s.</summary>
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

namespace CornerOffice.Meta;

/// <summary>Holds the main save. Other code changes its records and then calls <see cref="PerformSave"/>.</summary>
public sealed class GameSaveDataController : SingletonBehaviour<GameSaveDataController>
{
    public const string MainSaveKey = "MainSave";

    private const string c_PersistentDataSubFolder = "GameData";
    private const string c_MainSaveFile = "Main";
    private const string c_SaveFileSuffix = "stk";
    private const int LargestOldFileBytes = 1 << 24;
    private const float SecondsBetweenLooksAtRun = 2;

    /// <summary>The main save, or null until it is loaded.</summary>
    [NotAuthored] public MainGameData? saveState;

    [PerRun] private static bool _isInitialised;

    private float _nextLookAtRun;

    /// <summary>Whether the first load has finished.</summary>
    public static bool IsInitialised => _isInitialised;

    /// <summary>The main save. Null until it is loaded, and in scenes without a controller.</summary>
    public static MainGameData? Current => HasInstance ? Instance.saveState : null;

    /// <summary>How often the current mode was won. It is 0 in a mode whose progress isn't saved.</summary>
    public static int CurrentTimesCompleted => GetLevelData(LevelManager.Level)?.TimesCompleted ?? 0;

    /// <summary>The folder in which earlier versions kept the save.</summary>
    public static string MainSaveFolder => Path.Combine(Application.DataFolder, c_PersistentDataSubFolder);

    public static string MainSavePath => Path.Combine(MainSaveFolder, $"{c_MainSaveFile}.{c_SaveFileSuffix}");

    /// <summary>Whether there was a save that could not be read, so that the player had to start anew.</summary>
    public bool HasLostProgress { get; private set; }

    /// <summary>Whether the save was damaged, so that some progress is lost.</summary>
    public bool HasLostSomeProgress { get; private set; }

    protected override void OnCreate()
    {
        base.OnCreate();
        if (Instance == this) StartRoutine(LoadWhenSettingsExist());
    }

    /// <summary>
    /// Stores the earnings of the running game from time to time, since the system may end the game at any time without a warning.
    /// </summary>
    protected override void OnFrame()
    {
        if (Time.RealNow < _nextLookAtRun) return;
        _nextLookAtRun = Time.RealNow + SecondsBetweenLooksAtRun;
        RunBooking.KeepUnbookedRun();
    }

    protected override void OnQuit() => RunBooking.BookUnbookedRun();

    /// <summary>
    /// Returns the saved progress in a mode. Null if the mode's progress isn't saved, or if <see cref="Current"/> is null.
    /// </summary>
    public static LevelSaveData? GetLevelData(LevelInfo? forLevel) => forLevel is null ? null : Current?.GetLevelData(forLevel);

    public static StockExchangeCompanySaveData? GetCompanyState(StockExchangeCompany company) =>
        Current?.StockExchangeState.GetCompanyState(company);

    /// <summary>Saves, if there is a controller. See <see cref="PerformSave"/>.</summary>
    public static void TrySave()
    {
        if (HasInstance) Instance.PerformSave();
    }

    public void PerformSave()
    {
        if (saveState is null)
        {
            Log.Warning("[GameSaveDataController] No saveState available to save.");
            return;
        }
        PlayerPrefs.SetObj(MainSaveKey, saveState);
        // The save and the unbooked run change in the same frame, so they are written to the disk together. The disk never shows a run as
        // both paid and unpaid.
        RunBooking.KeepUnbookedRun();
        Log.Info("[GameSaveDataController] Game data saved successfully to PlayerPrefs.");
    }

    /// <summary>Loads the save. If there is none, it loads that of an earlier version, or creates a new one.</summary>
    public void PerformLoad()
    {
        if (TryLoadStoredSave() || TryMigrateOldFile())
        {
            saveState!.UnlockArchetypesOfOwnedExpansions();
            UnlockManager.UnlockAllStarterArchetypes();
        }
        else
        {
            Log.Info("[GameSaveDataController] No old save found, creating new data.");
            ClearSaveData();
        }
        RunBooking.BookRunThatWasCutOff();
        _isInitialised = true;
    }

    public void ClearSaveData()
    {
        saveState = new();
        saveState.InitialiseMainData();
        PerformSave();
    }

    public MainGameData? LoadGameDataFromOldFile(string pathToLoadFrom)
    {
        if (!File.Exists(pathToLoadFrom))
        {
            Log.Info($"[GameSaveDataController] No old save file found at path: {pathToLoadFrom}");
            return null;
        }
        if (!ReadBytesFromPath(pathToLoadFrom, out var bytes))
        {
            HasLostProgress = true;
            return null;
        }
        try
        {
            var save = OldSaveFile.Read(bytes);
            Log.Info("[GameSaveDataController] Old save file loaded successfully.");
            return save;
        }
        catch (InvalidDataException error)
        {
            Log.Error($"[GameSaveDataController] Error deserializing old save file: {error.Message}");
            HasLostProgress = true;
            return null;
        }
    }

    public static bool ReadBytesFromPath(string pathToRead, out byte[] readData)
    {
        try
        {
            readData = SafeFile.Read(pathToRead, LargestOldFileBytes);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            readData = [];
            return false;
        }
    }

    private IEnumerator LoadWhenSettingsExist()
    {
        while (!GameSettings.HasInstance) yield return null;
        if (saveState is null) PerformLoad();
    }

    private bool TryLoadStoredSave()
    {
        try
        {
            saveState = PlayerPrefs.GetObj<MainGameData>(MainSaveKey, null, out var isWhole);
            HasLostSomeProgress = !isWhole;
            if (!isWhole) KeepDamagedSave("Something in it is damaged.");
        }
        catch (InvalidDataException error)
        {
            saveState = null;
            HasLostProgress = true;
            KeepDamagedSave(error.Message);
        }
        if (saveState is not null) Log.Info("[GameSaveDataController] Save loaded successfully from PlayerPrefs.");
        return saveState is not null;
    }

    private static void KeepDamagedSave(string reason)
    {
        var number = 1;
        while (PlayerPrefs.HasKey(KeyOf(number))) number++;
        PlayerPrefs.SetString(KeyOf(number), PlayerPrefs.GetString(MainSaveKey)!);
        Log.Error($"[GameSaveDataController] The save cannot be read, or not all of it, and is kept as {KeyOf(number)}. {reason}");

        static string KeyOf(int number) => $"{MainSaveKey}.unreadable-{number}";
    }

    private bool TryMigrateOldFile()
    {
        Log.Info("[GameSaveDataController] No save found in PlayerPrefs, trying to migrate old save file...");
        saveState = LoadGameDataFromOldFile(MainSavePath);
        if (saveState is null) return false;
        Log.Info("[GameSaveDataController] Migration successful, saving to PlayerPrefs...");
        PlayerPrefs.SetObj(MainSaveKey, saveState);
        // The old file is deleted only after the new save is on the disk. Until then it is the only copy.
        if (Preferences.SaveNow()) DeleteOldFile();
        return true;
    }

    private static void DeleteOldFile()
    {
        try
        {
            File.Delete(MainSavePath);
            Log.Info("[GameSaveDataController] Old save file deleted after migration.");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"[GameSaveDataController] Failed to delete old save file: {error.Message}");
        }
    }
}

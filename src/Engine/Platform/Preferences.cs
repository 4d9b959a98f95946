using System.Diagnostics;
using System.Globalization;
using System.Text.Json;
using System.Threading;
using System.Threading.Tasks;

namespace CornerOffice.Engine;

/// <summary>
/// The player's settings and progress: numbers and texts by name. A change is written to the disk within a second. Within about a minute
/// it is also in a copy beside the file, so that little is lost if one of the two is damaged.
/// </summary>
public static class Preferences
{
    private const float SecondsUntilSaved = 0.5f;
    private const float SecondsUntilRetry = 10;

    /// <summary>
    /// Seconds until a change is written to the copy. A power cut may damage what was written last, and must not damage both.
    /// </summary>
    private const float SecondsUntilCopied = 60;

    /// <summary>
    /// Seconds after the start before the copy may be written. By then, the game has checked what it read, so no damaged value overwrites
    /// a good one.
    /// </summary>
    private const float SecondsUntilTrusted = 1;

    [PerRun] private static readonly Dictionary<string, string> _values = [];

    /// <summary>
    /// The values that can replace damaged ones. They come from the copy. If only the copy was whole, the game began with its values, and
    /// the spare ones come from the file.
    /// </summary>
    [PerRun] private static readonly Dictionary<string, string> _spareValues = [];

    [PerRun] private static string? _path;
    [PerRun] private static string? _copyPath;
    [PerRun] private static float? _saveAt;
    [PerRun] private static float? _copyAt;
    [PerRun] private static float _trustedAt;
    [PerRun] private static Task<string?>? _saving;
    [PerRun] private static string? _problem;
    [PerRun] private static PreferencesCondition _condition;

    /// <summary>Whether the file was damaged and still exists. It gets another name before a new one takes its place.</summary>
    [PerRun] private static bool _isFileDamaged;

    public static PreferencesCondition Condition => _condition;

    /// <summary>Whether changes can't be saved, because the disk is full or the folder can't be written to.</summary>
    public static bool CannotSave => _problem is not null;

    public static bool Has(string key) => _values.ContainsKey(key);

    public static int GetInt(string key, int otherwise = 0) =>
        int.TryParse(GetText(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : otherwise;

    public static float GetFloat(string key, float otherwise = 0) =>
        float.TryParse(GetText(key), NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value : otherwise;

    public static string GetText(string key, string otherwise = "") => _values.GetValueOrDefault(key, otherwise);

    public static void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));
    public static void Set(string key, float value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public static void Set(string key, string value)
    {
        if (_values.TryGetValue(key, out var before) && before == value) return;
        _values[key] = value;
        SaveSoon();
    }

    public static void Delete(string key)
    {
        _spareValues.Remove(key);
        if (_values.Remove(key)) SaveDeletion();
    }

    public static void DeleteAll()
    {
        _spareValues.Clear();
        _values.Clear();
        SaveDeletion();
    }

    /// <summary>
    /// Replaces a damaged or missing value by the spare one that was read at the start, if that one is whole. Returns whether it was.
    /// </summary>
    public static bool TryRestore(string key, Predicate<string> isWhole)
    {
        if (!_spareValues.TryGetValue(key, out var spare) || !isWhole(spare)) return false;
        Log.Warning($"{key} was damaged or missing, and was restored from the spare value.");
        if (_condition == PreferencesCondition.Whole) _condition = PreferencesCondition.Restored;
        Set(key, spare);
        return true;
    }

    /// <summary>Saves all changes and waits for the disk. Returns false if there is no file or it could not be written.</summary>
    public static bool SaveNow()
    {
        if (_saving is not null) EndSaving();
        if (_saveAt is not null) BeginSaving();
        if (_saving is not null) EndSaving();
        return _path is not null && _problem is null;
    }

    /// <summary>
    /// Reads the file, and saves all changes to it from now on. If the file is damaged or missing, the values come from its copy. If the
    /// copy is damaged, too, it only fills in what the file lacks.
    /// </summary>
    internal static void Open(string path)
    {
        _copyPath = Path.ChangeExtension(path, null) + "-copy.json";
        _trustedAt = Time.RealNow + SecondsUntilTrusted;
        _copyAt = Time.RealNow + SecondsUntilCopied;
        var (file, copy) = (StoredPreferences.ReadFrom(path), StoredPreferences.ReadFrom(_copyPath));
        _path = FollowLink(path, file);
        if (!file.Exists && !copy.Exists) return;

        var (first, second) = copy.IsWhole && !file.IsWhole ? (copy, file) : (file, copy);
        foreach (var (key, value) in first.Values) _values[key] = value;
        foreach (var (key, value) in second.Values) _spareValues[key] = value;
        if (file.IsWhole) return;

        if (first.IsWhole) _condition = PreferencesCondition.Restored;
        else
        {
            foreach (var (key, value) in second.Values) _values.TryAdd(key, value);
            _condition = _values.Count > 0 ? PreferencesCondition.Damaged : PreferencesCondition.Unreadable;
        }
        _isFileDamaged = file.Exists;
        Log.Error($"The preferences in {path} are damaged or missing. With their copy they are: {_condition}");
        SaveSoon();
    }

    /// <summary>Saves when it is time. The game doesn't wait for the disk.</summary>
    internal static void BeginFrame()
    {
        if (_saving is { IsCompleted: true }) EndSaving();
        if (_saving is null && (Time.RealNow >= _saveAt || Time.RealNow >= _copyAt)) BeginSaving();
    }

    /// <summary>
    /// Saves all changes, or everything if the file has vanished. Waits for the disk, and for a program that has locked the file.
    /// </summary>
    internal static void Close(float patienceSeconds = 4)
    {
        if (!File.Exists(_path)) SaveSoon();
        for (var start = Stopwatch.GetTimestamp(); ; Thread.Sleep(50))
        {
            if (_saving is not null) EndSaving();
            _copyAt = Time.RealNow >= _trustedAt ? Time.RealNow : null;
            if ((_saveAt ?? _copyAt) is not null) BeginSaving();
            if (_saving is not null) EndSaving();
            if (_problem is null || Stopwatch.GetElapsedTime(start).TotalSeconds >= patienceSeconds) return;
        }
    }

    /// <summary>
    /// Returns the file that a link leads to, since players may keep it elsewhere. If that file exists but contains no preferences, the
    /// link itself is treated as a damaged file.
    /// </summary>
    private static string FollowLink(string path, StoredPreferences file)
    {
        try
        {
            var isReadable = file.IsWhole || file.Values.Count > 0;
            var target = File.ResolveLinkTarget(path, returnFinalTarget: true);
            if (target is not null && (isReadable || !target.Exists)) return target.FullName;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // There is no file, or the link leads to itself.
        }
        return path;
    }

    private static void SaveSoon() => _saveAt ??= Time.RealNow + SecondsUntilSaved;

    /// <summary>
    /// Saves a deletion in the file, and in its copy at the same time or up to a second later. A deleted value, such as a run that was
    /// already paid, must not come back.
    /// </summary>
    private static void SaveDeletion()
    {
        SaveSoon();
        _copyAt = MathF.Max(_saveAt!.Value, _trustedAt);
    }

    /// <summary>Writes the file if something has changed, and the copy if it is time.</summary>
    private static void BeginSaving()
    {
        var path = _saveAt is null ? null : _path;
        _saveAt = null;
        if (_path is null) return;
        var copyPath = Time.RealNow >= _copyAt ? _copyPath : null;
        _copyAt = copyPath is null ? _copyAt ?? Time.RealNow + SecondsUntilCopied : null;
        var values = new Dictionary<string, string>(_values);
        _saving = Task.Run(() => Write(values, path, copyPath));
    }

    private static void EndSaving()
    {
        var problem = _saving!.Result;
        _saving = null;
        if (problem is not null) _saveAt = _copyAt = Time.RealNow + SecondsUntilRetry;
        if (problem is not null && _problem is null) Log.Error($"The preferences could not be saved: {problem}");
        _problem = problem;
    }

    /// <summary>Writes the files. Returns what went wrong, or null.</summary>
    private static string? Write(Dictionary<string, string> values, string? path, string? copyPath)
    {
        try
        {
            var text = JsonSerializer.SerializeToUtf8Bytes(values);
            if (path is not null)
            {
                SafeFile.Write(path, text, keepsOld: _isFileDamaged);
                _isFileDamaged = false;
            }
            if (copyPath is not null) WriteCopy(copyPath, text);
            return null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return error.Message;
        }
    }

    /// <summary>
    /// Writes the copy. If that fails, nothing is lost: it is tried again about a minute after the next change, and when the game ends.
    /// </summary>
    private static void WriteCopy(string path, ReadOnlySpan<byte> text)
    {
        try
        {
            SafeFile.Write(path, text);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The copy of the preferences could not be saved: {error.Message}");
        }
    }
}

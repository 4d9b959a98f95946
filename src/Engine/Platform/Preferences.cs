using System.Globalization;
using System.Text.Json;
using System.Threading.Tasks;

namespace CornerOffice.Engine;

/// <summary>What the player chose and reached: numbers and texts by name. A change is on the disk within a second.</summary>
public static class Preferences
{
    private const float SecondsUntilSaved = 0.5f;
    private const float SecondsUntilRetry = 10;

    /// <summary>A hundred times what the longest career leaves.</summary>
    private const int MostBytes = 1 << 24;

    [PerRun] private static readonly Dictionary<string, string> _values = [];
    [PerRun] private static string? _path;
    [PerRun] private static float? _saveAt;
    [PerRun] private static Task<string?>? _saving;
    [PerRun] private static string? _problem;
    [PerRun] private static bool _wasUnreadable;

    /// <summary>The file could not be read when the game started, and everything began anew.</summary>
    public static bool WasUnreadable => _wasUnreadable;

    /// <summary>Changes do not reach the disk: it is full, or not ours to write.</summary>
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
        if (_values.Remove(key)) SaveSoon();
    }

    public static void DeleteAll()
    {
        _values.Clear();
        SaveSoon();
    }

    /// <summary>Saves what is left and waits for the disk. False when there is no file, or it could not be written.</summary>
    public static bool SaveNow()
    {
        if (_saving is not null) EndSaving();
        if (_saveAt is not null) BeginSaving();
        if (_saving is not null) EndSaving();
        return _path is not null && _problem is null;
    }

    /// <summary>Reads the file, and keeps it up to date from now on. One that cannot be read is kept aside.</summary>
    internal static void Open(string path)
    {
        _path = path;
        if (!File.Exists(path)) return;
        try
        {
            using var document = JsonDocument.Parse(SafeFile.Read(path, MostBytes));
            foreach (var entry in document.RootElement.EnumerateObject()) _values[entry.Name] = entry.Value.GetString() ?? "";
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or IOException or UnauthorizedAccessException)
        {
            _values.Clear();
            _wasUnreadable = true;
            KeepAside(path, error);
        }
    }

    /// <summary>Saves when it is time; the game does not wait for the disk.</summary>
    internal static void BeginFrame()
    {
        if (_saving is { IsCompleted: true }) EndSaving();
        if (_saving is null && Time.RealNow >= _saveAt) BeginSaving();
    }

    /// <summary>Saves what is left, and all if the file has vanished; waits for it.</summary>
    internal static void Close()
    {
        if (!File.Exists(_path)) SaveSoon();
        SaveNow();
    }

    private static void KeepAside(string path, Exception error)
    {
        try
        {
            var keptAs = SafeFile.KeepAside(path);
            Log.Error($"The preferences cannot be read and begin anew. The old ones are kept as {keptAs}. {error.Message}");
        }
        catch (Exception stuck) when (stuck is IOException or UnauthorizedAccessException)
        {
            _path = null;
            _problem = stuck.Message;
            Log.Error($"The preferences in {path} can neither be read nor kept aside. Changes will not be saved. {stuck.Message}");
        }
    }

    private static void SaveSoon() => _saveAt ??= Time.RealNow + SecondsUntilSaved;

    private static void BeginSaving()
    {
        _saveAt = null;
        if (_path is not { } path) return;
        var values = new Dictionary<string, string>(_values);
        _saving = Task.Run(() => Write(path, values));
    }

    private static void EndSaving()
    {
        var problem = _saving!.Result;
        _saving = null;
        if (problem is not null) _saveAt = Time.RealNow + SecondsUntilRetry;
        if (problem is not null && _problem is null) Log.Error($"The preferences could not be saved: {problem}");
        _problem = problem;
    }

    /// <summary>Answers what went wrong, if anything.</summary>
    private static string? Write(string path, Dictionary<string, string> values)
    {
        try
        {
            SafeFile.Write(path, JsonSerializer.SerializeToUtf8Bytes(values));
            return null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return error.Message;
        }
    }
}

using System.Text.Json;
using System.Text.Json.Nodes;

namespace CornerOffice.Port;

/// <summary>
/// Reads and writes settings and progress. All other game code must read and write its values through this class. Keys are
/// case-sensitive.
/// </summary>
public static class PlayerPrefs
{
    private const string ClassKeySuffix = "class";

    private static readonly JsonSerializerOptions _publicFields = new() { IncludeFields = true };

    public static void SetInt(string key, int value) => Preferences.Set(key, value);
    public static int GetInt(string key, int defaultValue = 0) => Preferences.GetInt(key, defaultValue);
    public static void SetFloat(string key, float value) => Preferences.Set(key, value);
    public static float GetFloat(string key, float defaultValue = 0) => Preferences.GetFloat(key, defaultValue);
    public static void SetString(string key, string value) => Preferences.Set(key, value);
    public static string? GetString(string key, string? defaultValue = "") => HasKey(key) ? Preferences.GetText(key) : defaultValue;
    public static bool HasKey(string key) => Preferences.Has(key);
    public static void DeleteKey(string key) => Preferences.Delete(key);
    public static void DeleteAll() => Preferences.DeleteAll();

    /// <summary>Marks the end of several changes. It does nothing, because every change is written within a second.</summary>
    public static void Save() { }

    public static void SetBool(string key, bool value) => SetInt(key, value ? 1 : 0);
    public static bool GetBool(string key) => GetInt(key) == 1;

    /// <summary>Returns a stored value. If the key is missing, the default is stored and returned.</summary>
    public static bool GetBool(string key, bool defaultValue)
    {
        if (!HasKey(key)) SetBool(key, defaultValue);
        return GetBool(key);
    }

    /// <summary>
    /// Stores a record, with everything in it, as Base64 text. If the record can't be encoded, this throws, and the old value stays.
    /// </summary>
    public static void SetObj<T>(string key, T data) where T : class, ISaveRecord
    {
        SetString(key, RecordText.Write(data));
        Save();
    }

    /// <summary>
    /// Returns a stored record, or the default if there is none. A record that is damaged or missing is first restored from the second
    /// copy of the settings, if that copy is intact.
    /// </summary>
    /// <exception cref="InvalidDataException">The stored text is damaged, or isn't a record of that type.</exception>
    public static T? GetObj<T>(string key, T? defaultOut) where T : class, ISaveRecord
    {
        T? record = null;
        InvalidDataException? fault = null;
        if (TryRead(GetString(key)!) || Preferences.TryRestore(key, TryRead) || fault is null) return record ?? defaultOut;
        throw fault;

        bool TryRead(string text)
        {
            if (text.Length == 0) return false;
            try
            {
                record = RecordText.Read<T>(text);
                return true;
            }
            catch (InvalidDataException error)
            {
                fault ??= error;
                return false;
            }
        }
    }

    /// <summary>Returns a stored record, or what is left of a damaged one.</summary>
    /// <exception cref="InvalidDataException">Nothing of it can be read.</exception>
    public static T? GetObj<T>(string key, T? defaultOut, out bool isWhole) where T : class, ISaveRecord
    {
        try
        {
            isWhole = true;
            return GetObj(key, defaultOut);
        }
        catch (InvalidDataException)
        {
            isWhole = false;
            return RecordText.ReadDamaged<T>(GetString(key)!);
        }
    }

    public static void SetClass<T>(string key, T value) where T : class =>
        SetString(key + ClassKeySuffix, JsonSerializer.Serialize(value, _publicFields));

    public static T? GetClass<T>(string key) where T : class
    {
        if (GetString(key + ClassKeySuffix, null) is not { } json) return null;
        Log.Info(json);
        return JsonSerializer.Deserialize<T>(json, _publicFields);
    }

    /// <summary>Returns a stored object. If the key is missing, the default is stored and returned.</summary>
    public static T? GetClass<T>(string key, T defaultValue) where T : class
    {
        if (GetString(key + ClassKeySuffix, null) is { } json) return JsonSerializer.Deserialize<T>(json, _publicFields);
        SetClass(key, defaultValue);
        return defaultValue;
    }

    /// <summary>Copies the stored values to the target's public fields. Fields without a stored value stay as they are.</summary>
    public static void GetClassValues<T>(string key, T target) where T : class
    {
        if (GetString(key + ClassKeySuffix, null) is not { } json || JsonNode.Parse(json) is not JsonObject stored) return;
        foreach (var (name, value) in stored)
            if (typeof(T).GetField(name) is { } field) field.SetValue(target, value.Deserialize(field.FieldType, _publicFields));
    }
}

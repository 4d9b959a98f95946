/*
 * Forwards its calls to PlayerPrefs, which holds the data. The int, float and string getters with
 * a default go through GetOrStore, so such a read can write, and HasKey is true afterwards. The
 * bool and class getters pass their default straight to PlayerPrefs instead.
 */
namespace CornerOffice.Port;

/// <summary>
/// Preferences like <see cref="PlayerPrefs"/>, except that reading a missing key with a default value also stores that value.
/// </summary>
public class PlayerPref
{
    /// <summary>
    /// Protected, so that PlayerPref1 can derive from this class and inherit its static members.
    /// </summary>
    protected PlayerPref() { }

    public static void SetInt(string key, int value) => PlayerPrefs.SetInt(key, value);
    public static void SetFloat(string key, float value) => PlayerPrefs.SetFloat(key, value);
    public static void SetString(string key, string value) => PlayerPrefs.SetString(key, value);
    public static void SetBool(string key, bool value) => PlayerPrefs.SetBool(key, value);
    public static void SetClass<T>(string key, T value) where T : class => PlayerPrefs.SetClass(key, value);

    public static int GetInt(string key) => PlayerPrefs.GetInt(key);
    public static float GetFloat(string key) => PlayerPrefs.GetFloat(key);
    public static string GetString(string key) => PlayerPrefs.GetString(key)!;
    public static bool GetBool(string key) => PlayerPrefs.GetBool(key);
    public static T? GetClass<T>(string key) where T : class => PlayerPrefs.GetClass<T>(key);

    /// <summary>
    /// The delegate types select the getter without a default, so this overload doesn't call
    /// itself.
    /// </summary>
    public static int GetInt(string key, int defaultValue) => GetOrStore(key, defaultValue, GetInt, SetInt);
    public static float GetFloat(string key, float defaultValue) => GetOrStore(key, defaultValue, GetFloat, SetFloat);
    public static string GetString(string key, string defaultValue) => GetOrStore(key, defaultValue, GetString, SetString);
    public static bool GetBool(string key, bool defaultValue) => PlayerPrefs.GetBool(key, defaultValue);
    public static T? GetClass<T>(string key, T defaultValue) where T : class => PlayerPrefs.GetClass(key, defaultValue);

    public static bool HasKey(string key) => PlayerPrefs.HasKey(key);
    public static void DeleteKey(string key) => PlayerPrefs.DeleteKey(key);
    public static void DeleteAll() => PlayerPrefs.DeleteAll();
    public static void Save() => PlayerPrefs.Save();

    private static T GetOrStore<T>(string key, T defaultValue, Func<string, T> get, Action<string, T> set)
    {
        // The first default wins: GetInt("a", 3) on a missing key stores 3, and a later
        // GetInt("a", 5) returns 3.
        if (!HasKey(key)) set(key, defaultValue);
        return get(key);
    }
}

/// <summary>Another name for <see cref="PlayerPref"/>.</summary>
public sealed class PlayerPref1 : PlayerPref
{
    private PlayerPref1() { }
}

/*
 * Answers requests for preferences with no store behind them. The getters and setters end in
 * Refuse, which logs an error with the name and hands back the value it was given; getters pass
 * that on as their answer, while setters drop it, so nothing is kept. GetKey and the two colour
 * conversions work without Refuse and give real results.
 */
namespace CornerOffice.Framework;

/// <summary>The preferences of an authoring tool. The game has none, so each request is logged and returns the default.</summary>
public static class EditorPrefsUtils
{
    /// <summary>
    /// Filled by the first call of GetKey and kept from then on, so a later change of the asset
    /// folder's path does not reach the keys.
    /// </summary>
    private static string? _projectName;

    public static bool GetBool(string name, bool defaultValue = false) => Refuse(name, defaultValue);
    public static string GetString(string name, string defaultValue = "") => Refuse(name, defaultValue);
    public static int GetInt(string name, int defaultValue = 0) => Refuse(name, defaultValue);
    public static float GetFloat(string name, float defaultValue = 0) => Refuse(name, defaultValue);
    public static T GetEnum<T>(string name, T defaultValue = default) where T : struct, Enum => Refuse(name, defaultValue);
    public static Color GetColour(string name) => GetColour(name, Color.White);
    public static Color GetColour(string name, Color defaultColour) => Refuse(name, defaultColour);
    public static EngineObject? GetAsset(string name, EngineObject? defaultValue = null) => Refuse(name, defaultValue);
    public static List<T>? GetAssetList<T>(string name, List<T>? defaultValue = null) where T : EngineObject => Refuse(name, defaultValue);
    public static List<string>? GetStringList(string name, List<string>? defaultValue = null) => Refuse(name, defaultValue);
    public static void SetAsset(string name, EngineObject? asset) => Refuse(name, asset);
    public static void SetAssetList<T>(string name, List<T> list) where T : EngineObject => Refuse(name, list);
    public static void SetStringList(string name, List<string> list) => Refuse(name, list);

    /// <summary>
    /// Returns the key of a preference: the name of the folder that contains the assets, followed by the preference's own name.
    /// </summary>
    public static string GetKey(string name)
    {
        // With the assets in D:/Work/My.Game/Assets, the name is My.Game. Without includeExtension
        // it would be cut to My.
        _projectName ??= FileUtils.GetFileName(FileUtils.GetFolderPath(AssetFolder.Path), includeExtension: true);
        return $"{_projectName} {name}";
    }

    public static string ColourToString(Color colour) => colour.ToHex();
    /// <summary>
    /// A text that cannot be parsed gives white, which the caller cannot tell from a white that was
    /// really written.
    /// </summary>
    public static Color StringToColour(string colourString) => Color.TryParse(colourString, out var colour) ? colour : Color.White;

    private static T Refuse<T>(string name, T answer)
    {
        Log.Error($"Trying to use editor preference in build: {name}");
        return answer;
    }
}

namespace CornerOffice.Presentation;

/// <summary>A text for players. In content, it is written as <c>["English", "中文"]</c>, or as the key of a shared text.</summary>
public sealed class LocalisedString
{
    [ShortForm, TextKey] public string key = "";

    public bool IsEmpty => string.IsNullOrEmpty(key);

    /// <summary>
    /// Returns the text in the player's language, or an error message in red if it is missing. If there is no key, returns
    /// <paramref name="backupString"/> if it is set, an empty string if that is allowed, or else a placeholder in red.
    /// </summary>
    public string Localise(string? backupString = null, bool allowEmptyString = false)
    {
        if (IsEmpty) return StandInForNoKey(backupString, allowEmptyString);
        if (Texts.TryGet(key, out var words)) return words;
        if (Texts.IsSameInAllLanguages(key)) return key;
        Log.Error($"[Localisation Error] - Key missing: \"{key}\"");
        return InRed($"MISSING LOCALISATION: ({key})");
    }

    public void ClearKey() => key = "";

    private static string StandInForNoKey(string? backupString, bool allowEmptyString)
    {
        if (!string.IsNullOrEmpty(backupString))
        {
            Log.Error($"[Localisation Error] - No key specified, using backup string: \"{backupString}\"");
            return backupString;
        }
        if (allowEmptyString) return "";
        Log.Info("[Localisation Error] - No key specified");
        return InRed(LocalisationManager.LocaliseKey("Not Implemented"));
    }

    private static string InRed(string words) => $"<color=#ff5050>{words}</color>";
}

namespace CornerOffice.Presentation;

/// <summary>Sets the language when the game starts, and looks up the texts that several places share.</summary>
public sealed class LocalisationManager : SingletonBehaviour<LocalisationManager>
{
    private const string UsualCategory = "Sheet1";

    /// <summary>The languages in which texts in the scene need another font.</summary>
    public List<LanguageVTextFont> OverrideVTextFonts = [];

    private ELanguage _currentLanguage;

    protected override void OnCreate()
    {
        base.OnCreate();
        if (Instance == this) InitLanguageFromSettings(GameSettings.AppInfo.Language);
    }

    /// <summary>Returns a shared text in the player's language, or an empty string if there is none with this key.</summary>
    public static string LocaliseKey(string? keyWithoutCategory, string? overrideCategoryKey = null)
    {
        if (string.IsNullOrEmpty(keyWithoutCategory)) return "";
        var category = string.IsNullOrEmpty(overrideCategoryKey) ? UsualCategory : overrideCategoryKey;
        Texts.TryGet($"{category}/{keyWithoutCategory}", out var words);
        return words;
    }

    public void InitLanguageFromSettings(ELanguage language)
    {
        _currentLanguage = language;
        var isAuto = language == ELanguage.Auto;
        var name = isAuto ? Application.SystemLanguage : language.ToString();
        Report($"Game {(isAuto ? "is auto detecting" : "has explicit")} language settings, trying to set to \"{name}\"");
        SetTableLanguage(name);
        Report($"Finished intialising language. \"{Texts.Language}\" is the current language");
    }

    public void Debug_SetLangauge(ELanguage language) => InitLanguageFromSettings(language);

    /// <summary>Sets the language. Returns false and changes nothing if there are no texts in it.</summary>
    public bool SetTableLanguage(string languageToUse)
    {
        if (!Texts.HasLanguage(languageToUse))
        {
            Report($"Tried and failed to set language to \"{languageToUse}\" - Language does not exist in imported spreadsheet");
            return false;
        }
        Texts.Language = languageToUse;
        Report($"Successfully set language to \"{languageToUse}\"");
        return true;
    }

    /// <summary>
    /// Returns whether texts in the scene need another font, and gives the name of its file. The language is the one from the settings,
    /// so if that is <c>Auto</c>, only a font for <c>Auto</c> is found.
    /// </summary>
    public bool GetVTextFontNameToUse(out string fontName)
    {
        var entry = OverrideVTextFonts.Find(font => font.language == _currentLanguage);
        fontName = entry is null ? "" : entry.fontToUse + ".ttf";
        return entry is not null;
    }

    private static void Report(string line) => Log.Info($"[LocalisationManager] - {line}");
}

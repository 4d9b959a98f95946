using System.Text.RegularExpressions;

namespace CornerOffice.Engine;

/// <summary>
/// The texts for players in each language. Shared texts are in <c>assets/texts</c> as <c>Category: { Key: ["English", "中文"] }</c>, and
/// their key is <c>Category/Key</c>. Others are written where they are used, see <see cref="TextKeyAttribute"/>.
/// </summary>
public static class Texts
{
    private const string FullWidthMarks = "。，：；！？";

    private static readonly string[] _languages = ["English", "ChineseSimplified"];
    private static readonly string[] _codes = ["en", "zh"];

    [PerRun] private static int _language;

    /// <summary>Called after another language was chosen. Everything that shows texts has to get them again.</summary>
    [PerRun] public static Action? LanguageChanged;

    public static IReadOnlyList<string> Languages => _languages;

    /// <summary>The keys of all texts that were read so far.</summary>
    public static IEnumerable<string> Keys => Assets.Library.Texts.All.Keys;

    /// <summary>The current language, one of <see cref="Languages"/>. Setting an unknown one changes nothing.</summary>
    public static string Language
    {
        get => _languages[_language];
        set
        {
            var chosen = IndexOf(value);
            if (chosen < 0 || chosen == _language) return;
            _language = chosen;
            LanguageChanged?.Invoke();
        }
    }

    /// <summary>Whether there are texts in a language. A region after its name is ignored: <c>English (Canada)</c> is English.</summary>
    public static bool HasLanguage(string name) => IndexOf(name) >= 0;

    /// <summary>Returns the text of a key in the current language. If there is no such key, returns the key itself.</summary>
    public static string Get(string key) => TryGet(key, out var words) ? words : key;

    public static bool TryGet(string key, out string words)
    {
        var isKnown = Assets.Library.Texts.All.TryGetValue(key, out var translations);
        words = isKnown ? translations!.In(_language) : "";
        return isKnown;
    }

    /// <summary>
    /// Returns two sentences as one text. There is no space after a full-width punctuation mark, since such a mark includes one.
    /// </summary>
    public static string Join(string first, string second) =>
        first is [.., var last] && FullWidthMarks.Contains(last) ? first + second : $"{first} {second}";

    /// <summary>Whether a text needs no translation, because it has no letters outside its markup.</summary>
    public static bool IsSameInAllLanguages(string text) => !Regex.Replace(text, "<[^>]*>", "").Any(char.IsLetter);

    /// <summary>Returns the language of the first locale, such as <c>zh_CN.UTF-8</c>, that has texts. English if none has.</summary>
    internal static string LanguageOf(IEnumerable<string> locales)
    {
        var found = locales.Select(static locale => Array.IndexOf(_codes, locale.Split('_', '.', '@')[0]));
        return _languages[found.FirstOrDefault(static language => language >= 0)];
    }

    private static int IndexOf(string name) => Array.IndexOf(_languages, name.Split(" (")[0]);
}

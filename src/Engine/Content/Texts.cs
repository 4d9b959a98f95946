using System.Text.RegularExpressions;

namespace CornerOffice.Engine;

/// <summary>
/// What players read, in each language. Shared texts stand under <c>assets/texts</c> as <c>Category: { Key: ["English", "中文"] }</c>
/// and are asked for as <c>Category/Key</c>; others stand where they are used, see <see cref="TextKeyAttribute"/>.
/// </summary>
public static class Texts
{
    private const string FullWidthMarks = "。，：；！？";

    private static readonly string[] _languages = ["English", "ChineseSimplified"];
    private static readonly string[] _codes = ["en", "zh"];

    [PerRun] private static int _language;

    /// <summary>Raised after another language was chosen: what shows texts asks for them anew.</summary>
    [PerRun] public static Action? LanguageChanged;

    public static IReadOnlyList<string> Languages => _languages;

    /// <summary>The keys of all texts that were read so far.</summary>
    public static IEnumerable<string> Keys => Assets.Library.Texts.All.Keys;

    /// <summary>One of <see cref="Languages"/>; one that there is not changes nothing.</summary>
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

    /// <summary>Whether there are texts in a language. A region after it does not matter: <c>English (Canada)</c> is English.</summary>
    public static bool HasLanguage(string name) => IndexOf(name) >= 0;

    /// <summary>The words for a key in the present language. What is no key is taken for the words themselves.</summary>
    public static string Get(string key) => TryGet(key, out var words) ? words : key;

    public static bool TryGet(string key, out string words)
    {
        var isKnown = Assets.Library.Texts.All.TryGetValue(key, out var translations);
        words = isKnown ? translations!.In(_language) : "";
        return isKnown;
    }

    /// <summary>Two sentences in a row. A full-width mark brings its own space, and with a blank after it there would be a hole.</summary>
    public static string Join(string first, string second) =>
        first is [.., var last] && FullWidthMarks.Contains(last) ? first + second : $"{first} {second}";

    /// <summary>Numbers, signs and pictures need no translation.</summary>
    public static bool IsSameInAllLanguages(string text) => !Regex.Replace(text, "<[^>]*>", "").Any(char.IsLetter);

    /// <summary>
    /// Returns the language of the first locale, such as <c>zh_CN.UTF-8</c>, in which there are texts; English if there is none.
    /// </summary>
    internal static string LanguageOf(IEnumerable<string> locales)
    {
        var found = locales.Select(static locale => Array.IndexOf(_codes, locale.Split('_', '.', '@')[0]));
        return _languages[found.FirstOrDefault(static language => language >= 0)];
    }

    private static int IndexOf(string name) => Array.IndexOf(_languages, name.Split(" (")[0]);
}

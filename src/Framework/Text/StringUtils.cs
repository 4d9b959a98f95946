/*
 * Turns identifiers, numbers, times and lists of values into readable text, and reduces text to
 * plain characters. The removing methods share Keep, which filters a text with a test for single
 * characters; Santise adds the choice of test, and Variableize builds identifiers on top of it.
 * GetNameOfInt takes off the sign and leaves the words to NameOf, which calls itself for the size
 * of each group. The fields are fixed tables of number words, so calls here do not affect each
 * other.
 */
using System.Globalization;
using System.Text;

namespace CornerOffice.Framework;

/// <summary>Methods that build, clean and format text.</summary>
public static partial class StringUtils
{
    private static readonly string[] _namesOfUnits =
    [
        "zero", "one", "two", "three", "four", "five", "six", "seven", "eight", "nine", "ten", "eleven", "twelve",
        "thirteen", "fourteen", "fifteen", "sixteen", "seventeen", "eighteen", "nineteen",
    ];

    /// <summary>
    /// Indexed by the tens digit. The first two entries keep the positions right, as NameOf takes
    /// numbers below 20 from the other table.
    /// </summary>
    private static readonly string[] _namesOfTens =
        ["zero", "ten", "twenty", "thirty", "forty", "fifty", "sixty", "seventy", "eighty", "ninety"];

    /// <summary>
    /// Must stay in descending order, because NameOf takes the largest group off first and passes
    /// the remainder on.
    /// </summary>
    private static readonly (int size, string name)[] _namesOfGroups = [(1_000_000, " million"), (1_000, " thousand"), (100, " hundred")];

    /// <summary>Returns an identifier as a title: <c>RuntimeSoundPool</c> becomes "Runtime Sound Pool".</summary>
    public static string Titelize(string? input)
    {
        if (input.IsNullOrEmpty()) return "";
        var title = new StringBuilder();
        for (var i = 0; i < input.Length; i++)
        {
            var c = input[i];
            if (!IsAsciiLetter(c) && !IsAsciiNumber(c)) continue;
            // Looks at the input, not at the title, so a skipped space still starts a word. A run
            // of capitals stays together: "XMLParser" is unchanged, and "max health" becomes "Max
            // Health".
            var beginsWord = i > 0 && (char.IsWhiteSpace(input[i - 1]) || (char.IsUpper(c) && char.IsLower(input[i - 1])));
            if (title.Length > 0 && beginsWord) title.Append(' ');
            title.Append(title.Length == 0 || beginsWord ? char.ToUpperInvariant(c) : c);
        }
        return title.ToString();
    }

    public static string RemoveWhiteSpace(string str) => Keep(str, static c => !char.IsWhiteSpace(c));

    /// <summary>Replaces typographic dashes, quotation marks and ellipses by plain ones.</summary>
    public static string ReplaceSmartCharacters(string str)
    {
        var plain = new StringBuilder(str.Length);
        foreach (var c in str)
        {
            // Handled apart from PlainForm, which can only give one character for one.
            if (c == '\u2026') plain.Append("...");
            else plain.Append(PlainForm(c));
        }
        return plain.ToString();
    }

    /// <summary>Returns the values as text, separated by commas or each on a line of its own.</summary>
    public static string GetParameterList(bool oneLine, params object?[] values) =>
        string.Join(Separator(oneLine), values.Select(StringExtensions.TextOf));

    /// <summary>Returns pairs of names and values as "name: value".</summary>
    public static string GetNamedParameterList(bool oneLine, params object?[] namesAndValues)
    {
        // Names and values must alternate. An odd number of items throws when the last name looks
        // for its value.
        var pairs = new List<string>();
        for (var i = 0; i < namesAndValues.Length; i += 2)
            pairs.Add(FormattableString.Invariant($"{namesAndValues[i]}: {StringExtensions.TextOf(namesAndValues[i + 1])}"));
        return string.Join(Separator(oneLine), pairs);
    }

    public static string SplitIntoLines(string text, int maxCharsInLine) => SplitIntoLines(text, maxCharsInLine, out _);

    /// <summary>Breaks a text into lines, at the first white space after a number of characters. Words are never split.</summary>
    public static string SplitIntoLines(string text, int maxCharsInLine, out int numLines)
    {
        numLines = 1;
        var lines = new StringBuilder(text.Length);
        var written = 0;
        foreach (var c in text)
        {
            // The limit is where a line may end, not its greatest length. With a limit of 4, "one
            // two three" becomes "one two" and "three", because the first space comes after only 3
            // characters. The line break replaces the white space.
            if (written >= maxCharsInLine && char.IsWhiteSpace(c))
            {
                lines.AppendLine();
                numLines++;
                written = 0;
                continue;
            }
            lines.Append(c);
            written++;
        }
        return lines.ToString();
    }

    /// <summary>
    /// Leaves the other letters as they are, unlike Inflector.Capitalize. An empty word throws.
    /// </summary>
    public static string Capitalise(string word) => char.ToUpperInvariant(word[0]) + word[1..];

    /// <summary>Returns a number in words, such as "one hundred and five".</summary>
    public static string GetNameOfInt(int value) => value < 0 ? "negative " + NameOf(-(long)value) : NameOf(value);

    /// <summary>Returns seconds as "mm:ss", or as "hh:mm:ss" for an hour or more.</summary>
    public static string GetTimeString(float time)
    {
        if (time <= 0) return "00:00";
        // Rounds to milliseconds, but the format then drops the part of a second: 59.9 gives
        // "00:59", while 59.9996 rounds up to "01:00".
        var span = TimeSpan.FromMilliseconds(Math.Round(time * 1000.0));
        // Total hours do not start again after a day: 90000 seconds give "25:00:00".
        var hours = (int)span.TotalHours;
        return hours > 0 ? $"{hours:00}:{span.Minutes:00}:{span.Seconds:00}" : $"{span.Minutes:00}:{span.Seconds:00}";
    }

    /// <summary>Turns text into an identifier. "Max Health!" becomes <c>_maxHealth</c> with both options.</summary>
    public static string Variableize(string input, bool lowercaseFirstLetter, bool addUnderscorePrefix)
    {
        // Accented letters are dropped here, not replaced. If no character remains, lowering the
        // first letter throws.
        var name = Santise(input, false, false);
        if (lowercaseFirstLetter) name = char.ToLowerInvariant(name[0]) + name[1..];
        return addUnderscorePrefix ? "_" + name : name;
    }

    /// <summary>
    /// Removes everything but ASCII letters, digits and underscores. If punctuation and spaces are allowed, all printable ASCII
    /// characters stay.
    /// </summary>
    public static string Santise(string? input, bool allowPunctuationAndSpaces, bool replaceDiacritics)
    {
        if (input.IsNullOrEmpty()) return "";
        // Must come before the filter, which would remove an accented letter entirely.
        if (replaceDiacritics) input = ReplaceDiacritics(input);
        return allowPunctuationAndSpaces
            ? Keep(input, static c => c is >= ' ' and <= '~')
            : Keep(input, static c => IsAsciiLetter(c) || IsAsciiNumber(c) || c == '_');
    }

    /// <summary>Returns the text without accents.</summary>
    public static string ReplaceDiacritics(string text) => string.Concat(Keep(text, static c => !IsAccent(c)).Select(Accents.Remove));

    public static bool IsVowel(char c) => "AEIOUaeiou".Contains(c);
    public static bool IsAsciiNumber(char c) => char.IsAsciiDigit(c);
    public static bool IsAsciiLetter(char c) => char.IsAsciiLetter(c);
    /// <summary>
    /// Includes symbols such as "$" and "+", but not the space.
    /// </summary>
    public static bool IsAsciiPunctuation(char c) => c is > ' ' and <= '~' && !char.IsAsciiLetterOrDigit(c);

    public static char[] GetAsciiNumbers() => AsciiWhere(IsAsciiNumber);
    public static char[] GetAsciiLetters() => AsciiWhere(IsAsciiLetter);
    public static char[] GetAsciiLowercaseLetters() => AsciiWhere(char.IsAsciiLetterLower);
    public static char[] GetUppercaseAsciiLetters() => AsciiWhere(char.IsAsciiLetterUpper);
    public static char[] GetAsciiPunctuation() => AsciiWhere(IsAsciiPunctuation);

    /// <summary>
    /// Decides by the first letter alone, in either case. The word must not be empty.
    /// </summary>
    public static string AddArticle(string word) => (IsVowel(word[0]) ? "an " : "a ") + word;

    /// <summary>
    /// Needs a value of 0 or more. It is a long because the negated lowest int does not fit an int.
    /// For 2105, the groups give "two thousand one hundred", and the remaining 5 adds " and five".
    /// </summary>
    private static string NameOf(long value)
    {
        if (value < 20) return _namesOfUnits[value];

        var name = "";
        foreach (var (size, groupName) in _namesOfGroups)
        {
            if (value < size) continue;
            if (name != "") name += " ";
            name += NameOf(value / size) + groupName;
            value %= size;
        }
        // Nothing is left after the groups, so 300 stays "three hundred". Zero itself has already
        // returned above.
        if (value == 0) return name;
        if (name != "") name += " and ";
        if (value < 20) return name + _namesOfUnits[value];
        name += _namesOfTens[value / 10];
        return value % 10 == 0 ? name : name + "-" + _namesOfUnits[value % 10];
    }

    private static char PlainForm(char c) => c switch
    {
        '\u2013' or '\u2014' or '\u2015' => '-',
        '\u2017' => '_',
        '\u2018' or '\u2019' or '\u201B' or '\u2032' => '\'',
        '\u201A' => ',',
        '\u201C' or '\u201D' or '\u201E' or '\u2033' => '"',
        _ => c,
    };

    /// <summary>
    /// Finds accents that are characters of their own, following their letter. A letter and accent
    /// stored as one character is not matched, and goes on to Accents.Remove.
    /// </summary>
    private static bool IsAccent(char c) => CharUnicodeInfo.GetUnicodeCategory(c) == UnicodeCategory.NonSpacingMark;
    private static string Separator(bool oneLine) => oneLine ? ", " : Environment.NewLine;
    private static string Keep(string text, Func<char, bool> wanted) => string.Concat(text.Where(wanted));
    /// <summary>
    /// Tests the 128 ASCII codes in ascending order, so the arrays are sorted by code, with upper
    /// case before lower case. Each call builds a new array.
    /// </summary>
    private static char[] AsciiWhere(Func<char, bool> wanted) =>
        Enumerable.Range(0, 128).Select(code => (char)code).Where(wanted).ToArray();
}

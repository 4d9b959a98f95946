namespace CornerOffice.Engine;

/// <summary>
/// Decides where a line may end: after spaces and hyphens, and before and after Chinese characters. Punctuation stays with its word.
/// </summary>
internal static class LineBreaks
{
    private const string NeverFirst = "，。！？、；：）》」』】”’…·,.!?;:)%";
    private const string NeverLast = "（《「『【“‘($";

    public static bool AllowedBetween(char before, char after)
    {
        if (after is ' ' or '\n') return false;
        if (before is ' ' or '-') return true;
        return (IsChinese(before) || IsChinese(after)) && !NeverFirst.Contains(after) && !NeverLast.Contains(before);
    }

    /// <summary>Returns whether a character is Chinese. Japanese and Korean characters count, too.</summary>
    public static bool IsChinese(char character) => character >= '\u2e80';
}

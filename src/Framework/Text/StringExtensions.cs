using System.Diagnostics.CodeAnalysis;
using System.Text;

namespace CornerOffice.Framework;

/// <summary>Methods that search and change text. All comparisons are ordinal.</summary>
public static class StringExtensions
{
    public static bool IsNullOrEmpty([NotNullWhen(false)] this string? s) => string.IsNullOrEmpty(s);

    public static string Combine(this string[] strings) => string.Concat(strings);
    public static string Combine(this string[] strings, char seperator) => string.Join(seperator, strings);

    public static string RemoveFromStart(this string s, string substring) =>
        s.StartsWith(substring, StringComparison.Ordinal) ? s[substring.Length..] : s;

    public static string RemoveFromEnd(this string s, string substring) =>
        s.EndsWith(substring, StringComparison.Ordinal) ? s[..^substring.Length] : s;

    /// <summary>Returns the text before the last occurrence of a character or substring, or the whole text when there is none.</summary>
    public static string TrimFromLastIndexOF(this string s, char c) => Before(s, s.LastIndexOf(c));

    /// <inheritdoc cref="TrimFromLastIndexOF(string, char)"/>
    public static string TrimFromLastIndexOF(this string s, string substring) =>
        Before(s, s.LastIndexOf(substring, StringComparison.Ordinal));

    /// <summary>Returns how often a text occurs without overlaps: "aaa" contains "aa" once.</summary>
    public static int CountOccurencesOf(this string s, string substring)
    {
        ArgumentException.ThrowIfNullOrEmpty(substring);
        var count = 0;
        for (var at = 0; (at = s.IndexOf(substring, at, StringComparison.Ordinal)) >= 0; at += substring.Length) count++;
        return count;
    }

    public static int CountOccurencesOf(this string s, char c) => s.AsSpan().Count(c);

    /// <summary>Returns the position of the n-th occurrence, counted from 1, or -1 when there are fewer. Occurrences may overlap.</summary>
    public static int NthIndexOf(this string s, int n, string match)
    {
        var at = -1;
        for (var found = 0; found < n; found++)
        {
            if (at == s.Length) return -1;
            at = s.IndexOf(match, at + 1, StringComparison.Ordinal);
            if (at < 0) return -1;
        }
        return at;
    }

    /// <inheritdoc cref="NthIndexOf(string, int, string)"/>
    public static int NthIndexOf(this string s, int n, char c) => s.NthIndexOf(n, c.ToString());

    /// <summary>Appends the text of each object, or "null".</summary>
    public static StringBuilder Append(this StringBuilder builder, object? obj1, object? obj2) =>
        builder.Append(TextOf(obj1)).Append(TextOf(obj2));

    /// <inheritdoc cref="Append(StringBuilder, object, object)"/>
    public static StringBuilder Append(this StringBuilder builder, object? obj1, object? obj2, object? obj3) =>
        builder.Append(obj1, obj2).Append(TextOf(obj3));

    /// <inheritdoc cref="Append(StringBuilder, object, object)"/>
    public static StringBuilder AppendLine(this StringBuilder builder, object? obj1, object? obj2) =>
        builder.Append(obj1, obj2).AppendLine();

    /// <inheritdoc cref="Append(StringBuilder, object, object)"/>
    public static StringBuilder AppendLine(this StringBuilder builder, object? obj1, object? obj2, object? obj3) =>
        builder.Append(obj1, obj2, obj3).AppendLine();

    /// <summary>Returns the text of an object, or "null". Numbers look the same in every country.</summary>
    internal static string TextOf(object? thing) => thing is null ? "null" : FormattableString.Invariant($"{thing}");

    private static string Before(string s, int index) => index < 0 ? s : s[..index];
}

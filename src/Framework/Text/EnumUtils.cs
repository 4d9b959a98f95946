using System.Diagnostics.CodeAnalysis;

namespace CornerOffice.Framework;

/// <summary>How many members an enumeration has, and which comes next.</summary>
public static class EnumUtils
{
    private static readonly Dictionary<Type, int> _enumLengths = [];

    public static int GetCount<T>() where T : struct, Enum => GetCount(typeof(T));

    public static int GetCount(Type enumType)
    {
        if (!_enumLengths.TryGetValue(enumType, out var count)) _enumLengths[enumType] = count = Enum.GetValues(enumType).Length;
        return count;
    }

    /// <summary>The member after this one; the first follows the last. For members numbered from 0 without gaps.</summary>
    public static T GetNextValueWrapped<T>(T currentValue) where T : struct, Enum =>
        (T)Enum.ToObject(typeof(T), MathUtils.Wrap(Convert.ToInt32(currentValue) + 1, 0, GetCount<T>() - 1));

    /// <summary>Reads a member's exact name, a number, or names with commas between them; false for anything else.</summary>
    public static bool TryParse(Type? enumType, string? enumName, [NotNullWhen(true)] out object? enumObject)
    {
        enumObject = null;
        return enumType is { IsEnum: true } && Enum.TryParse(enumType, enumName, out enumObject);
    }
}

using System.Diagnostics.CodeAnalysis;

namespace CornerOffice.Framework;

/// <summary>Methods that count the members of an enumeration and find the next one.</summary>
public static class EnumUtils
{
    private static readonly Dictionary<Type, int> _enumLengths = [];

    public static int GetCount<T>() where T : struct, Enum => GetCount(typeof(T));

    public static int GetCount(Type enumType)
    {
        if (!_enumLengths.TryGetValue(enumType, out var count)) _enumLengths[enumType] = count = Enum.GetValues(enumType).Length;
        return count;
    }

    /// <summary>Returns the member after this one. The first follows the last. The members must be numbered from 0 without gaps.</summary>
    public static T GetNextValueWrapped<T>(T currentValue) where T : struct, Enum =>
        (T)Enum.ToObject(typeof(T), MathUtils.Wrap(Convert.ToInt32(currentValue) + 1, 0, GetCount<T>() - 1));

    /// <summary>Reads an exact member name, a number, or several names with commas between them. Returns false for anything else.</summary>
    public static bool TryParse(Type? enumType, string? enumName, [NotNullWhen(true)] out object? enumObject)
    {
        enumObject = null;
        return enumType is { IsEnum: true } && Enum.TryParse(enumType, enumName, out enumObject);
    }
}

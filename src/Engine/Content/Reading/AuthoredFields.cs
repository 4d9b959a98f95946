using System.Collections.Concurrent;
using System.Reflection;

namespace CornerOffice.Engine;

/// <summary>Which fields of a type are content: read from files, and copied with their object.</summary>
internal static class AuthoredFields
{
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly ConcurrentDictionary<Type, FieldInfo[]> _known = new();

    /// <summary>Those of the base classes first, each in the order in which they are declared.</summary>
    public static FieldInfo[] Of(Type type)
    {
        return _known.GetOrAdd(type, static type =>
        {
            var inherited = type.BaseType is null || type.BaseType == typeof(object) ? [] : Of(type.BaseType);
            return [.. inherited, .. type.GetFields(Own).Where(IsAuthored)];
        });
    }

    private static bool IsAuthored(FieldInfo field)
    {
        if (field.IsInitOnly || typeof(Delegate).IsAssignableFrom(field.FieldType)) return false;
        if (!field.IsPublic) return field.IsDefined(typeof(AuthoredAttribute));
        return !field.IsDefined(typeof(NotAuthoredAttribute)) && !field.IsDefined(typeof(PerRunAttribute));
    }
}

using System.Collections.Concurrent;
using System.Reflection;

namespace CornerOffice.Engine;

/// <summary>Finds the fields of a type that are content: they are read from files, and copied with their object.</summary>
internal static class AuthoredFields
{
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly ConcurrentDictionary<Type, FieldInfo[]> _known = new();

    /// <summary>Returns the fields in the order of their declaration, those of base classes first.</summary>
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

using System.Collections.Concurrent;
using System.Reflection;

namespace CornerOffice.Framework;

/// <summary>Types by name, and what of them is kept in files.</summary>
public static class TypeUtils
{
    private static readonly ConcurrentDictionary<string, Type> _typeCache = [];

    /// <summary>The type of a full name in any loaded assembly; null where there is none.</summary>
    public static Type? GetTypeFromName(string typeName)
    {
        if (_typeCache.TryGetValue(typeName, out var known)) return known;
        var found = AppDomain.CurrentDomain.GetAssemblies().Select(assembly => assembly.GetType(typeName))
            .FirstOrDefault(type => type is not null);
        if (found is not null) _typeCache[typeName] = found;
        return found;
    }

    public static FieldInfo[] GetSerializedFields<T>() => GetSerializedFields(typeof(T));

    /// <summary>The public fields, then the others that are marked as authored.</summary>
    public static FieldInfo[] GetSerializedFields(Type type)
    {
        var authored = type.GetFields(BindingFlags.Instance | BindingFlags.NonPublic)
            .Where(field => field.IsDefined(typeof(AuthoredAttribute)));
        return [.. type.GetFields(BindingFlags.Instance | BindingFlags.Public), .. authored];
    }
}

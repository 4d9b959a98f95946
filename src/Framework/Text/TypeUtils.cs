using System.Collections.Concurrent;
using System.Reflection;

namespace CornerOffice.Framework;

/// <summary>Methods that find types by name, and the fields of a type that files store.</summary>
public static class TypeUtils
{
    private static readonly ConcurrentDictionary<string, Type> _typeCache = [];

    /// <summary>Searches all loaded assemblies for a type by its full name. Returns null if there is none.</summary>
    public static Type? GetTypeFromName(string typeName)
    {
        if (_typeCache.TryGetValue(typeName, out var known)) return known;
        var found = AppDomain.CurrentDomain.GetAssemblies().Select(assembly => assembly.GetType(typeName))
            .FirstOrDefault(type => type is not null);
        if (found is not null) _typeCache[typeName] = found;
        return found;
    }

    public static FieldInfo[] GetSerializedFields<T>() => GetSerializedFields(typeof(T));

    /// <summary>Returns the public fields, then the private ones that are marked as authored.</summary>
    public static FieldInfo[] GetSerializedFields(Type type)
    {
        var authored = type.GetFields(BindingFlags.Instance | BindingFlags.NonPublic)
            .Where(field => field.IsDefined(typeof(AuthoredAttribute)));
        return [.. type.GetFields(BindingFlags.Instance | BindingFlags.Public), .. authored];
    }
}

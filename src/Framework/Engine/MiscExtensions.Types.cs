using System.Reflection;

namespace CornerOffice.Framework;

/// <summary>What the platform knows about types, private members of base types included.</summary>
public static partial class MiscExtensions
{
    public static FieldInfo? GetFieldIncludingParentTypes(this Type type, string fieldName, BindingFlags flags) =>
        GetLevels(type, false).Select(level => level.GetField(fieldName, flags | BindingFlags.DeclaredOnly))
            .FirstOrDefault(field => field is not null);

    public static PropertyInfo? GetPropertyIncludingParentTypes(this Type type, string name, BindingFlags flags) =>
        GetLevels(type, false).Select(level => level.GetProperty(name, flags | BindingFlags.DeclaredOnly))
            .FirstOrDefault(property => property is not null);

    /// <summary>The type's own fields, then those of each type above it; without the engine's, if so wished.</summary>
    public static FieldInfo[] GetFieldsIncludingParentTypes(this Type type, BindingFlags flags, bool dontIncludeEngineObjectFields) =>
        GetLevels(type, dontIncludeEngineObjectFields).SelectMany(level => level.GetFields(flags | BindingFlags.DeclaredOnly)).ToArray();

    /// <summary>The type's own properties, then those of each type above it; without the engine's, if so wished.</summary>
    public static PropertyInfo[] GetPropertiesIncludingParentTypes(this Type type, BindingFlags flags,
        bool dontIncludeEngineObjectFields) =>
        GetLevels(type, dontIncludeEngineObjectFields).SelectMany(level => level.GetProperties(flags | BindingFlags.DeclaredOnly))
            .ToArray();

    public static T? GetAttribute<T>(this FieldInfo field, bool inherit) where T : Attribute =>
        field.GetCustomAttributes<T>(inherit).FirstOrDefault();

    public static bool IsTypeOf<T>(this object obj) => obj is T;
    public static bool IsTypeOf<T>(this Type childType) => childType.IsTypeOf(typeof(T));
    public static bool IsTypeOf(this Type childType, Type parentType) => parentType.IsAssignableFrom(childType);

    /// <summary>All types of the game and its engine that a variable of this type can hold, but itself.</summary>
    public static Type[] GetAllSubtypesInEngineAssemblies(this Type type, bool includeAbstractType, bool includeGenericTypes) =>
        AppDomain.CurrentDomain.GetAssemblies().Where(IsOfTheGame)
            .SelectMany(assembly => GetSubtypes(type, assembly, includeAbstractType, includeGenericTypes)).ToArray();

    /// <summary>All types of this library that a variable of this type can hold, but itself.</summary>
    public static Type[] GetAllSubtypesInCurrentAssembly(this Type type, bool includeAbstractType, bool includeGenericTypes) =>
        GetSubtypes(type, typeof(MiscExtensions).Assembly, includeAbstractType, includeGenericTypes).ToArray();

    /// <summary>Whether the game's own people wrote it, rather than the makers of the platform or a library.</summary>
    internal static bool IsOfTheGame(Assembly assembly) => assembly.GetName().Name!.StartsWith("CornerOffice", StringComparison.Ordinal);

    private static IEnumerable<Type> GetLevels(Type type, bool withoutEngine)
    {
        for (var level = type; level is not null && level != typeof(object); level = level.BaseType)
        {
            if (withoutEngine && level.IsTypeOf<EngineObject>() && level.Assembly == typeof(EngineObject).Assembly) yield break;
            yield return level;
        }
    }

    private static IEnumerable<Type> GetSubtypes(Type type, Assembly assembly, bool includeAbstractType, bool includeGenericTypes) =>
        assembly.GetTypes().Where(candidate => candidate != type && candidate.IsTypeOf(type)
            && (includeAbstractType || !candidate.IsAbstract) && (includeGenericTypes || !candidate.IsGenericType));
}

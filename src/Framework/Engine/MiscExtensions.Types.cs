using System.Reflection;

namespace CornerOffice.Framework;

/// <content>Finds the members and subtypes of types. That includes private members of base types.</content>
public static partial class MiscExtensions
{
    public static FieldInfo? GetFieldIncludingParentTypes(this Type type, string fieldName, BindingFlags flags) =>
        GetLevels(type, false).Select(level => level.GetField(fieldName, flags | BindingFlags.DeclaredOnly))
            .FirstOrDefault(field => field is not null);

    public static PropertyInfo? GetPropertyIncludingParentTypes(this Type type, string name, BindingFlags flags) =>
        GetLevels(type, false).Select(level => level.GetProperty(name, flags | BindingFlags.DeclaredOnly))
            .FirstOrDefault(property => property is not null);

    /// <summary>
    /// Returns the fields of the type, then those of each base type. Fields of the engine's own base types can be left out.
    /// </summary>
    public static FieldInfo[] GetFieldsIncludingParentTypes(this Type type, BindingFlags flags, bool dontIncludeEngineObjectFields) =>
        GetLevels(type, dontIncludeEngineObjectFields).SelectMany(level => level.GetFields(flags | BindingFlags.DeclaredOnly)).ToArray();

    /// <summary>
    /// Returns the properties of the type, then those of each base type. Properties of the engine's own base types can be left out.
    /// </summary>
    public static PropertyInfo[] GetPropertiesIncludingParentTypes(this Type type, BindingFlags flags,
        bool dontIncludeEngineObjectFields) =>
        GetLevels(type, dontIncludeEngineObjectFields).SelectMany(level => level.GetProperties(flags | BindingFlags.DeclaredOnly))
            .ToArray();

    public static T? GetAttribute<T>(this FieldInfo field, bool inherit) where T : Attribute =>
        field.GetCustomAttributes<T>(inherit).FirstOrDefault();

    public static bool IsTypeOf<T>(this object obj) => obj is T;
    public static bool IsTypeOf<T>(this Type childType) => childType.IsTypeOf(typeof(T));
    public static bool IsTypeOf(this Type childType, Type parentType) => parentType.IsAssignableFrom(childType);

    /// <summary>Returns all types of the game and its engine that derive from a type or implement it, without that type itself.</summary>
    public static Type[] GetAllSubtypesInEngineAssemblies(this Type type, bool includeAbstractType, bool includeGenericTypes) =>
        AppDomain.CurrentDomain.GetAssemblies().Where(IsOfTheGame)
            .SelectMany(assembly => GetSubtypes(type, assembly, includeAbstractType, includeGenericTypes)).ToArray();

    /// <summary>Returns all types of this library that derive from a type or implement it, without that type itself.</summary>
    public static Type[] GetAllSubtypesInCurrentAssembly(this Type type, bool includeAbstractType, bool includeGenericTypes) =>
        GetSubtypes(type, typeof(MiscExtensions).Assembly, includeAbstractType, includeGenericTypes).ToArray();

    /// <summary>Whether an assembly belongs to the game instead of the platform or another library.</summary>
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

using System.Collections.Concurrent;
using System.Collections.ObjectModel;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace CornerOffice.Framework;

/// <summary>
/// The .NET collections that are written as a list of their elements or, if they are dictionaries, as their keys and values. Other
/// collections are written as objects with fields.
/// </summary>
internal static class JSONCollections
{
    private static readonly HashSet<Type> _definitions =
    [
        typeof(List<>), typeof(Collection<>), typeof(ObservableCollection<>), typeof(LinkedList<>), typeof(HashSet<>),
        typeof(SortedSet<>), typeof(Dictionary<,>), typeof(OrderedDictionary<,>), typeof(SortedDictionary<,>), typeof(SortedList<,>),
        typeof(ConcurrentDictionary<,>),
    ];

    private static readonly Type[] _usualDefinitions = [typeof(List<>), typeof(HashSet<>), typeof(Dictionary<,>)];

    /// <summary>Returns the collection type that a type is or derives from, or null for any other type.</summary>
    public static Type? BaseOf(Type type)
    {
        for (var level = type; level is not null; level = level.BaseType)
            if (level.IsGenericType && _definitions.Contains(level.GetGenericTypeDefinition())) return level;
        return null;
    }

    /// <summary>Returns the type that is created for a variable: the variable's own, or the usual collection for an interface.</summary>
    public static Type MadeFor(Type variable)
    {
        if (!variable.IsInterface || !variable.IsGenericType || !variable.IsTypeOf<IEnumerable>()) return variable;
        var arguments = variable.GetGenericArguments();
        return _usualDefinitions.Where(usual => usual.GetGenericArguments().Length == arguments.Length)
            .Select(usual => usual.MakeGenericType(arguments)).FirstOrDefault(made => made.IsTypeOf(variable)) ?? variable;
    }

    /// <summary>
    /// Returns the value itself if a JSON text may name its type (see <see cref="JSONTypes"/>). For any other value, such as a LINQ
    /// query, returns a list, set or dictionary with the same elements. If none of these fits the variable, returns the value itself.
    /// </summary>
    public static object WithNamedType(object obj, Type variable)
    {
        var type = obj.GetType();
        if (JSONTypes.MayBeNamed(type)) return obj;
        var known = type.IsVisible ? [variable] : type.GetInterfaces().Prepend(variable);
        var made = known.Select(MadeFor).FirstOrDefault(made => !made.IsInterface && made != variable && made.IsTypeOf(variable));
        return made is null ? obj : Activator.CreateInstance(made, obj)!;
    }

    /// <summary>Whether values of a variable's type are usually written as their elements.</summary>
    public static bool IsCollection(Type variable) => variable.IsArray || BaseOf(MadeFor(variable)) is not null;

    /// <summary>
    /// Whether a value is a set or dictionary that could not be read back, such as a <c>FrozenSet</c>. Its fields depend on hash codes,
    /// which differ in each run of the program.
    /// </summary>
    public static bool IsBoundToThisRun(object obj)
    {
        var type = obj.GetType();
        return !JSONTypes.MayBeNamed(type) && (obj is IDictionary || type.GetInterface(typeof(ISet<>).Name) is not null);
    }

    /// <summary>
    /// Whether a field is declared by a .NET collection. Such fields only store the elements, which are written in another way.
    /// </summary>
    public static bool KeepsElements(FieldInfo field) => BaseOf(field.DeclaringType!) == field.DeclaringType;

    /// <summary>Returns the comparer of a collection, or null if it has the default one or none.</summary>
    public static object? ComparerOf(object collection)
    {
        if (BaseOf(collection.GetType()) is not { } kind || ComparerTypeOf(kind) is not { } type) return null;
        var comparer = kind.GetProperty(nameof(HashSet<>.Comparer))!.GetValue(collection)!;
        return JSONComparers.DefaultOf(type).Equals(comparer) ? null : comparer;
    }

    /// <summary>Returns an empty collection. Only the constructor of its .NET base type runs, and none of the game's.</summary>
    public static object Make(Type type, object? comparer)
    {
        var collection = RuntimeHelpers.GetUninitializedObject(type);
        Construct(collection, BaseOf(type)!, comparer);
        return collection;
    }

    /// <summary>Runs the constructor of the .NET base type on a collection.</summary>
    public static void Construct(object collection, Type kind, object? comparer)
    {
        if (comparer is null) kind.GetConstructor(Type.EmptyTypes)!.Invoke(collection, null);
        else kind.GetConstructor([ComparerTypeOf(kind)!])!.Invoke(collection, [comparer]);
    }

    /// <summary>Returns the type of comparer that a collection type accepts, or null if it has none.</summary>
    public static Type? ComparerTypeOf(Type kind) => kind.GetConstructors().Select(static constructor => constructor.GetParameters())
        .FirstOrDefault(static parameters => parameters is [var only] && JSONComparers.IsComparer(only.ParameterType))?[0].ParameterType;
}

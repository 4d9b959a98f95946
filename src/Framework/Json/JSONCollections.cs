using System.Collections.Concurrent;
using System.Collections.ObjectModel;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace CornerOffice.Framework;

/// <summary>The platform's collections that are written as their elements. All others are objects with fields.</summary>
internal static class JSONCollections
{
    private static readonly HashSet<Type> _definitions =
    [
        typeof(List<>), typeof(Collection<>), typeof(ObservableCollection<>), typeof(LinkedList<>), typeof(HashSet<>),
        typeof(SortedSet<>), typeof(Dictionary<,>), typeof(OrderedDictionary<,>), typeof(SortedDictionary<,>), typeof(SortedList<,>),
        typeof(ConcurrentDictionary<,>),
    ];

    private static readonly Type[] _usualDefinitions = [typeof(List<>), typeof(HashSet<>), typeof(Dictionary<,>)];

    /// <summary>The one that a type is or derives from; null for any other type.</summary>
    public static Type? BaseOf(Type type)
    {
        for (var level = type; level is not null; level = level.BaseType)
            if (level.IsGenericType && _definitions.Contains(level.GetGenericTypeDefinition())) return level;
        return null;
    }

    /// <summary>What is made for a variable of a type: that very type, or the usual collection for an interface.</summary>
    public static Type MadeFor(Type variable)
    {
        if (!variable.IsInterface || !variable.IsGenericType || !variable.IsTypeOf<IEnumerable>()) return variable;
        var arguments = variable.GetGenericArguments();
        return _usualDefinitions.Where(usual => usual.GetGenericArguments().Length == arguments.Length)
            .Select(usual => usual.MakeGenericType(arguments)).FirstOrDefault(made => made.IsTypeOf(variable)) ?? variable;
    }

    /// <summary>
    /// The value itself. What only the compiler or the platform can name, such as a query, is known by its elements, and the
    /// usual collection with these is as good.
    /// </summary>
    public static object WithNamedType(object obj, Type variable)
    {
        var type = obj.GetType();
        if (JSONTypes.MayBeNamed(type)) return obj;
        var known = type.IsVisible ? [variable] : type.GetInterfaces().Prepend(variable);
        var made = known.Select(MadeFor).FirstOrDefault(made => !made.IsInterface && made != variable && made.IsTypeOf(variable));
        return made is null ? obj : Activator.CreateInstance(made, obj)!;
    }

    /// <summary>Whether what a variable of a type holds is usually written as its elements.</summary>
    public static bool IsCollection(Type variable) => variable.IsArray || BaseOf(MadeFor(variable)) is not null;

    /// <summary>Whether the platform keeps a collection's elements where the next run of the program would not look for them.</summary>
    public static bool IsBoundToThisRun(object obj)
    {
        var type = obj.GetType();
        return !JSONTypes.MayBeNamed(type) && (obj is IDictionary || type.GetInterface(typeof(ISet<>).Name) is not null);
    }

    /// <summary>Whether a field is the platform's own way to keep a collection's elements.</summary>
    public static bool KeepsElements(FieldInfo field) => BaseOf(field.DeclaringType!) == field.DeclaringType;

    /// <summary>What a collection sorts or tells apart its elements by; null for the usual way.</summary>
    public static object? ComparerOf(object collection)
    {
        if (BaseOf(collection.GetType()) is not { } kind || ComparerTypeOf(kind) is not { } type) return null;
        var comparer = kind.GetProperty(nameof(HashSet<>.Comparer))!.GetValue(collection)!;
        return JSONComparers.DefaultOf(type).Equals(comparer) ? null : comparer;
    }

    /// <summary>An empty collection. No constructor of the game's runs, only that of the platform's part.</summary>
    public static object Make(Type type, object? comparer)
    {
        var collection = RuntimeHelpers.GetUninitializedObject(type);
        Construct(collection, BaseOf(type)!, comparer);
        return collection;
    }

    /// <summary>Makes the platform's part of a collection as good as new.</summary>
    public static void Construct(object collection, Type kind, object? comparer)
    {
        if (comparer is null) kind.GetConstructor(Type.EmptyTypes)!.Invoke(collection, null);
        else kind.GetConstructor([ComparerTypeOf(kind)!])!.Invoke(collection, [comparer]);
    }

    /// <summary>The type of what a kind of collection sorts or tells apart its elements by; null where it does neither.</summary>
    public static Type? ComparerTypeOf(Type kind) => kind.GetConstructors().Select(static constructor => constructor.GetParameters())
        .FirstOrDefault(static parameters => parameters is [var only] && JSONComparers.IsComparer(only.ParameterType))?[0].ParameterType;
}

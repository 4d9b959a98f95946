using System.Collections.Concurrent;
using System.Collections.ObjectModel;
using System.Reflection.Metadata;
using System.Runtime.CompilerServices;

namespace CornerOffice.Framework;

/// <summary>The types that a JSON text may name: the game's own, and types of the platform that only hold values.</summary>
internal static class JSONTypes
{
    private static readonly HashSet<Type> _holders =
    [
        typeof(object), typeof(string), typeof(decimal), typeof(DateTime), typeof(DateTimeOffset), typeof(DateOnly), typeof(TimeOnly),
        typeof(TimeSpan), typeof(Guid), typeof(Type), typeof(Nullable<>), typeof(KeyValuePair<,>), typeof(List<>), typeof(LinkedList<>),
        typeof(Collection<>), typeof(ObservableCollection<>), typeof(ReadOnlyCollection<>), typeof(Queue<>), typeof(Stack<>),
        typeof(PriorityQueue<,>), typeof(HashSet<>), typeof(SortedSet<>), typeof(Dictionary<,>), typeof(OrderedDictionary<,>),
        typeof(SortedDictionary<,>), typeof(SortedList<,>), typeof(ConcurrentDictionary<,>), typeof(ReadOnlyDictionary<,>),
    ];

    private static readonly TypeNameParseOptions _nameLimits = new() { MaxNodes = 100 };
    private static readonly ConcurrentDictionary<Type, bool> _mayBeNamed = [];

    public static bool MayBeNamed(Type type) => _mayBeNamed.GetOrAdd(type, IsOfTheGameOrHolder);

    /// <summary>
    /// Whether the type is abstract, an interface or <c>object</c>, so that values in a variable of this type have a more specific type.
    /// </summary>
    public static bool HasOnlySubtypes(Type type) => type.IsAbstract || type == typeof(object);

    public static string NameOf(Type type) => MayBeNamed(type)
        ? type.ToString()
        : throw new JSONSerializationException($"A JSON text must not name the type {type}, so the value could not be read back");

    /// <summary>
    /// Returns the type with the given name. Throws an exception if a text must not name it, or if the variable cannot hold it.
    /// </summary>
    public static Type Find(string? name, Type variable)
    {
        var type = TypeName.TryParse(name, out var parsed, _nameLimits) ? Find(parsed) : null;
        if (type is null || !MayBeNamed(type)) throw new JSONSerializationException($"There is no type {name} that may be read");
        return type.IsTypeOf(variable) ? type : throw new InvalidCastException($"{type} is no {variable}");
    }

    /// <summary>
    /// Returns the type with the given name, or null. Only loaded assemblies are searched, whichever assembly the name asks for.
    /// </summary>
    private static Type? Find(TypeName name)
    {
        if (name.IsSimple) return TypeUtils.GetTypeFromName(name.FullName);
        if (name.IsConstructedGenericType)
        {
            var arguments = name.GetGenericArguments().SelectArray(Find);
            return arguments.Contains(null) ? null : Find(name.GetGenericTypeDefinition())?.MakeGenericType(arguments!);
        }
        if (!name.IsArray) return null;
        var elementType = Find(name.GetElementType());
        return name.IsSZArray ? elementType?.MakeArrayType() : elementType?.MakeArrayType(name.GetArrayRank());
    }

    private static bool IsOfTheGameOrHolder(Type type)
    {
        if (type.IsArray) return MayBeNamed(type.GetElementType()!);
        if (!type.GetGenericArguments().All(MayBeNamed)) return false;

        // Types that the compiler creates for a whole assembly are excluded, since other assemblies have types with the same names.
        if (MiscExtensions.IsOfTheGame(type.Assembly)) return type.IsNested || !type.IsDefined(typeof(CompilerGeneratedAttribute), false);
        return type.IsPrimitive || type.IsEnum || type.IsInterface || type.IsTypeOf<ITuple>()
            || _holders.Contains(type.IsGenericType ? type.GetGenericTypeDefinition() : type);
    }
}

using System.Collections.Concurrent;
using System.Collections.ObjectModel;
using System.Reflection.Metadata;
using System.Runtime.CompilerServices;

namespace CornerOffice.Framework;

/// <summary>The types that a text may name: the game's own, and those of the platform that only hold values.</summary>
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

    /// <summary>Whether every value that a variable of the type holds is of another one.</summary>
    public static bool HasOnlySubtypes(Type type) => type.IsAbstract || type == typeof(object);

    public static string NameOf(Type type) => MayBeNamed(type)
        ? type.ToString()
        : throw new JSONSerializationException($"{type} could not be read back where the variable's own type is another");

    /// <summary>The type of a name, if a text may name it and a variable can hold it.</summary>
    public static Type Find(string? name, Type variable)
    {
        var type = TypeName.TryParse(name, out var parsed, _nameLimits) ? Find(parsed) : null;
        if (type is null || !MayBeNamed(type)) throw new JSONSerializationException($"There is no type {name} that may be read");
        return type.IsTypeOf(variable) ? type : throw new InvalidCastException($"{type} is no {variable}");
    }

    /// <summary>Only among what is loaded, whatever assembly the name asks for.</summary>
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

        // What the compiler makes for a whole assembly has the same name in another.
        if (MiscExtensions.IsOfTheGame(type.Assembly)) return type.IsNested || !type.IsDefined(typeof(CompilerGeneratedAttribute), false);
        return type.IsPrimitive || type.IsEnum || type.IsInterface || type.IsTypeOf<ITuple>()
            || _holders.Contains(type.IsGenericType ? type.GetGenericTypeDefinition() : type);
    }
}

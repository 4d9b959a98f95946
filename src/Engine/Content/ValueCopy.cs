using System.Linq.Expressions;
using System.Reflection;

namespace CornerOffice.Engine;

/// <summary>How values of a type are copied with their owner: collections and records deep, references into the tree led into the copy.</summary>
internal static class ValueCopy<T>
{
    public static readonly Func<T, Originals, T> Make = Choose();

    private static Func<T, Originals, T> Choose()
    {
        var type = typeof(T);
        if (ValueCopies.AreShared(type)) return static (value, _) => value;
        if (type.IsArray) return Use(nameof(ValueCopies.Array), type.GetElementType()!);
        if (type.IsValueType) return CompileStruct();
        if (typeof(EngineObject).IsAssignableFrom(type)) return Use(nameof(ValueCopies.Follow), type);
        if (type.IsAbstract || type.IsInterface) return Use(nameof(ValueCopies.Any), type);
        if (ValueCopies.ArgumentsOf(typeof(IDictionary<,>), type) is [var key, var item]) return Use(nameof(ValueCopies.Map), type, key, item);
        if (ValueCopies.ArgumentsOf(typeof(ICollection<>), type) is [var member]) return Use(nameof(ValueCopies.Collection), type, member);
        return Use(nameof(ValueCopies.Record), type);
    }

    private static Func<T, Originals, T> Use(string method, params Type[] arguments) =>
        typeof(ValueCopies).GetMethod(method)!.MakeGenericMethod(arguments).CreateDelegate<Func<T, Originals, T>>();

    /// <summary>A structure is copied whole; then those of its fields follow that hold something of their owner's.</summary>
    private static Func<T, Originals, T> CompileStruct()
    {
        var (source, copies, copy) = (Expression.Parameter(typeof(T)), Expression.Parameter(typeof(Originals)), Expression.Variable(typeof(T)));
        var steps = new List<Expression> { Expression.Assign(copy, source) };
        foreach (var field in typeof(T).GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
            if (!field.IsInitOnly && !ValueCopies.AreShared(field.FieldType))
                steps.Add(Expression.Assign(Expression.Field(copy, field), CopyPlan.Copied(Expression.Field(source, field), copies)));
        steps.Add(copy);
        return Expression.Lambda<Func<T, Originals, T>>(Expression.Block([copy], steps), source, copies).Compile();
    }
}

/// <summary>The ways of copying, one for each sort of type.</summary>
internal static class ValueCopies
{
    private static readonly Dictionary<Type, Func<object, Originals, object>> _boxed = [];

    /// <summary>Whether owner and copy can hold the same value: plain data, texts, data assets, and classes that nobody can make empty, such as curves.</summary>
    public static bool AreShared(Type type)
    {
        if (type.IsPrimitive || type.IsEnum || type == typeof(string) || typeof(Delegate).IsAssignableFrom(type)) return true;
        if (typeof(EngineObject).IsAssignableFrom(type)) return typeof(DataAsset).IsAssignableFrom(type);
        if (type.IsArray || type.IsAbstract || type.IsInterface) return false;
        if (!type.IsValueType) return type != typeof(object) && type.GetConstructor(Type.EmptyTypes) is null;
        return type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic).All(field => AreShared(field.FieldType));
    }

    public static Type[]? ArgumentsOf(Type generic, Type type) =>
        type.GetInterfaces().FirstOrDefault(i => i.IsGenericType && i.GetGenericTypeDefinition() == generic)?.GetGenericArguments();

    public static T Follow<T>(T value, Originals copies) where T : EngineObject? => copies.Follow(value);

    public static T[]? Array<T>(T[]? source, Originals copies)
    {
        if (source is null || source.Length == 0) return source;
        if (AreShared(typeof(T))) return (T[])source.Clone();
        var copy = new T[source.Length];
        for (var i = 0; i < copy.Length; i++) copy[i] = ValueCopy<T>.Make(source[i], copies);
        return copy;
    }

    public static TCollection? Collection<TCollection, T>(TCollection? source, Originals copies) where TCollection : class, ICollection<T>, new()
    {
        if (source is null) return null;
        var copy = new TCollection();
        foreach (var item in source) copy.Add(ValueCopy<T>.Make(item, copies));
        return copy;
    }

    public static TMap? Map<TMap, TKey, TValue>(TMap? source, Originals copies) where TMap : class, IDictionary<TKey, TValue>, new()
    {
        if (source is null) return null;
        var copy = new TMap();
        foreach (var (key, value) in source) copy.Add(ValueCopy<TKey>.Make(key, copies), ValueCopy<TValue>.Make(value, copies));
        return copy;
    }

    /// <summary>A plain record, which may be of a derived class.</summary>
    public static T? Record<T>(T? source, Originals copies) where T : class
    {
        if (source is null) return null;
        if (source.GetType() != typeof(T)) return Any(source, copies);
        var plan = CopyPlan.Of(typeof(T));
        var copy = plan.Create();
        plan.CopyFields(source, copy, copies);
        return (T)copy;
    }

    /// <summary>Something of which only the object itself tells the class.</summary>
    public static T? Any<T>(T? source, Originals copies) where T : class
    {
        if (source is null) return null;
        var type = source.GetType();
        if (!_boxed.TryGetValue(type, out var copier))
            _boxed[type] = copier = typeof(ValueCopies).GetMethod(nameof(Boxed), BindingFlags.Static | BindingFlags.NonPublic)!
                .MakeGenericMethod(type).CreateDelegate<Func<object, Originals, object>>();
        return (T)copier(source, copies);
    }

    private static object Boxed<T>(object source, Originals copies) => ValueCopy<T>.Make((T)source, copies)!;
}

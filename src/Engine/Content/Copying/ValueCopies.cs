using System.Reflection;

namespace CornerOffice.Engine;

/// <summary>The ways to copy a value, one for each sort of type.</summary>
internal static class ValueCopies
{
    public const BindingFlags AllFields = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    private static readonly Dictionary<Type, Func<object, MadeCopies, object>> _boxed = [];

    /// <summary>
    /// Whether an original and its copy can share a value of this type. They can share plain data, texts, data assets, and classes
    /// without a parameterless constructor, such as curves.
    /// </summary>
    public static bool AreShared(Type type)
    {
        if (type.IsPrimitive || type.IsEnum || type == typeof(string) || typeof(Delegate).IsAssignableFrom(type)) return true;
        if (typeof(EngineObject).IsAssignableFrom(type)) return typeof(DataAsset).IsAssignableFrom(type);
        if (type.IsArray || type.IsAbstract || type.IsInterface) return false;
        if (!type.IsValueType) return type != typeof(object) && type.GetConstructor(Type.EmptyTypes) is null;
        return type.GetFields(AllFields).All(field => AreShared(field.FieldType));
    }

    public static Type[]? ArgumentsOf(Type generic, Type type) =>
        type.GetInterfaces().FirstOrDefault(i => i.IsGenericType && i.GetGenericTypeDefinition() == generic)?.GetGenericArguments();

    public static T Follow<T>(T value, MadeCopies copies) where T : EngineObject? => copies.Follow(value);

    public static T[]? Array<T>(T[]? source, MadeCopies copies)
    {
        if (source is null || source.Length == 0) return source;
        if (AreShared(typeof(T))) return (T[])source.Clone();
        var copy = new T[source.Length];
        for (var i = 0; i < copy.Length; i++) copy[i] = ValueCopy<T>.Make(source[i], copies);
        return copy;
    }

    public static TCollection? Collection<TCollection, T>(TCollection? source, MadeCopies copies)
        where TCollection : class, ICollection<T>, new()
    {
        if (source is null) return null;
        var copy = new TCollection();
        foreach (var item in source) copy.Add(ValueCopy<T>.Make(item, copies));
        return copy;
    }

    public static TMap? Map<TMap, TKey, TValue>(TMap? source, MadeCopies copies)
        where TMap : class, IDictionary<TKey, TValue>, new()
    {
        if (source is null) return null;
        var copy = new TMap();
        foreach (var (key, value) in source) copy.Add(ValueCopy<TKey>.Make(key, copies), ValueCopy<TValue>.Make(value, copies));
        return copy;
    }

    /// <summary>Copies a plain record, which may be of a derived class.</summary>
    public static T? Record<T>(T? source, MadeCopies copies) where T : class
    {
        if (source is null) return null;
        if (source.GetType() != typeof(T)) return Any(source, copies);
        var plan = CopyPlan.Of(typeof(T));
        var copy = plan.Create();
        plan.CopyFields(source, copy, copies);
        return (T)copy;
    }

    /// <summary>Copies a value as an instance of its own class, for fields whose type is abstract or an interface.</summary>
    public static T? Any<T>(T? source, MadeCopies copies) where T : class
    {
        if (source is null) return null;
        var type = source.GetType();
        if (!_boxed.TryGetValue(type, out var copier))
            _boxed[type] = copier = typeof(ValueCopies).GetMethod(nameof(Boxed), BindingFlags.Static | BindingFlags.NonPublic)!
                .MakeGenericMethod(type).CreateDelegate<Func<object, MadeCopies, object>>();
        return (T)copier(source, copies);
    }

    private static object Boxed<T>(object source, MadeCopies copies) => ValueCopy<T>.Make((T)source, copies)!;
}

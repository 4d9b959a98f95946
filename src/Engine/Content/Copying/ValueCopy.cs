using System.Linq.Expressions;

namespace CornerOffice.Engine;

/// <summary>
/// Copies values of type <c>T</c> when the object that holds them is copied. Collections and records are copied deeply. References within
/// the original become references within the copy.
/// </summary>
internal static class ValueCopy<T>
{
    public static readonly Func<T, MadeCopies, T> Make = Choose();

    private static Func<T, MadeCopies, T> Choose()
    {
        var type = typeof(T);
        if (ValueCopies.AreShared(type)) return static (value, _) => value;
        if (type.IsArray) return Use(nameof(ValueCopies.Array), type.GetElementType()!);
        if (type.IsValueType) return CompileStruct();
        if (typeof(EngineObject).IsAssignableFrom(type)) return Use(nameof(ValueCopies.Follow), type);
        if (type.IsAbstract || type.IsInterface) return Use(nameof(ValueCopies.Any), type);
        if (ValueCopies.ArgumentsOf(typeof(IDictionary<,>), type) is [var key, var value])
            return Use(nameof(ValueCopies.Map), type, key, value);
        if (ValueCopies.ArgumentsOf(typeof(ICollection<>), type) is [var item]) return Use(nameof(ValueCopies.Collection), type, item);
        return Use(nameof(ValueCopies.Record), type);
    }

    private static Func<T, MadeCopies, T> Use(string method, params Type[] arguments) =>
        typeof(ValueCopies).GetMethod(method)!.MakeGenericMethod(arguments).CreateDelegate<Func<T, MadeCopies, T>>();

    /// <summary>
    /// Returns code that copies a struct as a whole, and then copies those of its fields that can't be shared. Read-only fields keep the
    /// original's values.
    /// </summary>
    private static Func<T, MadeCopies, T> CompileStruct()
    {
        var source = Expression.Parameter(typeof(T));
        var copies = Expression.Parameter(typeof(MadeCopies));
        var copy = Expression.Variable(typeof(T));
        var steps = new List<Expression> { Expression.Assign(copy, source) };
        foreach (var field in typeof(T).GetFields(ValueCopies.AllFields))
            if (!field.IsInitOnly && !ValueCopies.AreShared(field.FieldType))
                steps.Add(Expression.Assign(Expression.Field(copy, field), CopyPlan.Copied(Expression.Field(source, field), copies)));
        steps.Add(copy);
        return Expression.Lambda<Func<T, MadeCopies, T>>(Expression.Block([copy], steps), source, copies).Compile();
    }
}

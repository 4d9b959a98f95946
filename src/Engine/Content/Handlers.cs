using System.Linq.Expressions;
using System.Reflection;

namespace CornerOffice.Engine;

/// <summary>
/// Finds the methods that content calls by name. Each is compiled once. Private methods can be called, too, except those of classes
/// marked with <see cref="AnswersClipsAttribute"/>.
/// </summary>
internal static class Handlers
{
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly NullabilityInfoContext _nullability = new();
    private static readonly Dictionary<(Type type, string method, Type? argument), Action<Component, object?>?> _known = [];

    /// <summary>
    /// Returns the method of a class that takes an argument of this type, or null if there is none. If <paramref name="argument"/> is
    /// null, returns a method that can be called without an argument.
    /// </summary>
    public static Action<Component, object?>? Find(Type type, string method, Type? argument)
    {
        if (_known.TryGetValue((type, method, argument), out var known)) return known;
        return _known[(type, method, argument)] = Make(type, method, argument);
    }

    /// <summary>Returns all methods with the given name that content can call, those without an argument first.</summary>
    public static IEnumerable<MethodInfo> Named(Type type, string method) => All(type).Where(candidate => candidate.Name == method);

    public static IEnumerable<MethodInfo> All(Type type)
    {
        var found = new List<MethodInfo>();
        for (var at = type; at is not null && at != typeof(Behaviour) && at != typeof(Component); at = at.BaseType)
            found.AddRange(at.GetMethods(Own).Where(IsCallable));
        return found.OrderBy(method => method.GetParameters().Length);
    }

    private static bool IsCallable(MethodInfo method) =>
        !method.IsSpecialName && !method.IsGenericMethod && method.GetParameters().Length < 2
        && (method.IsPublic || !method.DeclaringType!.IsDefined(typeof(AnswersClipsAttribute)));

    public static bool Takes(MethodInfo method, Type? argument)
    {
        if (method.GetParameters() is not [var parameter]) return argument is null;
        return argument is null ? CanBeLeftOut(parameter) : parameter.ParameterType.IsAssignableFrom(argument);
    }

    private static bool CanBeLeftOut(ParameterInfo parameter) =>
        parameter.HasDefaultValue || _nullability.Create(parameter).WriteState == NullabilityState.Nullable;

    private static Action<Component, object?>? Make(Type type, string method, Type? argument) =>
        Named(type, method).FirstOrDefault(candidate => Takes(candidate, argument)) is { } fitting ? Compile(fitting) : null;

    private static Action<Component, object?> Compile(MethodInfo method)
    {
        var component = Expression.Parameter(typeof(Component));
        var argument = Expression.Parameter(typeof(object));
        var target = Expression.Convert(component, method.DeclaringType!);
        Expression call = method.GetParameters() is [var parameter]
            ? Expression.Call(target, method, ArgumentFor(parameter, argument))
            : Expression.Call(target, method);

        if (typeof(IEnumerator).IsAssignableFrom(method.ReturnType))
            call = Expression.Call(Expression.Convert(component, typeof(Behaviour)), nameof(Behaviour.StartRoutine), null, call);
        return Expression.Lambda<Action<Component, object?>>(Expression.Block(typeof(void), call), component, argument).Compile();
    }

    private static Expression ArgumentFor(ParameterInfo parameter, Expression argument)
    {
        var given = Expression.Convert(argument, parameter.ParameterType);
        if (!parameter.HasDefaultValue) return given;
        Expression usual = parameter.DefaultValue is { } value
            ? Expression.Constant(value, parameter.ParameterType)
            : Expression.Default(parameter.ParameterType);
        return Expression.Condition(Expression.Equal(argument, Expression.Constant(null)), usual, given);
    }
}

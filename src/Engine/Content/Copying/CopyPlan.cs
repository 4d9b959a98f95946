using System.Collections.Concurrent;
using System.Linq.Expressions;
using System.Reflection;
using System.Threading.Tasks;

namespace CornerOffice.Engine;

/// <summary>The compiled code that creates a new instance of a class and copies the authored fields to it.</summary>
internal sealed class CopyPlan
{
    private static readonly ConcurrentDictionary<Type, Lazy<CopyPlan>> _plans = new();

    private CopyPlan(Type type)
    {
        Create = Expression.Lambda<Func<object>>(Expression.New(type)).Compile();
        CopyFields = CompileFields(type);
    }

    public readonly Func<object> Create;

    /// <summary>Copies the fields from an original, the first argument, to its copy.</summary>
    public readonly Action<object, object, MadeCopies> CopyFields;

    public static CopyPlan Of(Type type) => _plans.GetOrAdd(type, static type => new(() => new CopyPlan(type))).Value;

    /// <summary>Compiles the plans of some classes on another thread, so that their first copies don't hold up the game.</summary>
    public static void Prepare(IReadOnlyCollection<Type> types) => Task.Run(() =>
    {
        foreach (var type in types) Of(type);
    });

    private static Action<object, object, MadeCopies> CompileFields(Type type)
    {
        var (from, to) = (Expression.Parameter(typeof(object)), Expression.Parameter(typeof(object)));
        var copies = Expression.Parameter(typeof(MadeCopies));
        var (source, target) = (Expression.Variable(type), Expression.Variable(type));
        var steps = new List<Expression>
        {
            Expression.Assign(source, Expression.Convert(from, type)),
            Expression.Assign(target, Expression.Convert(to, type)),
        };
        foreach (var field in AuthoredFields.Of(type))
        {
            var value = Expression.Field(source, field);
            var copy = field.IsDefined(typeof(TemplateAttribute)) ? value : Copied(value, copies);
            steps.Add(Expression.Assign(Expression.Field(target, field), copy));
        }
        steps.Add(Expression.Empty());
        return Expression.Lambda<Action<object, object, MadeCopies>>(Expression.Block([source, target], steps), from, to, copies).Compile();
    }

    /// <summary>Returns the expression that copies a value. A value that the original and its copy can share is taken as it is.</summary>
    public static Expression Copied(Expression value, Expression copies)
    {
        if (ValueCopies.AreShared(value.Type)) return value;
        var copier = typeof(ValueCopy<>).MakeGenericType(value.Type);
        return Expression.Invoke(Expression.Field(null, copier, nameof(ValueCopy<int>.Make)), value, copies);
    }
}

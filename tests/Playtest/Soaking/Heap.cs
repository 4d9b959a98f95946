using System.Reflection;

namespace CornerOffice.Playtest;

/// <summary>Finds every object that the static fields of the game keep in memory, and the shortest way to each.</summary>
internal sealed class Heap
{
    private const BindingFlags Declared = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly Dictionary<Type, FieldInfo[]> _fieldsByType = [];
    private static readonly FieldInfo[] _roots = FindRoots();

    private readonly Dictionary<object, (object? holder, FieldInfo? field)> _found = new(ReferenceEqualityComparer.Instance);
    private readonly Queue<object> _unopened = [];

    public Heap()
    {
        foreach (var root in _roots) Add(root.GetValue(null), null, root);
        while (_unopened.TryDequeue(out var thing))
            if (thing.IsAlive()) Open(thing);
            else HeldThoughDestroyed.Add(thing);
        HeldThoughDestroyed.ForEach(Open);
        while (_unopened.TryDequeue(out var thing)) Open(thing);
    }

    /// <summary>Destroyed objects that a static field or a living object still refers to. Each keeps its whole scene in memory.</summary>
    public List<object> HeldThoughDestroyed { get; } = [];

    /// <summary>All objects that were found. Those nearest to a static field come first.</summary>
    public IEnumerable<object> Things => _found.Keys;

    /// <summary>
    /// Returns the number of event listeners: all that listen to static events, and the scene objects that listen to any other event.
    /// </summary>
    public int CountListeners() => _roots.Where(static root => root.DeclaringType!.Name[0] != '<' && !root.IsInitOnly)
        .Select(static root => root.GetValue(null)).OfType<Delegate>().SelectMany(static signal => signal.GetInvocationList())
        .Count(static listener => listener.Target is not EngineObject)
        + Things.Count(static thing => thing is Delegate { HasSingleTarget: true, Target: EngineObject { InstanceId: > 0 } });

    /// <summary>Returns the fields that lead to an object, without those inside the collections of the base library.</summary>
    public string WayTo(object thing)
    {
        List<string> steps = [];
        for (object? at = thing; at is not null; at = _found[at].holder)
            if (_found[at].field is { DeclaringType: { } type } field && type.Namespace?.StartsWith(nameof(System)) != true)
                steps.Insert(0, $"{type.Name}.{field.Name.Replace(">k__BackingField", "").TrimStart('<')}");
        return string.Join(" > ", steps);
    }

    /// <summary>
    /// Returns all static fields of the game that can hold objects. A generic type has separate static fields for each type argument. They
    /// are found only where another type inherits from it, as <c>PlayerManager</c> does from
    /// <c>SingletonBehaviour&lt;PlayerManager&gt;</c>.
    /// </summary>
    private static FieldInfo[] FindRoots() =>
    [
        .. new[] { typeof(Stage), typeof(Runtime), typeof(SceneController) }.SelectMany(static type => type.Assembly.GetTypes())
            .SelectMany(Lineage).Distinct()
            .Where(static type => !type.ContainsGenericParameters && type.Assembly != typeof(object).Assembly)
            .SelectMany(static type => type.GetFields(Declared | BindingFlags.Static))
            .Where(static field => !field.IsLiteral && CanHold(field.FieldType)),
    ];

    private static IEnumerable<Type> Lineage(Type? type)
    {
        for (; type is not null; type = type.BaseType) yield return type;
    }

    private static bool CanHold(Type type)
    {
        if (type.IsPrimitive || type.IsEnum || type.IsPointer || type.IsFunctionPointer || type == typeof(string)) return false;
        return !type.IsValueType || FieldsOf(type).Length > 0;
    }

    private static FieldInfo[] FieldsOf(Type type)
    {
        if (_fieldsByType.TryGetValue(type, out var fields)) return fields;
        return _fieldsByType[type] =
        [
            .. Lineage(type).SelectMany(static one => one.GetFields(Declared | BindingFlags.Instance))
                .Where(static field => CanHold(field.FieldType)),
        ];
    }

    private void Open(object thing)
    {
        if (thing is not Array array) AddFields(thing, thing);
        else if (CanHold(array.GetType().GetElementType()!))
            foreach (var element in array) Add(element, thing, null);
    }

    private void AddFields(object thing, object? holder)
    {
        foreach (var field in FieldsOf(thing.GetType())) Add(field.GetValue(thing), holder, field);
    }

    private void Add(object? thing, object? holder, FieldInfo? field)
    {
        if (thing is null or string or MemberInfo or Assembly or System.Threading.Thread) return;
        if (thing is ValueType) AddFields(thing, holder);
        else if (_found.TryAdd(thing, (holder, field))) _unopened.Enqueue(thing);
    }
}

using System.Reflection;

namespace CornerOffice.Engine;

/// <summary>
/// The callbacks of a behaviour. The first four are called in rounds: each time, all behaviours that override them are called.
/// </summary>
internal enum Callback
{
    PhysicsStep,
    Frame,
    Animate,
    LateFrame,
    Create,
    Enable,
    Disable,
    Begin,
    Destroy,
    ContactBegin,
    ContactStay,
    ContactEnd,
    TriggerEnter,
    TriggerStay,
    TriggerExit,
    JointBreak,
    Focus,
    Pause,
    Quit,
}

/// <summary>
/// Sets the order in which types get their callbacks for frames and physics steps: lower numbers come first, and types without this
/// attribute have 0.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ExecutionOrderAttribute(int order) : Attribute
{
    public int Order => order;
}

/// <summary>Calls the behaviours that override a callback.</summary>
internal static class Callbacks
{
    private static readonly Dictionary<Type, TypeCallbacks> _types = [];

    [PerRun] private static readonly SortedList<int, CallbackList>[] _rounds = [[], [], [], []];

    /// <summary>
    /// Which callbacks a type overrides, with one bit for each. It is found out once, so that callbacks that are not overridden cost
    /// nothing.
    /// </summary>
    private sealed record TypeCallbacks(int Overrides, int Order)
    {
        public bool Has(int callback) => (Overrides >> callback & 1) != 0;
    }

    public static bool Has(Behaviour behaviour, Callback callback) => Of(behaviour.GetType()).Has((int)callback);

    /// <summary>Returns whether a behaviour overrides one of the callbacks from the first to the last.</summary>
    public static bool HasAny(Behaviour behaviour, Callback first, Callback last) =>
        (Of(behaviour.GetType()).Overrides >> (int)first & (1 << last - first + 1) - 1) != 0;

    public static void Add(Behaviour behaviour)
    {
        var type = Of(behaviour.GetType());
        for (var round = 0; round < _rounds.Length; round++)
        {
            if (!type.Has(round)) continue;
            if (behaviour.Slots.Length == 0) behaviour.Slots = new int[_rounds.Length];
            ListFor(round, type.Order).Add(behaviour);
        }
    }

    public static void Remove(Behaviour behaviour)
    {
        var type = Of(behaviour.GetType());
        for (var round = 0; round < _rounds.Length; round++)
            if (type.Has(round)) ListFor(round, type.Order).Remove(behaviour);
    }

    public static void Run(Callback round)
    {
        Lifecycle.Begin();
        var lists = _rounds[(int)round];
        for (var i = 0; i < lists.Count; i++) lists.Values[i].Run();
    }

    /// <summary>Calls a behaviour. An exception is logged, and the other behaviours are still called.</summary>
    public static void Guard(Behaviour behaviour, Callback callback)
    {
        try
        {
            behaviour.Call(callback);
        }
        catch (Exception error)
        {
            Log.Exception(error, behaviour);
        }
    }

    /// <summary>Calls a behaviour because of a contact. If the behaviour has not begun yet, its OnBegin is called first.</summary>
    public static void Tell(Behaviour behaviour, Callback callback, Contact contact)
    {
        Lifecycle.Begin(behaviour);
        try
        {
            behaviour.Call(callback, contact);
        }
        catch (Exception error)
        {
            Log.Exception(error, behaviour);
        }
    }

    /// <summary>Calls a behaviour because a collider enters a trigger, stays in it or leaves it.</summary>
    public static void Tell(Behaviour behaviour, Callback callback, Collider other)
    {
        Lifecycle.Begin(behaviour);
        try
        {
            behaviour.Call(callback, other);
        }
        catch (Exception error)
        {
            Log.Exception(error, behaviour);
        }
    }

    public static void Tell(Behaviour behaviour, ConfigurableJoint broken)
    {
        try
        {
            behaviour.CallJointBreak(broken);
        }
        catch (Exception error)
        {
            Log.Exception(error, behaviour);
        }
    }

    private static CallbackList ListFor(int round, int order)
    {
        if (!_rounds[round].TryGetValue(order, out var list)) _rounds[round][order] = list = new CallbackList((Callback)round);
        return list;
    }

    private static TypeCallbacks Of(Type type)
    {
        if (_types.TryGetValue(type, out var known)) return known;

        var overrides = 0;
        foreach (var callback in Enum.GetValues<Callback>())
        {
            var method = type.GetMethod("On" + callback, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public)!;
            if (method.DeclaringType != typeof(Behaviour)) overrides |= 1 << (int)callback;
        }
        return _types[type] = new(overrides, type.GetCustomAttribute<ExecutionOrderAttribute>()?.Order ?? 0);
    }
}

/// <summary>
/// The behaviours that override a callback and have the same execution order. They are called in the order in which they were added. The
/// list may change while it runs: behaviours that are added then are first called in the next round.
/// </summary>
internal sealed class CallbackList(Callback round)
{
    private Behaviour?[] _members = new Behaviour?[16];
    private int _count;
    private int _gaps;
    private bool _isRunning;

    public void Add(Behaviour behaviour)
    {
        if (_count == _members.Length) Array.Resize(ref _members, _count * 2);
        behaviour.Slots[(int)round] = _count;
        _members[_count++] = behaviour;
    }

    public void Remove(Behaviour behaviour)
    {
        _members[behaviour.Slots[(int)round]] = null;
        _gaps++;
    }

    public void Run()
    {
        if (_isRunning) return;
        _isRunning = true;
        var count = _count;
        for (var i = 0; i < count; i++)
        {
            var behaviour = _members[i];
            if (behaviour is null) continue;
            try
            {
                behaviour.Call(round);
            }
            catch (Exception error)
            {
                Log.Exception(error, behaviour);
            }
        }
        _isRunning = false;
        if (_gaps > 16 && _gaps > _count / 4) CloseGaps();
    }

    private void CloseGaps()
    {
        var kept = 0;
        for (var i = 0; i < _count; i++)
        {
            if (_members[i] is not { } behaviour) continue;
            behaviour.Slots[(int)round] = kept;
            _members[kept++] = behaviour;
        }
        Array.Clear(_members, kept, _count - kept);
        (_count, _gaps) = (kept, 0);
    }
}

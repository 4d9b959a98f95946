/*
 * Moves each behaviour through its states, which are kept as flags in Behaviour.Life. Refresh
 * compares what should run with what does, and goes through Create and Switch to Start or Stop.
 * Start queues a behaviour for OnBegin, which Callbacks.Run triggers before each round, and End
 * finishes it for good. Start, Stop and Suspend keep one rule: a behaviour is in the lists of
 * Callbacks only while it is Running and not Suspended.
 */
namespace CornerOffice.Engine;

/// <summary>Calls OnCreate, OnEnable, OnBegin, OnDisable and OnDestroy when behaviours start or stop running.</summary>
internal static class Lifecycle
{
    /// <summary>
    /// Spare lists for Refresh. A callback may call SetActive and so Refresh again, and the inner
    /// call must not change the list that the outer one is looping over.
    /// </summary>
    [PerRun] private static readonly Stack<List<Behaviour>> _lists = new();
    [PerRun] private static readonly List<Behaviour> _awaitingBegin = [];

    /// <summary>
    /// Starts the behaviours that should run now, and stops those that shouldn't, in all given objects and their descendants. OnCreate is
    /// called on all behaviours before OnEnable is called on any.
    /// </summary>
    public static void Refresh(params ReadOnlySpan<GameObject> trees)
    {
        var behaviours = _lists.Count > 0 ? _lists.Pop() : [];
        foreach (var tree in trees) tree.GetComponentsInChildren(true, behaviours);
        foreach (var behaviour in behaviours) Create(behaviour);
        foreach (var behaviour in behaviours) Switch(behaviour);
        behaviours.Clear();
        _lists.Push(behaviours);
    }

    public static void Refresh(Component component)
    {
        if (component is not Behaviour behaviour) return;
        Create(behaviour);
        Switch(behaviour);
    }

    /// <summary>Calls OnBegin on new behaviours. Behaviours that appear meanwhile are included.</summary>
    public static void Begin()
    {
        // Counts by index because OnBegin may add behaviours, which would make a foreach throw.
        for (var i = 0; i < _awaitingBegin.Count; i++) Begin(_awaitingBegin[i]);
        _awaitingBegin.Clear();
    }

    public static void Begin(Behaviour behaviour)
    {
        // A behaviour that stopped while waiting is passed over without getting Begun, so Start
        // queues it again later.
        if ((behaviour.Life & (LifeState.Running | LifeState.Begun)) != LifeState.Running) return;
        behaviour.Life |= LifeState.Begun;
        Callbacks.Guard(behaviour, Callback.Begin);
    }

    public static void Suspend(Behaviour behaviour, bool isSuspended)
    {
        if (behaviour.IsSuspended == isSuspended) return;
        // Running stays set and OnDisable is not called; only the calls in rounds stop.
        behaviour.Life ^= LifeState.Suspended;
        if (!behaviour.Life.HasFlag(LifeState.Running)) return;
        if (isSuspended) Callbacks.Remove(behaviour);
        else Callbacks.Add(behaviour);
    }

    /// <summary>Calls OnDisable and OnDestroy in a whole tree, from the lowest objects up.</summary>
    public static void End(GameObject tree)
    {
        // Loops over copies, because callbacks may change the children or components.
        foreach (var child in tree.Transform.Children.ToArray()) End(child.GameObject);
        foreach (var component in tree.Components.ToArray())
            if (component is Behaviour behaviour) End(behaviour);
    }

    public static void End(Behaviour behaviour)
    {
        if (behaviour.Life.HasFlag(LifeState.Ended)) return;
        if (behaviour.Life.HasFlag(LifeState.Running)) Stop(behaviour);
        // Set before OnDestroy, so that a nested End returns at once.
        behaviour.Life |= LifeState.Ended;
        behaviour.StopAllRoutines();
        // A behaviour that never got OnCreate gets no OnDestroy either.
        if (behaviour.Life.HasFlag(LifeState.Created)) Callbacks.Guard(behaviour, Callback.Destroy);
    }

    private static void Create(Behaviour behaviour)
    {
        // Suspended is masked out, so a behaviour suspended early still gets OnCreate.
        if ((behaviour.Life & ~LifeState.Suspended) != LifeState.New || !behaviour.GameObject.IsRunning) return;
        behaviour.Life |= LifeState.Created;
        Callbacks.Guard(behaviour, Callback.Create);
    }

    private static void Switch(Behaviour behaviour)
    {
        if ((behaviour.Life & (LifeState.Created | LifeState.Ended)) != LifeState.Created) return;
        // Routines end when the object stops running, but not when only the behaviour is switched
        // off.
        if (!behaviour.GameObject.IsRunning) behaviour.StopAllRoutines();

        var runs = behaviour.Life.HasFlag(LifeState.Running);
        if (behaviour.IsActiveAndEnabled == runs) return;
        if (runs) Stop(behaviour);
        else Start(behaviour);
    }

    private static void Start(Behaviour behaviour)
    {
        behaviour.Life |= LifeState.Running;
        if (!behaviour.Life.HasFlag(LifeState.Begun)) _awaitingBegin.Add(behaviour);
        // Comes before OnEnable, so that if OnEnable switches the behaviour off, Stop finds an
        // entry to remove.
        if (!behaviour.IsSuspended) Callbacks.Add(behaviour);
        Callbacks.Guard(behaviour, Callback.Enable);
    }

    private static void Stop(Behaviour behaviour)
    {
        behaviour.Life &= ~LifeState.Running;
        // A suspended behaviour has left the lists already, and its old slot may now belong to
        // another.
        if (!behaviour.IsSuspended) Callbacks.Remove(behaviour);
        Callbacks.Guard(behaviour, Callback.Disable);
    }
}

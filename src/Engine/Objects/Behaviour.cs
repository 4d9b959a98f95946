namespace CornerOffice.Engine;

/// <summary>
/// A component with callbacks: override those you need, and only those are called. Switched off, it gets no frame
/// and no physics callbacks; contacts still reach it, its operations answer and its routines go on.
/// </summary>
public abstract class Behaviour : Component
{
    [Authored] private bool _enabled = true;

    private List<Routine>? _routines;

    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value) return;
            _enabled = value;
            if (GameObject is not null) Lifecycle.Refresh(this);
        }
    }

    /// <summary>It gets no frame and no physics step, without being switched off and without being told. For what nobody sees.</summary>
    public bool IsSuspended
    {
        get => (Life & LifeState.Suspended) != 0;
        set => Lifecycle.Suspend(this, value);
    }

    /// <summary>Switched on, on an active object of a scene.</summary>
    public bool IsActiveAndEnabled => _enabled && !IsDestroyed && GameObject.IsRunning;

    /// <summary>Players of clips move on here, between the frame callbacks and the late ones.</summary>
    internal virtual void OnAnimate() { }

    internal LifeState Life;
    internal int[] Slots = [];

    /// <summary>
    /// Once, when the object is first active, inside the call that made it. Other objects of the same tree exist, but may not have been
    /// created.
    /// </summary>
    protected virtual void OnCreate() { }

    /// <summary>Each time the component starts to run; the first time before <see cref="OnBegin"/>.</summary>
    protected virtual void OnEnable() { }

    protected virtual void OnDisable() { }

    /// <summary>Once, before the first frame, physics step or contact, after the code that made the component has set it up.</summary>
    protected virtual void OnBegin() { }

    /// <summary>Before each step of the physics; <see cref="Time.Delta"/> is the length of the step.</summary>
    protected virtual void OnPhysicsStep() { }

    protected virtual void OnFrame() { }

    /// <summary>After all frame callbacks, routines and animators.</summary>
    protected virtual void OnLateFrame() { }

    protected virtual void OnDestroy() { }

    protected virtual void OnContactBegin(Contact contact) { }
    protected virtual void OnContactStay(Contact contact) { }
    protected virtual void OnContactEnd(Contact contact) { }
    protected virtual void OnTriggerEnter(Collider other) { }
    protected virtual void OnTriggerStay(Collider other) { }
    protected virtual void OnTriggerExit(Collider other) { }
    protected virtual void OnJointBreak(ConfigurableJoint joint) { }

    /// <summary>The window got or lost the player's attention.</summary>
    protected virtual void OnFocus(bool focused) { }

    /// <summary>The game begins to stand still, because another window has the focus, or goes on.</summary>
    protected virtual void OnPause(bool paused) { }

    protected virtual void OnQuit() { }

    /// <summary>Runs a routine: its first stretch now, the rest as it asks. It ends with the object.</summary>
    public Routine StartRoutine(IEnumerator steps)
    {
        var routine = new Routine(this, steps);
        if (!GameObject.IsRunning)
        {
            Log.Error($"{Name} is not active and cannot start a routine", this);
            routine.Stop();
            return routine;
        }
        (_routines ??= []).Add(routine);
        Routines.Start(routine);
        return routine;
    }

    /// <summary>Stopping a routine that has ended, or none, is harmless.</summary>
    public void StopRoutine(Routine? routine) => routine?.Stop();

    public void StopRoutine(IEnumerator? steps)
    {
        if (steps is null || _routines is null) return;
        foreach (var routine in _routines)
            if (routine.Runs(steps)) routine.Stop();
    }

    public void StopAllRoutines()
    {
        if (_routines is null) return;
        foreach (var routine in _routines) routine.Stop();
        _routines.Clear();
    }

    internal void Forget(Routine routine) => _routines?.Remove(routine);

    internal void Call(Callback callback)
    {
        switch (callback)
        {
            case Callback.Create: OnCreate(); break;
            case Callback.Enable: OnEnable(); break;
            case Callback.Disable: OnDisable(); break;
            case Callback.Begin: OnBegin(); break;
            case Callback.PhysicsStep: OnPhysicsStep(); break;
            case Callback.Frame: OnFrame(); break;
            case Callback.Animate: OnAnimate(); break;
            case Callback.LateFrame: OnLateFrame(); break;
            case Callback.Destroy: OnDestroy(); break;
            case Callback.Focus: OnFocus(Application.IsFocused); break;
            case Callback.Pause: OnPause(Attention.IsStill); break;
            case Callback.Quit: OnQuit(); break;
        }
    }

    internal void Call(Callback callback, Contact contact)
    {
        switch (callback)
        {
            case Callback.ContactBegin: OnContactBegin(contact); break;
            case Callback.ContactStay: OnContactStay(contact); break;
            case Callback.ContactEnd: OnContactEnd(contact); break;
        }
    }

    internal void Call(Callback callback, Collider other)
    {
        switch (callback)
        {
            case Callback.TriggerEnter: OnTriggerEnter(other); break;
            case Callback.TriggerStay: OnTriggerStay(other); break;
            case Callback.TriggerExit: OnTriggerExit(other); break;
        }
    }

    internal void CallJointBreak(ConfigurableJoint joint) => OnJointBreak(joint);
}

[Flags]
internal enum LifeState : byte
{
    New = 0,
    Created = 1,
    Running = 2,
    Begun = 4,
    Ended = 8,
    Suspended = 16,
}

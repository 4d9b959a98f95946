namespace CornerOffice.Engine;

/// <summary>
/// A component with callbacks. Override the ones that you need: only those are called. A disabled behaviour gets no callbacks for frames
/// and physics steps. It still gets those for contacts, its methods work, and its routines go on.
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

    /// <summary>
    /// Whether the behaviour gets no callbacks for frames and physics steps, although it stays enabled. OnDisable and OnEnable are not
    /// called. Used for objects that nobody can see.
    /// </summary>
    public bool IsSuspended
    {
        get => (Life & LifeState.Suspended) != 0;
        set => Lifecycle.Suspend(this, value);
    }

    /// <summary>Whether the behaviour is enabled, on an active object of a scene.</summary>
    public bool IsActiveAndEnabled => _enabled && !IsDestroyed && GameObject.IsRunning;

    /// <summary>Called in each frame, between OnFrame and OnLateFrame. Animators play their clips here.</summary>
    internal virtual void OnAnimate() { }

    internal LifeState Life;

    /// <summary>The behaviour's index in each <see cref="CallbackList"/> that contains it.</summary>
    internal int[] Slots = [];

    /// <summary>
    /// Called once, as soon as the object becomes active for the first time: still within the call that creates or activates it. The
    /// other objects of the same tree exist by then, but their OnCreate may not have run.
    /// </summary>
    protected virtual void OnCreate() { }

    /// <summary>Called each time the component starts to run. The first time is before <see cref="OnBegin"/>.</summary>
    protected virtual void OnEnable() { }

    protected virtual void OnDisable() { }

    /// <summary>
    /// Called once, when the behaviour is first enabled, before its first frame or physics step. The code that created the component has
    /// set it up by then.
    /// </summary>
    protected virtual void OnBegin() { }

    /// <summary>Called before each step of the physics. Meanwhile, <see cref="Time.Delta"/> is the length of the step.</summary>
    protected virtual void OnPhysicsStep() { }

    protected virtual void OnFrame() { }

    /// <summary>Called in each frame, after the OnFrame of all behaviours, all routines and all animators.</summary>
    protected virtual void OnLateFrame() { }

    protected virtual void OnDestroy() { }

    protected virtual void OnContactBegin(Contact contact) { }
    protected virtual void OnContactStay(Contact contact) { }
    protected virtual void OnContactEnd(Contact contact) { }
    protected virtual void OnTriggerEnter(Collider other) { }
    protected virtual void OnTriggerStay(Collider other) { }
    protected virtual void OnTriggerExit(Collider other) { }
    protected virtual void OnJointBreak(ConfigurableJoint joint) { }

    /// <summary>Called when the window gains or loses the keyboard focus.</summary>
    protected virtual void OnFocus(bool focused) { }

    /// <summary>Called when the game is paused because another window has the focus, and when it goes on.</summary>
    protected virtual void OnPause(bool paused) { }

    protected virtual void OnQuit() { }

    /// <summary>
    /// Starts a routine. Its first part runs at once. The routine stops for good when the object is deactivated or destroyed, but not
    /// when only the behaviour is disabled.
    /// </summary>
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

    /// <summary>Stops a routine. It does no harm if the routine is null or has ended.</summary>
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

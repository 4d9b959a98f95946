namespace CornerOffice.Framework;

/// <content>
/// Events for the phases of a frame, and for changes of the application. Code may subscribe from any thread. The events are raised on the
/// game's main thread.
/// </content>
public static partial class Runtime
{
    /// <summary>
    /// Raised three times during <see cref="Initialize"/>. That method creates three components, and each of them raises this event once.
    /// Subscribe before you call the method.
    /// </summary>
    [field: PerRun] public static event Action? AwakeCallback;

    [field: PerRun] public static event Action? StartCallback;
    [field: PerRun] public static event Action? OnEnableCallback;
    [field: PerRun] public static event Action? OnDisableCallback;

    /// <summary>Raised in each frame, before the OnFrame of all components.</summary>
    [field: PerRun] public static event Action? BeforeUpdateCallback;

    /// <summary>Raised in each frame, after the OnFrame of some components and before that of others.</summary>
    [field: PerRun] public static event Action? UpdateCallback;

    /// <summary>Raised in each frame, after the OnFrame of all components.</summary>
    [field: PerRun] public static event Action? AfterUpdateCallback;

    /// <summary>Raised in each frame, before the OnLateFrame of all components.</summary>
    [field: PerRun] public static event Action? BeforeLateUpdateCallback;

    /// <summary>Raised in each frame, after the OnLateFrame of some components and before that of others.</summary>
    [field: PerRun] public static event Action? LateUpdateCallback;

    /// <summary>Raised in each frame, after the OnLateFrame of all components.</summary>
    [field: PerRun] public static event Action? AfterLateUpdateCallback;

    /// <summary>Raised before each step of the physics.</summary>
    [field: PerRun] public static event Action? FixedUpdateCallback;

    /// <summary>Raised when the window gains or loses the keyboard focus.</summary>
    [field: PerRun] public static event Action<bool>? OnApplicationFocusCallback;

    /// <summary>Raised when the game is paused because another window has the focus, and when it goes on.</summary>
    [field: PerRun] public static event Action<bool>? OnApplicationPauseCallback;

    [field: PerRun] public static event Action? OnApplicationQuitCallback;

    /// <summary>Raised before each frame is drawn. Subscribers can draw to the <see cref="Gui"/> now.</summary>
    [field: PerRun] public static event Action? OnGUICallback;

    /// <summary>Raised before a camera collects the objects that it sees.</summary>
    [field: PerRun] public static event Action? OnPreCullCallback;

    /// <summary>Raised before a camera draws.</summary>
    [field: PerRun] public static event Action? OnPreRenderCallback;

    /// <summary>Raised after a camera has drawn.</summary>
    [field: PerRun] public static event Action? OnPostRenderCallback;

    private sealed class RuntimeUpdatePump : Behaviour
    {
        protected override void OnCreate() => AwakeCallback?.Invoke();
        protected override void OnEnable() => OnEnableCallback?.Invoke();
        protected override void OnBegin() => StartCallback?.Invoke();
        protected override void OnPhysicsStep() => FixedUpdateCallback?.Invoke();
        protected override void OnFrame() => UpdateCallback?.Invoke();
        protected override void OnLateFrame() => LateUpdateCallback?.Invoke();
        protected override void OnFocus(bool focused) => OnApplicationFocusCallback?.Invoke(focused);
        protected override void OnPause(bool paused) => OnApplicationPauseCallback?.Invoke(paused);
        protected override void OnDisable() => OnDisableCallback?.Invoke();
        protected override void OnQuit() => OnApplicationQuitCallback?.Invoke();
    }

    [ExecutionOrder(int.MinValue)]
    private sealed class RuntimeEarlyUpdatePump : Behaviour
    {
        protected override void OnCreate() => AwakeCallback?.Invoke();
        protected override void OnFrame() => BeforeUpdateCallback?.Invoke();
        protected override void OnLateFrame() => BeforeLateUpdateCallback?.Invoke();
    }

    [ExecutionOrder(int.MaxValue)]
    private sealed class RuntimeLateUpdatePump : Behaviour
    {
        protected override void OnCreate() => AwakeCallback?.Invoke();
        protected override void OnFrame() => AfterUpdateCallback?.Invoke();
        protected override void OnLateFrame() => AfterLateUpdateCallback?.Invoke();
    }
}

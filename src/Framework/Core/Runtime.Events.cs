namespace CornerOffice.Framework;

/// <summary>The engine's moments as events. Subscribe from any thread; they are raised on the game's own.</summary>
public static partial class Runtime
{
    /// <summary>Three times, once for each pump.</summary>
    [field: PerRun] public static event Action? AwakeCallback;

    [field: PerRun] public static event Action? StartCallback;
    [field: PerRun] public static event Action? OnEnableCallback;
    [field: PerRun] public static event Action? OnDisableCallback;

    /// <summary>Each frame, before all components.</summary>
    [field: PerRun] public static event Action? BeforeUpdateCallback;

    /// <summary>Each frame, among the components.</summary>
    [field: PerRun] public static event Action? UpdateCallback;

    /// <summary>Each frame, after all components.</summary>
    [field: PerRun] public static event Action? AfterUpdateCallback;

    /// <summary>Late in each frame, before all components.</summary>
    [field: PerRun] public static event Action? BeforeLateUpdateCallback;

    /// <summary>Late in each frame, among the components.</summary>
    [field: PerRun] public static event Action? LateUpdateCallback;

    /// <summary>Late in each frame, after all components.</summary>
    [field: PerRun] public static event Action? AfterLateUpdateCallback;

    /// <summary>Each step of the physics.</summary>
    [field: PerRun] public static event Action? FixedUpdateCallback;

    /// <summary>The window got or lost the player's attention.</summary>
    [field: PerRun] public static event Action<bool>? OnApplicationFocusCallback;

    /// <summary>The game began to stand still, or went on.</summary>
    [field: PerRun] public static event Action<bool>? OnApplicationPauseCallback;

    [field: PerRun] public static event Action? OnApplicationQuitCallback;

    /// <summary>Before each frame is drawn: the moment to add to the <see cref="Gui"/>.</summary>
    [field: PerRun] public static event Action? OnGUICallback;

    /// <summary>Before a camera gathers what it sees.</summary>
    [field: PerRun] public static event Action? OnPreCullCallback;

    /// <summary>Before a camera draws.</summary>
    [field: PerRun] public static event Action? OnPreRenderCallback;

    /// <summary>After a camera has drawn.</summary>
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

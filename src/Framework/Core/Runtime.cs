namespace CornerOffice.Framework;

/// <summary>
/// Tells on which platform the game runs, and offers the engine's phases as events to code that is not a component. Call
/// <see cref="Initialize"/> first.
/// </summary>
public static partial class Runtime
{
    [PerRun] private static Scene? _startingScene;
    [PerRun] private static bool _isInitialized;

    public static bool IsWindows => OperatingSystem.IsWindows();
    public static bool IsOSX => OperatingSystem.IsMacOS();
    public static bool IsLinux => OperatingSystem.IsLinux() && !IsAndroid;
    public static bool IsAndroid => OperatingSystem.IsAndroid();
    public static bool IsIOS => OperatingSystem.IsIOS();
    public static bool IsStandalone => IsWindows || IsOSX || IsLinux;
    public static bool IsMobile => IsAndroid || IsIOS;
    public static bool IsWebGL => OperatingSystem.IsBrowser();

    /// <summary>Always false: content is edited as text, not in an editor that runs the game.</summary>
    public static bool IsEditor => false;

    public static bool IsConsole => false;
    public static bool IsPlaying => true;

    /// <summary>Whether this build is for developers rather than for players.</summary>
    public static bool IsDebug => Application.IsDevelopment;

    /// <summary>True from the moment at which the game begins to quit.</summary>
    public static bool IsShuttingDown => CheckInitialized() && Application.IsQuitting;

    public static bool StartedInThisSceneFromEditor => CheckInitialized() && IsEditor && _startingScene is not null;

    /// <summary>
    /// Begins to raise the events. Call this at the start of the program, before the first scene. A second call does nothing.
    /// </summary>
    public static void Initialize()
    {
        if (_isInitialized) return;
        _startingScene = Scenes.Active;
        Scenes.ActiveChanged += OnActiveSceneChanged;
        Gui.BeforeDrawing += static () => Raise(OnGUICallback);
        Graphics.BeforeCulling += static _ => Raise(OnPreCullCallback);
        Graphics.BeforeRendering += static _ => Raise(OnPreRenderCallback);
        Graphics.AfterRendering += static _ => Raise(OnPostRenderCallback);

        var pump = new GameObject("Runtime Update Pump");
        Scenes.Keep(pump);
        pump.AddComponent<RuntimeUpdatePump>();
        pump.AddComponent<RuntimeEarlyUpdatePump>();
        pump.AddComponent<RuntimeLateUpdatePump>();
        _isInitialized = true;
    }

    /// <summary>Returns whether <see cref="Initialize"/> has been called, and logs an error if not.</summary>
    public static bool CheckInitialized()
    {
        if (!_isInitialized) Log.Error("Runtime is not initialized. Make sure Runtime is only accessed in Play Mode.");
        return _isInitialized;
    }

    /// <summary>Raises an event that belongs to drawing. An exception is logged and the game goes on, as with the other events.</summary>
    private static void Raise(Action? subscribers)
    {
        try
        {
            subscribers?.Invoke();
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }

    private static void OnActiveSceneChanged(Scene? before, Scene now)
    {
        if (now != _startingScene) _startingScene = null;
    }
}

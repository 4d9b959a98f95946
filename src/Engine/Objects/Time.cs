namespace CornerOffice.Engine;

/// <summary>The clocks, in seconds. Scaled time slows down and stops with <see cref="Scale"/>; real time does not.</summary>
public static class Time
{
    private const float LongestCappedDelta = 0.0334f;

    /// <summary>Nobody has waited, or stopped pressing, while the computer slept.</summary>
    private const float LongestRealFrame = 0.5f;

    /// <summary>Physics steps that are further apart in real time come too late to wait for.</summary>
    private const float LongestWait = 0.05f;

    [PerRun] private static double _now;
    [PerRun] private static double _physicsNow;
    [PerRun] private static double _realNow;
    [PerRun] private static double _sceneLoaded;
    [PerRun] private static float _delta;
    [PerRun] private static float _realDelta;
    [PerRun] private static int _frame;
    [PerRun] private static int _step;
    [PerRun] private static bool _inPhysicsStep;
    [PerRun] private static float _scale = 1;
    [PerRun] private static float _physicsStep = 0.01f;

    /// <summary>The scaled length of this frame; inside a physics step, the length of the step.</summary>
    public static float Delta => InPhysicsStep ? _physicsStep : _delta;

    /// <summary>The real length of this frame; inside a physics step, the length of the step.</summary>
    public static float RealDelta => _inPhysicsStep ? _physicsStep : _realDelta;

    /// <summary>
    /// <see cref="Delta"/>, but never more than a frame takes at 30 pictures a second. For delays and growth that must not be over
    /// after the one long frame in which a scene or a floor is built.
    /// </summary>
    public static float CappedDelta => MathF.Min(Delta, LongestCappedDelta);

    /// <summary>Scaled time since the start.</summary>
    public static float Now => (float)(InPhysicsStep ? _physicsNow : _now);

    /// <summary>Real time since the start.</summary>
    public static float RealNow => (float)_realNow;

    /// <summary>Scaled time since the last scene finished loading.</summary>
    public static float SinceSceneLoad => (float)(_now - _sceneLoaded);

    /// <summary>How fast scaled time runs; 0 stops it, and the physics with it.</summary>
    public static float Scale { get => _scale; set => _scale = MathF.Max(0, value); }

    /// <summary>Set while time stands still only for a moment, as in a hard hit.</summary>
    [PerRun] public static bool IsBriefStop;

    /// <summary>The length of a physics step in scaled time.</summary>
    public static float PhysicsStep { get => _physicsStep; set => _physicsStep = MathF.Max(0.0001f, value); }

    /// <summary>No frame counts as longer than this, however long it took.</summary>
    [PerRun] public static float LongestDelta = 0.1f;

    /// <summary>The number of this frame.</summary>
    public static int Frame => _frame;

    /// <summary>The number of the latest physics step.</summary>
    public static int Step => _step;

    public static bool InPhysicsStep => _inPhysicsStep;

    /// <summary>How far drawing stands between the last two physics steps, 0 to 1.</summary>
    public static float StepFraction => Mathf.Clamp01((float)((_now - _physicsNow) / _physicsStep));

    /// <summary>Whether this frame has another physics step.</summary>
    internal static bool IsStepDue => _scale > 0 && _now - _physicsNow >= _physicsStep;

    /// <summary>Whether a player would not notice that something waits for the next physics step.</summary>
    internal static bool IsStepNear => IsBriefStop || _physicsStep <= LongestWait * _scale;

    internal static void BeginFrame(float realSeconds)
    {
        _frame++;
        _realNow += MathF.Min(realSeconds, LongestRealFrame);
        _realDelta = MathF.Min(realSeconds, LongestDelta);
        _delta = _realDelta * _scale;
        _now += _delta;
    }

    /// <summary>Whether another physics step is due in this frame; if so, it has begun.</summary>
    internal static bool BeginPhysicsStep()
    {
        if (!IsStepDue) return false;
        _physicsNow += _physicsStep;
        _step++;
        return _inPhysicsStep = true;
    }

    internal static void EndPhysicsStep() => _inPhysicsStep = false;
    internal static void SceneLoaded() => _sceneLoaded = _now;

    /// <summary>Sets all clocks forward, as if the game had run so long.</summary>
    internal static void StartAt(double seconds) => _now = _physicsNow = _realNow = seconds;
}

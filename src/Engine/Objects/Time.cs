namespace CornerOffice.Engine;

/// <summary>The clocks, in seconds. Scaled time slows down and stops with <see cref="Scale"/>; real time does not.</summary>
public static class Time
{
    private const float LongestCappedDelta = 0.0334f;

    /// <summary>
    /// The most seconds that one frame adds to <see cref="RealNow"/>. The time in which the computer was asleep must not count as waiting
    /// or as holding a button.
    /// </summary>
    private const float LongestRealFrame = 0.5f;

    /// <summary>Input may wait for the next physics step only if the steps are at most this many real seconds apart.</summary>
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

    /// <summary>The scaled length of this frame in seconds. During a physics step it is the length of the step.</summary>
    public static float Delta => InPhysicsStep ? _physicsStep : _delta;

    /// <summary>The real length of this frame in seconds. During a physics step it is the length of the step.</summary>
    public static float RealDelta => _inPhysicsStep ? _physicsStep : _realDelta;

    /// <summary>
    /// <see cref="Delta"/>, but never more than at 30 frames per second. Use it for delays that must not end within the one long frame in
    /// which a scene or a floor is built.
    /// </summary>
    public static float CappedDelta => MathF.Min(Delta, LongestCappedDelta);

    /// <summary>Scaled seconds since the start.</summary>
    public static float Now => (float)(InPhysicsStep ? _physicsNow : _now);

    /// <summary>Real seconds since the start.</summary>
    public static float RealNow => (float)_realNow;

    /// <summary>Scaled seconds since the last scene was loaded.</summary>
    public static float SinceSceneLoad => (float)(_now - _sceneLoaded);

    /// <summary>How fast scaled time runs. With 0 it stands still, and so does the physics.</summary>
    public static float Scale { get => _scale; set => _scale = MathF.Max(0, value); }

    /// <summary>Whether time stands still only for a moment, as at a hard hit.</summary>
    [PerRun] public static bool IsBriefStop;

    /// <summary>The length of a physics step in scaled seconds.</summary>
    public static float PhysicsStep { get => _physicsStep; set => _physicsStep = MathF.Max(0.0001f, value); }

    /// <summary>
    /// The greatest length of a frame in <see cref="Delta"/> and <see cref="RealDelta"/>, in seconds, however long it took.
    /// </summary>
    [PerRun] public static float LongestDelta = 0.1f;

    /// <summary>The number of frames since the start of the game.</summary>
    public static int Frame => _frame;

    /// <summary>The number of the latest physics step.</summary>
    public static int Step => _step;

    public static bool InPhysicsStep => _inPhysicsStep;

    /// <summary>
    /// The time since the last physics step, as a fraction of a step from 0 to 1. Bodies are drawn this far between their last two
    /// positions.
    /// </summary>
    public static float StepFraction => Mathf.Clamp01((float)((_now - _physicsNow) / _physicsStep));

    /// <summary>Whether this frame has another physics step.</summary>
    internal static bool IsStepDue => _scale > 0 && _now - _physicsNow >= _physicsStep;

    /// <summary>Whether the next physics step comes so soon that a player can't notice a wait for it.</summary>
    internal static bool IsStepNear => IsBriefStop || _physicsStep <= LongestWait * _scale;

    internal static void BeginFrame(float realSeconds)
    {
        _frame++;
        _realNow += MathF.Min(realSeconds, LongestRealFrame);
        _realDelta = MathF.Min(realSeconds, LongestDelta);
        _delta = _realDelta * _scale;
        _now += _delta;
    }

    /// <summary>Begins the next physics step if one is due in this frame, and returns whether it was.</summary>
    internal static bool BeginPhysicsStep()
    {
        if (!IsStepDue) return false;
        _physicsNow += _physicsStep;
        _step++;
        return _inPhysicsStep = true;
    }

    internal static void EndPhysicsStep() => _inPhysicsStep = false;
    internal static void SceneLoaded() => _sceneLoaded = _now;

    /// <summary>Sets all clocks forward, as if the game had been running for this many seconds.</summary>
    internal static void StartAt(double seconds) => _now = _physicsNow = _realNow = seconds;
}

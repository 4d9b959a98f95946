namespace CornerOffice.Flow;

/// <summary>
/// Owns how fast time runs: others say where it should go, and it eases there, or holds the game still for the moment of
/// a hard hit.
/// </summary>
public sealed class TimeManager : SingletonBehaviour<TimeManager>
{
    public const float FullStep = 0.01f;

    private const float PausedBelow = 0.09f;
    private const float StutterSeconds = 0.06f;

    /// <summary>Hidden for the first second.</summary>
    public GameObject? A;

    /// <summary>Whether slow motion is stepped as finely as it is shown.</summary>
    [Authored] private bool _adjustFixedDeltaTimeWithTimeScale;

    private bool _isStuttering;
    private float _stutterTimeLeft;
    private float _preStutterTimescale;

    /// <summary>When a hit last held the game.</summary>
    public float StutterTime { get; private set; }

    /// <summary>The speed towards which time eases.</summary>
    public float TargetScale { get; set; } = 1;

    public bool IsPaused => TargetScale <= PausedBelow;
    public bool IsSlowMo => TargetScale is > 0.3f and <= 0.9f;

    protected override void OnCreate()
    {
        base.OnCreate();
        Time.PhysicsStep = FullStep;
    }

    protected override void OnBegin()
    {
        if (A == null) return;
        A.SetActive(false);
        this.InvokeDelayed(1, SA);
    }

    protected override void OnPhysicsStep()
    {
        if (!_isStuttering) Ease();
    }

    protected override void OnFrame()
    {
        // No physics step comes at a standstill, so the first bit of the way happens here.
        if (Time.Scale == 0 && TargetScale > 0 && !_isStuttering) Ease();
        HandleDebugKeys();
    }

    protected override void OnLateFrame()
    {
        if (!_isStuttering) return;
        _stutterTimeLeft -= Time.RealDelta;
        if (_stutterTimeLeft > 0) return;
        _isStuttering = false;

        // A pause that was asked for meanwhile finds the game still, and keeps it so.
        SetScale(TargetScale == 0 ? 0 : _preStutterTimescale);
    }

    public void SA() => A.OrNull()?.SetActive(true);

    public void FreezeTime() => SnapTimeScaleTo(0);
    public void UnfreezeTime() => SnapTimeScaleTo(1);

    /// <summary>Changes the speed at once, even in the moment of a hit.</summary>
    public void SnapTimeScaleTo(float scale)
    {
        _isStuttering = false;
        TargetScale = scale;
        SetScale(scale);
    }

    /// <summary>The same, unless the game is paused, or slowed by the special.</summary>
    public void TrySnapTimeScaleTo(float scale)
    {
        if (SpecialAbilities.HasInstance && SpecialAbilities.Instance.IsInSlowMo) return;
        if (!IsPaused) SnapTimeScaleTo(scale);
    }

    /// <summary>Changes the speed gently.</summary>
    public void LerpTimeScaleTo(float scale) => TargetScale = scale;

    /// <summary>A hit-stop, where there is a manager.</summary>
    public static void TryStutter(float duration = StutterSeconds)
    {
        if (HasInstance) Instance.Stutter(duration);
    }

    /// <summary>Holds the game still for some real seconds.</summary>
    public void Stutter(float duration = StutterSeconds)
    {
        if (!Enabled) return;
        StutterTime = Time.Now;
        if (!_isStuttering) _preStutterTimescale = Time.Scale;
        (_isStuttering, _stutterTimeLeft) = (true, duration);
        SetScale(0);
    }

    /// <summary>A share of the way and then a fixed bit of it; much faster right after a hit.</summary>
    private void Ease()
    {
        var (scale, step) = (Time.Scale, Time.PhysicsStep);
        if (scale == TargetScale) return;

        var (share, limit) = TargetScale < scale ? (5, 0.5f) : (3.33f, Time.Now - StutterTime < 0.15f ? 20.333f : 0.333f);
        SetScale(Mathf.MoveTowards(Mathf.Lerp(scale, TargetScale, share * step), TargetScale, limit * step));
    }

    private void SetScale(float scale)
    {
        Time.Scale = scale;
        if (_adjustFixedDeltaTimeWithTimeScale && scale > 0) Time.PhysicsStep = FullStep * scale;
    }

    private void HandleDebugKeys()
    {
        if (Input.WasPressed(Key.F1)) Toggle(0.1f);
        if (Input.WasPressed(Key.F2)) Toggle(0.5f);
        if (Input.WasPressed(Key.F3)) Toggle(0.03f);
        if (Input.WasPressed(Key.F4)) Toggle(0.9f);
        if (!Input.WasPressed(Key.F5)) return;
        if (Time.Scale < 1) SnapTimeScaleTo(1);
        else LerpTimeScaleTo(0.02f);
    }

    private void Toggle(float slow) => SnapTimeScaleTo(Time.Scale < 1 ? 1 : slow);
}

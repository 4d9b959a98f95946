namespace CornerOffice.Flow;

/// <content>
/// How time gets to the speed that is wanted, and what goes with it: the length of a physics step, the sound, and who hears the keys.
/// </content>
public sealed partial class TimeManager
{
    public const float FullStep = 0.01f;

    private const float StutterSeconds = 0.06f;

    /// <summary>Hidden for the first second.</summary>
    public GameObject? A;

    /// <summary>Whether every slow motion is stepped as finely as it is shown.</summary>
    [Authored] private bool _adjustFixedDeltaTimeWithTimeScale;

    private Pace _pace;

    /// <summary>Slowed by a <see cref="SlowMotion"/>, or on the way back from one.</summary>
    private bool _isSlowMotion;

    private float _stutterTimeLeft;

    /// <summary>The speed but for hard hits.</summary>
    private float _scale = 1;

    /// <summary>When a hit last held the game.</summary>
    public float StutterTime { get; private set; }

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
        if (_pace == Pace.Eased && _scale != TargetScale) Ease();
    }

    protected override void OnFrame()
    {
        ForgetOwnersWhoAreGone();
        HandleDebugKeys();
        if (_scale == TargetScale) return;
        if (_pace == Pace.SlowMotion) SetScale(SlowMotion.Approach(_scale, TargetScale));

        // No physics step comes at a standstill, so the first bit of the way happens here.
        else if (_scale == 0) Ease();
    }

    protected override void OnLateFrame()
    {
        if (_stutterTimeLeft <= 0) return;
        _stutterTimeLeft -= Time.RealDelta;
        if (_stutterTimeLeft <= 0) SetScale(_scale);
    }

    public void SA() => A.OrNull()?.SetActive(true);

    /// <summary>A hit-stop, where there is a manager.</summary>
    public static void TryStutter(float duration = StutterSeconds)
    {
        if (HasInstance) Instance.Stutter(duration);
    }

    /// <summary>Holds the game still for some real seconds, whatever is wanted. In slow motion a hit is seen well enough.</summary>
    public void Stutter(float duration = StutterSeconds)
    {
        if (!Enabled || (_isSlowMotion && _scale < 1)) return;
        StutterTime = Time.Now;
        _stutterTimeLeft = duration;
        SetScale(_scale);
    }

    private void GoTo(Wish wish, Pace pace)
    {
        TargetScale = wish.Scale;
        _pace = pace;
        _isSlowMotion = wish.Pace == Pace.SlowMotion;
        Input.IsForMenus = IsPaused;
        if (MusicManager.HasInstance) MusicManager.Instance.SetLowPassFilter(TargetScale < 1 && !_isSlowMotion);
        SetScale(pace == Pace.AtOnce ? TargetScale : _scale);
    }

    /// <summary>A share of the way and then a fixed bit of it; much faster right after a hit.</summary>
    private void Ease()
    {
        var step = Time.PhysicsStep;
        var (share, limit) = (3.33f, 0.333f);
        if (TargetScale < _scale) (share, limit) = (5, 0.5f);
        else if (Time.Now - StutterTime < 0.15f) limit = 20.333f;
        SetScale(Mathf.MoveTowards(Mathf.Lerp(_scale, TargetScale, share * step), TargetScale, limit * step));
    }

    private void SetScale(float scale)
    {
        _scale = scale;
        Time.IsBriefStop = _stutterTimeLeft > 0;
        Time.Scale = Time.IsBriefStop ? 0 : scale;

        // At a standstill another step would move the figures, which are drawn between two of them.
        if (scale == 0) return;
        Time.PhysicsStep = _isSlowMotion || _adjustFixedDeltaTimeWithTimeScale ? FullStep * scale : FullStep;
        SlowMotion.Sound(_isSlowMotion ? scale : 1);
    }

    private void HandleDebugKeys()
    {
        if (Input.WasPressed(Key.F1)) Toggle(0.1f);
        if (Input.WasPressed(Key.F2)) Toggle(0.5f);
        if (Input.WasPressed(Key.F3)) Toggle(0.03f);
        if (Input.WasPressed(Key.F4)) Toggle(0.9f);
        if (!Input.WasPressed(Key.F5)) return;
        if (Time.Scale < 1) UnfreezeTime(this);
        else LerpTimeScaleTo(0.02f, this);
    }

    private void Toggle(float slow) => SnapTimeScaleTo(Time.Scale < 1 ? 1 : slow, this);
}

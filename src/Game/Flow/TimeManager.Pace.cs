namespace CornerOffice.Flow;

/// <content>
/// Changes the speed of time to the one that is wanted, together with what depends on it: the length of a physics step, the sound, and
/// whether the keys work in the game or in menus.
/// </content>
public sealed partial class TimeManager
{
    public const float FullStep = 0.01f;

    private const float StutterSeconds = 0.06f;

    /// <summary>An object that is hidden for the first second. No scene has one.</summary>
    public GameObject? A;

    /// <summary>Whether physics steps get shorter whenever time is slowed, instead of only in a <see cref="SlowMotion"/>.</summary>
    [Authored] private bool _adjustFixedDeltaTimeWithTimeScale;

    private Pace _pace;

    /// <summary>
    /// Whether time is slowed by a <see cref="SlowMotion"/>. Stays true after its end, until something else changes the speed of time.
    /// </summary>
    private bool _isSlowMotion;

    private float _stutterTimeLeft;

    /// <summary>The speed of time, without the short stops at hard hits.</summary>
    private float _scale = 1;

    /// <summary>The game time at which a hit last stopped the game.</summary>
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

        // While time stands still there are no physics steps, so the change has to begin here.
        else if (_scale == 0) Ease();
    }

    protected override void OnLateFrame()
    {
        if (_stutterTimeLeft <= 0) return;
        _stutterTimeLeft -= Time.RealDelta;
        if (_stutterTimeLeft <= 0) SetScale(_scale);
    }

    /// <summary>Shows <see cref="A"/>.</summary>
    public void SA() => A.OrNull()?.SetActive(true);

    /// <summary>Stops the game for a moment because of a hit. Does nothing if there is no manager.</summary>
    public static void TryStutter(float duration = StutterSeconds)
    {
        if (HasInstance) Instance.Stutter(duration);
    }

    /// <summary>
    /// Stops the game for some real seconds because of a hit, whatever speed is wanted. Ignored in slow motion, where a hit is visible
    /// enough.
    /// </summary>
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

    /// <summary>
    /// Moves the speed of time toward the target, by a fraction of the difference and then by a fixed amount. Right after a hit, time
    /// speeds up much more quickly.
    /// </summary>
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

        // While time stands still, the length of a physics step must not change. Characters are drawn between two steps, so they would
        // move.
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

namespace CornerOffice.Abilities;

/// <content>The slow motion, with muffled sound. It takes time over from the time manager, and must always hand it back.</content>
public sealed partial class SpecialAbilities
{
    private const float SlowScale = 0.4f;
    private const float SlowSeconds = 5;
    private const float EasePerSecond = 1.5f;
    private const float SlowestScaleToStartAt = 0.1f;
    private const float OpenFilterHertz = 50000;

    private IEnumerator? _timeSlowCoroutine;

    public bool IsInSlowMo => _timeSlowCoroutine is not null;

    private static TimeManager Clock => TimeManager.Instance;
    private static bool IsHeld => Clock.IsPaused || UpgradeMenuContoller.IsOpen;

    /// <summary>The time manager outlives the HUD.</summary>
    protected override void OnDisable()
    {
        if (!IsInSlowMo) return;
        EndTimeSlowCoroutine();
        if (TimeManager.HasInstance) Clock.TrySnapTimeScaleTo(1);
    }

    /// <summary>A slow motion that costs the meter nothing.</summary>
    public void CocaineTimeSlow(float duration)
    {
        if (!IsInSlowMo && GameObject.ActiveInHierarchy) StartRoutine(_timeSlowCoroutine = UseAbility(duration));
    }

    /// <param name="duration">Real seconds between slowing down and speeding up; pauses do not count.</param>
    public IEnumerator UseAbility(float duration)
    {
        ShowLabels();
        while (IsHeld || Time.Scale > SlowScale)
        {
            if (!IsHeld)
            {
                Clock.Enabled = false;
                Clock.TargetScale = SlowScale;
                EaseTo(SlowScale);
            }
            yield return null;
        }
        while (duration > 0)
        {
            if (!IsHeld)
            {
                // Time may have been this slow already, in a hit-stop, and so never been taken over above.
                Clock.Enabled = false;

                // The pause menu ends by starting time again.
                Clock.TargetScale = MathF.Min(Clock.TargetScale, SlowScale);
                SetScale(SlowScale);
                duration -= Time.RealDelta;
            }
            yield return null;
        }
        while (IsHeld || Time.Scale < 1)
        {
            if (!IsHeld) EaseTo(1);
            yield return null;
        }
        Clock.SnapTimeScaleTo(1);
        EndTimeSlowCoroutine();
    }

    /// <summary>Hands time back at once, at whatever speed it has. The caller says where it goes from there.</summary>
    public void EndTimeSlowCoroutine()
    {
        SetMixer(OpenFilterHertz, OpenFilterHertz, pitch: 1);
        if (TimeManager.HasInstance) Clock.Enabled = true;
        if (IsInSlowMo) Time.PhysicsStep = TimeManager.FullStep;
        RoutineUtils.Assign(this, ref _timeSlowCoroutine, null);
        ResetAbility();
    }

    private bool TryStartSlowMotion()
    {
        if (Time.Scale < SlowestScaleToStartAt || IsInSlowMo || Clock.IsPaused) return false;
        CocaineTimeSlow(SlowSeconds);
        return true;
    }

    private static void EaseTo(float scale)
    {
        SetScale(Mathf.MoveTowards(Time.Scale, scale, EasePerSecond * Time.RealDelta));
        var speed = Mathf.InverseLerp(SlowScale, 1, Time.Scale);
        var opening = speed * speed * 5000;
        SetMixer(opening + 400, opening + 2000, pitch: 0.75f + 0.25f * speed);
    }

    private static void SetScale(float scale)
    {
        Time.Scale = scale;
        Time.PhysicsStep = TimeManager.FullStep * scale;
    }

    private static void SetMixer(float musicHertz, float effectsHertz, float pitch)
    {
        AudioMixer.Set("LowPassFrequency", musicHertz);
        AudioMixer.Set("SFXLowPassFrequency", effectsHertz);
        AudioMixer.Set("SFXPitchShift", pitch);
    }
}

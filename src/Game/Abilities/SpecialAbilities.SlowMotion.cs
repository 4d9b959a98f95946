namespace CornerOffice.Abilities;

/// <content>The slow motion, with muffled sound. It takes time over from the time manager, and must always hand it back.</content>
public sealed partial class SpecialAbilities
{
    private const float SlowSeconds = 5;
    private const float SlowestScaleToStartAt = 0.1f;

    private IEnumerator? _timeSlowCoroutine;

    public bool IsInSlowMo => _timeSlowCoroutine is not null;

    private static TimeManager Clock => TimeManager.Instance;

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
        while (SlowMotion.IsHeld || Time.Scale > SlowMotion.Scale)
        {
            if (!SlowMotion.IsHeld)
            {
                Clock.Enabled = false;
                Clock.TargetScale = SlowMotion.Scale;
                SlowMotion.EaseTo(SlowMotion.Scale);
            }
            yield return null;
        }
        while (duration > 0)
        {
            if (!SlowMotion.IsHeld)
            {
                // Time may have been this slow already, in a hit-stop, and so never been taken over above.
                Clock.Enabled = false;

                // The pause menu ends by starting time again.
                Clock.TargetScale = MathF.Min(Clock.TargetScale, SlowMotion.Scale);
                SlowMotion.SetScale(SlowMotion.Scale);
                duration -= Time.RealDelta;
            }
            yield return null;
        }
        while (SlowMotion.IsHeld || Time.Scale < 1)
        {
            if (!SlowMotion.IsHeld) SlowMotion.EaseTo(1);
            yield return null;
        }
        Clock.SnapTimeScaleTo(1);
        EndTimeSlowCoroutine();
    }

    /// <summary>Hands time back at once, at whatever speed it has. The caller says where it goes from there.</summary>
    public void EndTimeSlowCoroutine()
    {
        SlowMotion.ClearSound();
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
}

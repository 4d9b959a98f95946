namespace CornerOffice.Abilities;

/// <content>The slow motion, which also muffles the sound.</content>
public sealed partial class SpecialAbilities
{
    private const float SlowSeconds = 5;
    private const float SlowestScaleToStartAt = 0.1f;

    private IEnumerator? _timeSlowCoroutine;
    private float _secondsLeft;

    /// <summary>The rest of a slow motion that a promotion has interrupted, in seconds. It is played after the promotion.</summary>
    private float _secondsOwed;

    public bool IsInSlowMo => _timeSlowCoroutine is not null;

    protected override void OnDisable() => EndTimeSlowCoroutine();

    /// <summary>Starts a slow motion without emptying the meter.</summary>
    public void CocaineTimeSlow(float duration)
    {
        if (!IsInSlowMo && GameObject.ActiveInHierarchy) StartRoutine(_timeSlowCoroutine = UseAbility(duration));
    }

    /// <param name="duration">Real seconds between slowing down and speeding up. Pauses aren't counted.</param>
    public IEnumerator UseAbility(float duration)
    {
        ShowLabels();
        TimeManager.Instance.BeginSlowMotion(this);
        _secondsLeft = SlowMotion.SecondsToReach + duration;
        while (_secondsLeft > 0)
        {
            yield return null;
            if (!TimeManager.Instance.IsPaused) _secondsLeft -= Time.RealDelta;
        }
        EndTimeSlowCoroutine();
    }

    public void GiveWayToPromotion()
    {
        if (!IsInSlowMo) return;
        _secondsOwed = _secondsLeft;
        EndTimeSlowCoroutine();
    }

    public void GoOnAfterPromotion()
    {
        if (_secondsOwed > 0) CocaineTimeSlow(_secondsOwed);
        _secondsOwed = 0;
    }

    public void EndTimeSlowCoroutine()
    {
        if (!IsInSlowMo) return;
        RoutineUtils.Assign(this, ref _timeSlowCoroutine, null);
        if (TimeManager.HasInstance) TimeManager.Instance.EndSlowMotion(this);
        ResetAbility();
    }

    private bool TryStartSlowMotion()
    {
        if (Time.Scale < SlowestScaleToStartAt || IsInSlowMo || TimeManager.Instance.IsPaused) return false;
        CocaineTimeSlow(SlowSeconds);
        return true;
    }
}

namespace CornerOffice.Weapons;

/// <summary>Slows the game while a hero aims. A later request replaces the one that is under way.</summary>
public sealed class AimingTimeManipulation : SingletonBehaviour<AimingTimeManipulation>
{
    private IEnumerator? _routine;

    private static TimeManager Clock => TimeManager.Instance;

    public void SlowTimeForAiming() => Run(LerpToSlowTime());
    public void ResetTime() => Run(LerpToNormalTime());

    private void Run(IEnumerator routine)
    {
        RoutineUtils.Assign(this, ref _routine, routine);
        if (TimeManager.HasInstance && GameObject.ActiveInHierarchy) StartRoutine(routine);
    }

    private static IEnumerator LerpToSlowTime()
    {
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
        SlowMotion.SetScale(SlowMotion.Scale);
    }

    private static IEnumerator LerpToNormalTime()
    {
        while (SlowMotion.IsHeld || Time.Scale < 1)
        {
            if (!SlowMotion.IsHeld) SlowMotion.EaseTo(1);
            yield return null;
        }
        SlowMotion.SetScale(1);
        SlowMotion.ClearSound();
        Clock.SnapTimeScaleTo(1);
        Clock.Enabled = true;
    }
}

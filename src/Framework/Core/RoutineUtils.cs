using System.Diagnostics.CodeAnalysis;

namespace CornerOffice.Framework;

/// <summary>The game's habits with routines.</summary>
public static class RoutineUtils
{
    /// <summary>
    /// Puts a routine in the place of the one that a field holds, which stops. Start it right after:
    /// <c>StartRoutine(RoutineUtils.Assign(this, ref _fade, FadeOut()))</c>.
    /// </summary>
    [return: NotNullIfNotNull(nameof(newRoutineToUse))]
    public static IEnumerator? Assign(Behaviour? parentBehaviour, ref IEnumerator? varToReplace, IEnumerator? newRoutineToUse)
    {
        if (parentBehaviour != null) parentBehaviour.StopRoutine(varToReplace);
        return varToReplace = newRoutineToUse;
    }

    /// <summary>
    /// Counts a number in a text up or down to its end, in real time. The speed is in units a second and grows by the
    /// acceleration; the action hears each new number, and the last one comes a frame before the end.
    /// </summary>
    public static IEnumerator TickTextNumberValue(Text textToUpdate, int startValue, int endValue, float speed, float acceleration,
        AnimationCurve? curveToUse = null, Action<int>? updateAction = null, Action? postAction = null,
        string? prefix = null, string? suffix = null)
    {
        for (float current = startValue; current != endValue;)
        {
            var step = speed * Time.RealDelta;
            current = startValue < endValue ? MathF.Min(endValue, current + step) : MathF.Max(endValue, current - step);
            speed += acceleration * Time.RealDelta;
            Write(current);
            updateAction?.Invoke(Mathf.RoundToInt(current));
            yield return null;
        }
        Write(endValue);
        postAction?.Invoke();

        void Write(float number) => textToUpdate.Value = FormattableString.Invariant($"{prefix}{number:0}{suffix}");
    }

    /// <summary>Acts after so many real seconds.</summary>
    public static IEnumerator PerformActionAfterDelay(float delay, Action? action)
    {
        yield return Wait.RealSeconds(delay);
        action?.Invoke();
    }
}

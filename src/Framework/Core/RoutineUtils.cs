using System.Diagnostics.CodeAnalysis;

namespace CornerOffice.Framework;

/// <summary>Ready-made routines, and a helper for routines that a component keeps in a field.</summary>
public static class RoutineUtils
{
    /// <summary>
    /// Stops the routine in a field and puts a new one in its place. Start the new one right after:
    /// <c>StartRoutine(RoutineUtils.Assign(this, ref _fade, FadeOut()))</c>.
    /// </summary>
    [return: NotNullIfNotNull(nameof(newRoutineToUse))]
    public static IEnumerator? Assign(Behaviour? parentBehaviour, ref IEnumerator? varToReplace, IEnumerator? newRoutineToUse)
    {
        if (parentBehaviour != null) parentBehaviour.StopRoutine(varToReplace);
        return varToReplace = newRoutineToUse;
    }

    /// <summary>
    /// Counts the number in a text up or down to its end value, in real time. The speed is in units per second, and grows by the
    /// acceleration. <paramref name="updateAction"/> receives each new number, and <paramref name="postAction"/> runs a frame after the
    /// last one. <paramref name="curveToUse"/> has no effect.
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

    /// <summary>Runs an action after a delay in real seconds.</summary>
    public static IEnumerator PerformActionAfterDelay(float delay, Action? action)
    {
        yield return Wait.RealSeconds(delay);
        action?.Invoke();
    }
}

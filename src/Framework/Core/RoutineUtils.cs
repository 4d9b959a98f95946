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

    /// <summary>Acts after so many real seconds.</summary>
    public static IEnumerator PerformActionAfterDelay(float delay, Action? action)
    {
        yield return Wait.RealSeconds(delay);
        action?.Invoke();
    }
}

namespace CornerOffice.Framework;

/// <content>Calls a function later, repeatedly or for some time. The calls belong to a behaviour and run as its routines.</content>
public static partial class MiscExtensions
{
    public static Routine InvokeRepeating(this Behaviour host, Action action, float delay, bool firstTimeIsRandom = false,
        bool useUnscaledTime = false) =>
        host.StartRoutine(InvokeRepeatingRoutine(action, delay, firstTimeIsRandom, useUnscaledTime));

    public static Routine InvokeRandomly(this Behaviour host, Action action, float minDelay, float maxDelay,
        bool useUnscaledTime = false) =>
        host.StartRoutine(InvokeRandomlyRoutine(action, minDelay, maxDelay, useUnscaledTime));

    public static Routine InvokeRandomly(this Behaviour host, Action action, FloatRange delayRange, bool useUnscaledTime = false) =>
        host.InvokeRandomly(action, delayRange.Min, delayRange.Max, useUnscaledTime);

    public static Routine InvokeDelayed(this Behaviour host, float delay, Action action) =>
        host.StartRoutine(InvokeDelayedRoutine(action, delay, false));
    public static Routine InvokeDelayedUnscaled(this Behaviour host, float delay, Action action) =>
        host.StartRoutine(InvokeDelayedRoutine(action, delay, true));

    /// <summary>Calls a function in each frame for some seconds, and once more at the end.</summary>
    public static Routine InvokeFor(this Behaviour host, float duration, Action action) =>
        host.StartRoutine(InvokeForRoutine(duration, action));

    /// <summary>
    /// Calls a function in each frame for some seconds. The function receives the fraction of the time that has passed, from 0 at first
    /// to 1 at the end.
    /// </summary>
    public static Routine InvokeFor(this Behaviour host, float duration, Action<float> action) =>
        host.StartRoutine(InvokeForRoutine(duration, action));

    public static IEnumerator InvokeRepeatingRoutine(Action action, float delay, bool firstTimeIsRandom, bool useUnscaledTime)
    {
        yield return WaitFor(firstTimeIsRandom ? delay * Random.Value : delay, useUnscaledTime);
        var pause = WaitFor(delay, useUnscaledTime);
        while (true)
        {
            action();
            yield return pause;
        }
    }

    public static IEnumerator InvokeRandomlyRoutine(Action action, float minDelay, float maxDelay, bool useUnscaledTime)
    {
        while (true)
        {
            yield return WaitFor(Random.Range(minDelay, maxDelay), useUnscaledTime);
            action();
        }
    }

    public static IEnumerator InvokeDelayedRoutine(Action action, float delay, bool useUnscaledTime)
    {
        if (delay != 0) yield return WaitFor(delay, useUnscaledTime);
        action();
    }

    public static IEnumerator InvokeForRoutine(float duration, Action action)
    {
        for (var t = 0f; t < duration;)
        {
            action();
            t += Time.Delta;
            yield return null;
        }
        action();
    }

    public static IEnumerator InvokeForRoutine(float duration, Action<float> action)
    {
        for (var t = 0f; t < duration;)
        {
            action(t / duration);
            t += Time.Delta;
            yield return null;
        }
        action(1);
    }

    private static Wait WaitFor(float seconds, bool isReal) => isReal ? Wait.RealSeconds(seconds) : Wait.Seconds(seconds);
}

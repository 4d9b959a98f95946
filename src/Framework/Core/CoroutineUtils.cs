namespace CornerOffice.Framework;

/// <summary>
/// Runs routines that outlive the object that started them, and creates common ones. A routine that waits for a condition checks it at
/// once, and then in every frame.
/// </summary>
public static class CoroutineUtils
{
    [PerRun] private static CorooutineHolder? _coroutineHolder;

    /// <summary>The object on which the routines run. It stays when scenes change.</summary>
    public static CorooutineHolder CoroutineHolder
    {
        get
        {
            if (_coroutineHolder == null) _coroutineHolder = CreateCoroutineHolder();
            return _coroutineHolder!;
        }
    }

    public static Routine StartCoroutine(IEnumerator routine) => CoroutineHolder.StartRoutine(routine);
    public static void StopCoroutine(Routine? handle) => handle?.Stop();

    public static IEnumerator WaitUntilTrue(Func<bool> condition)
    {
        while (!condition()) yield return null;
    }

    public static IEnumerator WaitWhileTrue(Func<bool> condition)
    {
        while (condition()) yield return null;
    }

    public static IEnumerator WhenTrue(Func<bool> condition, Action action)
    {
        while (!condition()) yield return null;
        action();
    }

    public static IEnumerator OnNextFrame(Action action)
    {
        yield return null;
        action();
    }

    public static IEnumerator AfterSeconds(float seconds, Action action)
    {
        yield return Wait.Seconds(seconds);
        action();
    }

    public static IEnumerator WaitForRealSeconds(float seconds)
    {
        var start = Time.RealNow;
        while (Time.RealNow - start < seconds) yield return null;
    }

    public static IEnumerator AfterRealSeconds(float seconds, Action action)
    {
        yield return WaitForRealSeconds(seconds);
        action();
    }

    public static IEnumerator WaitForAnimation(Animation? animation) => WaitWhileTrue(() => animation != null && animation.IsPlaying);

    public static IEnumerator AfterAnimation(Animation? animation, Action action)
    {
        yield return WaitForAnimation(animation);
        action();
    }

    private static CorooutineHolder CreateCoroutineHolder()
    {
        var host = new GameObject("Coroutine Holder");
        Scenes.Keep(host);
        return host.AddComponent<CorooutineHolder>();
    }
}

/// <summary>The component that runs the routines of <see cref="CoroutineUtils"/>.</summary>
public sealed class CorooutineHolder : Behaviour;

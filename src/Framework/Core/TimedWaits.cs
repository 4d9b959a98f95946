namespace CornerOffice.Framework;

/// <summary>
/// Waits that report their progress, and that end early when a condition becomes false. Their time begins when they are created.
/// </summary>
public abstract class TimedWait : Wait
{
    private readonly Func<float> _clock;
    private readonly float _startTime;
    private readonly float _time;
    private readonly bool _isNormalized;
    private readonly Action<float>? _function;
    private readonly Func<bool>? _continueCondition;

    private protected TimedWait(Func<float> clock, float time, bool isNormalized, Action<float>? function, Func<bool>? continueCondition)
    {
        _clock = clock;
        _startTime = clock();
        _time = time;
        _isNormalized = isNormalized;
        _function = function;
        _continueCondition = continueCondition;
    }

    public override bool IsOver => !Evaluate();

    /// <summary>Reports the progress of the wait. Returns false when the wait is over.</summary>
    public bool Evaluate()
    {
        if (_continueCondition?.Invoke() == false) return false;
        var elapsed = _clock() - _startTime;
        var isOver = elapsed >= _time;
        if (isOver) elapsed = _time;
        if (_isNormalized) elapsed = isOver ? 1 : elapsed / _time;
        _function?.Invoke(elapsed);
        return !isOver;
    }
}

/// <summary>Waits for scaled seconds, and reports how many have passed.</summary>
public sealed class ForSeconds(float time, Action<float>? function, Func<bool>? continueCondition = null)
    : TimedWait(static () => Time.Now, time, false, function, continueCondition)
{
    public ForSeconds(float time, Func<bool>? continueCondition = null) : this(time, null, continueCondition) { }
}

/// <summary>Waits for scaled seconds, and reports the fraction of them that has passed, from 0 to 1.</summary>
public sealed class ForSecondsNormalized(float time, Action<float> function, Func<bool>? continueCondition = null)
    : TimedWait(static () => Time.Now, time, true, function, continueCondition);

/// <summary>Waits for real seconds, and reports how many have passed.</summary>
public sealed class ForSecondsRealtime(float time, Action<float>? function, Func<bool>? continueCondition = null)
    : TimedWait(static () => Time.RealNow, time, false, function, continueCondition)
{
    public ForSecondsRealtime(float time, Func<bool>? continueCondition = null) : this(time, null, continueCondition) { }
}

/// <summary>Waits for real seconds, and reports the fraction of them that has passed, from 0 to 1.</summary>
public sealed class ForSecondsRealtimeNormalized(float time, Action<float> function, Func<bool>? continueCondition = null)
    : TimedWait(static () => Time.RealNow, time, true, function, continueCondition);

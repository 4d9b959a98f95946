namespace CornerOffice.Framework;

/// <summary>
/// A countdown that its owner updates. A number converts to a timer of that many seconds, and a timer converts to its remaining seconds.
/// </summary>
public struct Timer(float duration)
{
    [Authored] private float _timeRemaining = MathF.Max(duration, 0);
    [Authored] private float _duration = MathF.Max(duration, 0);
    private int _frameFinished = -1;

    public readonly bool HasFinished => _timeRemaining <= 0;
    public readonly bool HasFinishedThisFrame => _frameFinished == Time.Frame;

    /// <summary>Seconds until the end, or a negative number after it.</summary>
    public readonly float TimeRemaining => _timeRemaining;

    public readonly float TimeElapsed => _duration - _timeRemaining;
    public readonly float ProportionElapsed => 1 - ProportionRemaining;
    public readonly float ProportionRemaining => _timeRemaining / _duration;
    public readonly float Duration => _duration;

    public void Reset() => _timeRemaining = _duration;
    public void Reset(float duration) => _timeRemaining = _duration = MathF.Max(duration, 0);

    /// <summary>Counts down by the time of this frame. Returns true when the time is up.</summary>
    public bool Update() => Update(Time.Delta);

    public bool Update(float elapsedTime)
    {
        if (_timeRemaining > 0 && elapsedTime >= _timeRemaining) _frameFinished = Time.Frame;
        _timeRemaining -= elapsedTime;
        return HasFinished;
    }

    public static implicit operator Timer(float duration) => new(duration);
    public static implicit operator float(Timer timer) => timer._timeRemaining;
    public override readonly string ToString() => FormattableString.Invariant($"{_timeRemaining}");
}

/// <summary>A number of seconds, and whether they pass while the game's time stands still.</summary>
public struct FloatTimeScalePair(float value, bool useUnscaledTime)
{
    [Authored] private float _floatValue = value;
    [Authored] private bool _isUnscaled = useUnscaledTime;

    public readonly float FloatValue => _floatValue;
    public readonly bool UseUnscaledTime => _isUnscaled;

    public static implicit operator float(FloatTimeScalePair pair) => pair._floatValue;
    public static explicit operator FloatTimeScalePair(float value) => new(value, false);
}

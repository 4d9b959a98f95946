namespace CornerOffice.Engine;

/// <summary>
/// A tween that changes one value. <c>begin</c> is called when the tween starts, so that it can read the start value. It returns the
/// function that sets the value for a progress, where 0 is the start and 1 the end.
/// </summary>
internal sealed class Change(EngineObject? target, float duration, Func<Action<float>> begin) : Tween
{
    private readonly bool _hasTarget = target is not null;
    private Action<float>? _apply;
    private float _elapsed;
    private Ease _ease;

    public override Tween With(Ease ease)
    {
        _ease = ease;
        return this;
    }

    private protected override bool Step(ref float seconds)
    {
        if (_hasTarget && target == null)
        {
            Stop();
            return false;
        }
        _apply ??= begin();
        _elapsed += seconds;
        seconds = _elapsed - duration;
        _apply(_elapsed >= duration ? 1 : _ease.At(_elapsed / duration));
        return _elapsed >= duration;
    }
}

internal sealed class Sequence(Tween[] steps) : Tween
{
    private int _current;

    private protected override bool Step(ref float seconds)
    {
        for (; _current < steps.Length; _current++)
        {
            seconds = steps[_current].Advance(seconds);
            if (steps[_current].IsRunning) return false;
        }
        return true;
    }
}

internal sealed class Together(Tween[] parts) : Tween
{
    private protected override bool Step(ref float seconds)
    {
        var left = seconds;
        var isDone = true;
        foreach (var part in parts)
        {
            left = MathF.Min(left, part.Advance(seconds));
            isDone &= !part.IsRunning;
        }
        seconds = left;
        return isDone;
    }
}

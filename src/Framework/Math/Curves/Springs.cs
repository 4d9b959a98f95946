namespace CornerOffice.Framework;

/// <summary>
/// A value on a damped spring. It moves to its target, past it and back, until it rests. Call <see cref="Update()"/> once a frame.
/// </summary>
public abstract class SpringBase<T>(float frequency, float damping, bool useUnscaledTime) where T : struct
{
    /// <summary>How fast the spring swings, in radians per second.</summary>
    [Authored] protected float _frequency = frequency;

    /// <summary>How soon the spring comes to rest. With 0 it swings forever, with 1 it never passes the target.</summary>
    [Authored] protected float _damping = damping;

    [Authored] protected bool _useUnscaledTime = useUnscaledTime;

    protected T _currentValue;
    protected T _targetValue;
    protected T _velocity;

    /// <summary>Whether the spring keeps moving while the game's time stands still.</summary>
    public bool UseUnscaledTime { get => _useUnscaledTime; set => _useUnscaledTime = value; }

    public T Target { get => _targetValue; set => _targetValue = value; }
    public T CurrentValue { get => _currentValue; set => _currentValue = value; }
    public T Velocity { get => _velocity; set => _velocity = value; }

    /// <summary>Adds to the velocity at once.</summary>
    public abstract void Nudge(T force);

    /// <summary>Moves the value by one frame and returns it.</summary>
    public abstract T Update();

    public T Update(T targetValue)
    {
        _targetValue = targetValue;
        return Update();
    }

    private protected void GetStep(out float pp, out float pv, out float vp, out float vv) =>
        MathUtils.CalculateDampedSpringMotionParameters(
        _damping, _frequency, _useUnscaledTime ? Time.RealDelta : Time.Delta, out pp, out pv, out vp, out vv);
}

public sealed class Spring(float frequency, float damping, bool useUnscaledTime) : SpringBase<float>(frequency, damping, useUnscaledTime)
{
    public Spring() : this(10, 0.5f, false) { }

    public override void Nudge(float force) => _velocity += force;

    public override float Update()
    {
        GetStep(out var pp, out var pv, out var vp, out var vv);
        MathUtils.SimpleHarmonicMotion(ref _currentValue, ref _velocity, _targetValue, pp, pv, vp, vv);
        return _currentValue;
    }
}

public sealed class Spring2(float frequency, float damping, bool useUnscaledTime) : SpringBase<Vector2>(frequency, damping, useUnscaledTime)
{
    public Spring2() : this(10, 0.5f, false) { }

    public override void Nudge(Vector2 force) => _velocity += force;

    public override Vector2 Update()
    {
        GetStep(out var pp, out var pv, out var vp, out var vv);
        MathUtils.SimpleHarmonicMotion(ref _currentValue.X, ref _velocity.X, _targetValue.X, pp, pv, vp, vv);
        MathUtils.SimpleHarmonicMotion(ref _currentValue.Y, ref _velocity.Y, _targetValue.Y, pp, pv, vp, vv);
        return _currentValue;
    }
}

public sealed class Spring3(float frequency, float damping, bool useUnscaledTime) : SpringBase<Vector3>(frequency, damping, useUnscaledTime)
{
    public Spring3() : this(10, 0.5f, false) { }

    public override void Nudge(Vector3 force) => _velocity += force;

    public override Vector3 Update()
    {
        GetStep(out var pp, out var pv, out var vp, out var vv);
        MathUtils.SimpleHarmonicMotion(ref _currentValue.X, ref _velocity.X, _targetValue.X, pp, pv, vp, vv);
        MathUtils.SimpleHarmonicMotion(ref _currentValue.Y, ref _velocity.Y, _targetValue.Y, pp, pv, vp, vv);
        MathUtils.SimpleHarmonicMotion(ref _currentValue.Z, ref _velocity.Z, _targetValue.Z, pp, pv, vp, vv);
        return _currentValue;
    }
}

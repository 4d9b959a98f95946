namespace CornerOffice.Engine;

/// <summary>
/// A smooth change over time. It starts by itself with the next frame, and stops when its target is destroyed. A routine can yield it to
/// wait for its end.
/// </summary>
public abstract class Tween : Wait
{
    [PerRun] private static readonly List<Tween> _running = [];

    private Action? _atEnd;
    private bool _isRealTime;

    private protected Tween() => _running.Add(this);

    public bool IsRunning { get; private set; } = true;
    public override bool IsOver => !IsRunning;

    /// <summary>Moves a UI element to an anchored position.</summary>
    public static Tween Move(RectTransform element, Vector2 to, float seconds) => new Change(element, seconds, () =>
    {
        var from = element.AnchoredPosition;
        return t => element.AnchoredPosition = Vector2.LerpUnclamped(from, to, t);
    });

    /// <summary>Moves an object to a position in its parent's space.</summary>
    public static Tween MoveLocal(Transform target, Vector3 to, float seconds) => new Change(target, seconds, () =>
    {
        var from = target.LocalPosition;
        return t => target.LocalPosition = Vector3.LerpUnclamped(from, to, t);
    });

    /// <summary>Moves an object by a distance from where it is when the tween begins.</summary>
    public static Tween MoveBy(Transform target, Vector3 by, float seconds) => new Change(target, seconds, () =>
    {
        var from = target.LocalPosition;
        return t => target.LocalPosition = from + by * t;
    });

    public static Tween Scale(Transform target, Vector3 to, float seconds) => new Change(target, seconds, () =>
    {
        var from = target.LocalScale;
        return t => target.LocalScale = Vector3.LerpUnclamped(from, to, t);
    });

    /// <summary>Rotates an object to local angles in degrees, in the shorter direction.</summary>
    public static Tween Rotate(Transform target, Vector3 toDegrees, float seconds) => new Change(target, seconds, () =>
    {
        var (from, to) = (target.LocalRotation, Quaternion.Euler(toDegrees));
        return t => target.LocalRotation = Quaternion.SlerpUnclamped(from, to, t);
    });

    public static Tween RotateBy(Transform target, Vector3 degrees, float seconds) => new Change(target, seconds, () =>
    {
        var from = target.LocalRotation;
        return t => target.LocalRotation = from * Quaternion.Euler(degrees * t);
    });

    public static Tween Fade(CanvasGroup group, float alpha, float seconds) => new Change(group, seconds, () =>
    {
        var from = group.Alpha;
        return t => group.Alpha = Mathf.Lerp(from, alpha, t);
    });

    public static Tween Fade(Graphic graphic, float alpha, float seconds) => new Change(graphic, seconds, () =>
    {
        var from = graphic.Color.A;
        return t => graphic.Color = graphic.Color.WithAlpha(Mathf.Lerp(from, alpha, t));
    });

    /// <summary>
    /// Changes the scale back and forth by an amount that fades to nothing. An elasticity of 0 only enlarges the object, and 1 also
    /// shrinks it as much.
    /// </summary>
    public static Tween PunchScale(Transform target, Vector3 amount, float seconds, int swings = 10, float elasticity = 1) =>
        new Change(target, seconds, () =>
        {
            var from = target.LocalScale;
            return t =>
            {
                var swing = MathF.Sin(t * swings * Mathf.Pi) * (1 - t);
                target.LocalScale = from + amount * (swing < 0 ? swing * elasticity : swing);
            };
        }).With(Ease.Linear);

    /// <summary>Calls a function in each frame with the eased progress, which ends at 1. It stops when the owner is destroyed.</summary>
    public static Tween Run(EngineObject owner, float seconds, Action<float> step) => new Change(owner, seconds, () => step);

    /// <summary>Returns a tween that changes nothing, for a pause within a sequence.</summary>
    public static Tween Pause(float seconds) => new Change(null, seconds, static () => static _ => { });

    /// <summary>Runs tweens one after the other.</summary>
    public static Tween Sequence(params Tween[] steps) => new Sequence(Adopt(steps));

    /// <summary>Runs tweens at the same time. It ends with the last of them.</summary>
    public static Tween Together(params Tween[] parts) => new Together(Adopt(parts));

    /// <summary>
    /// Uses real time, so that the tween continues while the game is paused. For a sequence, call this on the whole, not on its parts.
    /// </summary>
    public Tween InRealTime()
    {
        _isRealTime = true;
        return this;
    }

    /// <summary>
    /// Sets how the speed changes during the tween. Sequences and groups throw an exception, because each part has its own ease.
    /// </summary>
    public virtual Tween With(Ease ease) => throw new InvalidOperationException("Give each part its own ease");

    /// <summary>Adds a callback for the end of the tween. It is not called when the tween is stopped.</summary>
    public Tween Then(Action action)
    {
        _atEnd += action;
        return this;
    }

    /// <summary>Jumps to the end of the tween.</summary>
    public void Complete()
    {
        if (IsRunning) Advance(float.PositiveInfinity);
    }

    /// <summary>Stops the tween and leaves everything as it is now.</summary>
    public void Stop() => IsRunning = false;

    /// <summary>Advances all tweens by the time of this frame.</summary>
    internal static void BeginFrame()
    {
        var count = _running.Count;
        for (var i = 0; i < count; i++) _running[i].Advance(_running[i]._isRealTime ? Time.RealDelta : Time.Delta);
        _running.RemoveAll(static tween => !tween.IsRunning);
    }

    /// <summary>Advances the tween by some seconds. Returns how many are left over if it ends.</summary>
    internal float Advance(float seconds)
    {
        if (!IsRunning) return seconds;
        try
        {
            if (!Step(ref seconds)) return 0;
            Stop();
            _atEnd?.Invoke();
        }
        catch (Exception error)
        {
            Stop();
            Log.Exception(error);
        }
        return seconds;
    }

    /// <summary>
    /// Advances the tween by some seconds. When the tween is done, returns true and sets <paramref name="seconds"/> to those that are
    /// left over.
    /// </summary>
    private protected abstract bool Step(ref float seconds);

    /// <summary>
    /// Takes tweens out of the list of running ones, since the sequence or group that contains them advances them from now on.
    /// </summary>
    private static Tween[] Adopt(Tween[] parts)
    {
        foreach (var part in parts) _running.Remove(part);
        return parts;
    }
}

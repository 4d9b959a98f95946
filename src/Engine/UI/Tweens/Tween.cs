namespace CornerOffice.Engine;

/// <summary>
/// Something that changes smoothly over a time. It starts by itself with the next frame, and ends with what it changes.
/// Yield one in a routine to wait for its end.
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

    /// <summary>Moves an object, in the space of what it hangs on.</summary>
    public static Tween MoveLocal(Transform target, Vector3 to, float seconds) => new Change(target, seconds, () =>
    {
        var from = target.LocalPosition;
        return t => target.LocalPosition = Vector3.LerpUnclamped(from, to, t);
    });

    /// <summary>Moves an object so far from where it stands when the tween begins.</summary>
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

    /// <summary>Turns an object to local angles, the short way round.</summary>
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

    /// <summary>Lets the scale swing by an amount and come to rest where it was. Without elasticity it only swings outward.</summary>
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

    /// <summary>Anything else: the step is called with the part of the way, 0 to 1, for as long as the owner exists.</summary>
    public static Tween Run(EngineObject owner, float seconds, Action<float> step) => new Change(owner, seconds, () => step);

    public static Tween Pause(float seconds) => new Change(null, seconds, static () => static _ => { });

    /// <summary>One after the other.</summary>
    public static Tween Sequence(params Tween[] steps) => new Sequence(Adopt(steps));

    /// <summary>All at once; it ends with the last.</summary>
    public static Tween Together(params Tween[] parts) => new Together(Adopt(parts));

    /// <summary>Goes on while the game stands still. In a sequence, say it of the whole.</summary>
    public Tween InRealTime()
    {
        _isRealTime = true;
        return this;
    }

    public virtual Tween With(Ease ease) => throw new InvalidOperationException("Give each part its own ease");

    /// <summary>Called once at the end, not when it is stopped.</summary>
    public Tween Then(Action action)
    {
        _atEnd += action;
        return this;
    }

    /// <summary>Jumps to the end.</summary>
    public void Complete()
    {
        if (IsRunning) Advance(float.PositiveInfinity);
    }

    /// <summary>Leaves everything as it is now.</summary>
    public void Stop() => IsRunning = false;

    /// <summary>Moves all tweens on by the time of this frame.</summary>
    internal static void BeginFrame()
    {
        var count = _running.Count;
        for (var i = 0; i < count; i++) _running[i].Advance(_running[i]._isRealTime ? Time.RealDelta : Time.Delta);
        _running.RemoveAll(static tween => !tween.IsRunning);
    }

    /// <summary>Goes on by some seconds, and answers how many were left over at its end.</summary>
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

    /// <summary>Takes from the seconds what it needs; true when it is done.</summary>
    private protected abstract bool Step(ref float seconds);

    /// <summary>A part follows the whole, no longer the frames.</summary>
    private static Tween[] Adopt(Tween[] parts)
    {
        foreach (var part in parts) _running.Remove(part);
        return parts;
    }
}

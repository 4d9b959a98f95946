namespace CornerOffice.Engine;

/// <summary>Something that changes smoothly over a time. Yield one in a routine to wait for its end.</summary>
public abstract class Tween : Wait
{
    public bool IsRunning => throw new NotImplementedException();
    public override bool IsOver => !IsRunning;

    /// <summary>Moves a UI element to an anchored position.</summary>
    public static Tween Move(RectTransform element, Vector2 to, float seconds) => throw new NotImplementedException();

    /// <summary>Moves an object so far from where it stands when the tween begins.</summary>
    public static Tween MoveBy(Transform target, Vector3 by, float seconds) => throw new NotImplementedException();

    public static Tween MoveLocal(Transform target, Vector3 to, float seconds) => throw new NotImplementedException();
    public static Tween Scale(Transform target, Vector3 to, float seconds) => throw new NotImplementedException();

    /// <summary>Turns an object to local angles, the short way round.</summary>
    public static Tween Rotate(Transform target, Vector3 toDegrees, float seconds) => throw new NotImplementedException();

    public static Tween RotateBy(Transform target, Vector3 degrees, float seconds) => throw new NotImplementedException();
    public static Tween Fade(CanvasGroup group, float alpha, float seconds) => throw new NotImplementedException();
    public static Tween Fade(Graphic graphic, float alpha, float seconds) => throw new NotImplementedException();

    /// <summary>Lets the scale swing out by an amount and come to rest where it was.</summary>
    public static Tween PunchScale(Transform target, Vector3 amount, float seconds, int swings = 10, float elasticity = 1) =>
        throw new NotImplementedException();

    /// <summary>Anything else: calls with the eased fraction, 0 to 1.</summary>
    public static Tween Run(float seconds, Action<float> step) => throw new NotImplementedException();

    public static Tween Pause(float seconds) => throw new NotImplementedException();

    /// <summary>One after the other.</summary>
    public static Tween Sequence(params ReadOnlySpan<Tween> steps) => throw new NotImplementedException();

    /// <summary>All at once; it ends with the last.</summary>
    public static Tween Together(params ReadOnlySpan<Tween> parts) => throw new NotImplementedException();

    /// <summary>Goes on while the game stands still.</summary>
    public Tween InRealTime() => throw new NotImplementedException();

    public Tween With(Ease ease) => throw new NotImplementedException();

    /// <summary>Called once at the end, not when it is stopped.</summary>
    public Tween Then(Action action) => throw new NotImplementedException();

    /// <summary>Jumps to the end.</summary>
    public void Complete() => throw new NotImplementedException();

    /// <summary>Leaves everything as it is now.</summary>
    public void Stop() => throw new NotImplementedException();
}

/// <summary>How a tween spreads its way over its time.</summary>
public enum Ease
{
    /// <summary>Fast at first, gently into place.</summary>
    Out,
    Linear,
    In,
    InOut,

    /// <summary>A little too far, and back.</summary>
    OutBack,
}

namespace CornerOffice.Engine;

/// <summary>The point of a frame at which a waiting routine is checked.</summary>
internal enum Moment
{
    Frame,
    EndOfFrame,
    PhysicsStep,
}

/// <summary>
/// Something that a routine can yield in order to wait for it. Yielding null waits for the next frame. Yielding another
/// <c>IEnumerator</c> runs that to its end first.
/// </summary>
public abstract class Wait
{
    /// <summary>Waits until the frame has been drawn.</summary>
    public static readonly Wait EndOfFrame = new ForMoment(Moment.EndOfFrame);

    /// <summary>Waits until the next physics step is done.</summary>
    public static readonly Wait PhysicsStep = new ForMoment(Moment.PhysicsStep);

    public static Wait Seconds(float seconds) => new ForSeconds(seconds, static () => Time.Now);
    public static Wait RealSeconds(float seconds) => new ForSeconds(seconds, static () => Time.RealNow);
    public static Wait Until(Func<bool> condition) => new ForCondition(condition, true);
    public static Wait While(Func<bool> condition) => new ForCondition(condition, false);

    /// <summary>Whether the wait is over. It is read once a frame.</summary>
    public abstract bool IsOver { get; }

    internal virtual Moment Moment => Moment.Frame;

    /// <summary>Called when a routine begins to wait.</summary>
    internal virtual void Begin() { }

    private sealed class ForMoment(Moment moment) : Wait
    {
        public override bool IsOver => true;
        internal override Moment Moment => moment;
    }

    private sealed class ForSeconds(float seconds, Func<double> clock) : Wait
    {
        private double _end;
        internal override void Begin() => _end = clock() + seconds;
        public override bool IsOver => clock() >= _end;
    }

    private sealed class ForCondition(Func<bool> condition, bool wanted) : Wait
    {
        public override bool IsOver => condition() == wanted;
    }
}

/// <summary>Work that takes several frames. A routine can yield it to wait for its end.</summary>
public class AsyncOperation : Wait
{
    public bool IsDone { get; private set; }
    public float Progress { get; internal set; }
    public override bool IsOver => IsDone;

    internal void Finish() => (IsDone, Progress) = (true, 1);
}

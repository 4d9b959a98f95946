namespace CornerOffice.Engine;

/// <summary>A method that runs on a behaviour in several steps. A routine can yield another one to wait for its end.</summary>
public sealed class Routine : Wait
{
    private readonly Behaviour _owner;
    private readonly Stack<IEnumerator> _steps = new();
    private readonly IEnumerator _root;
    private Wait? _wait;

    internal Routine(Behaviour owner, IEnumerator steps)
    {
        _owner = owner;
        _root = steps;
        _steps.Push(steps);
    }

    public bool HasEnded { get; private set; }

    public override bool IsOver => HasEnded;

    internal Moment Resumes => _wait?.Moment ?? Moment.Frame;
    internal int AdvancedInFrame { get; private set; }

    /// <summary>Stops the routine, without running its <c>finally</c> blocks. Does nothing if the routine has ended.</summary>
    public void Stop() => HasEnded = true;

    internal bool Runs(IEnumerator steps) => ReferenceEquals(_root, steps);

    /// <summary>Runs the routine up to its next wait.</summary>
    internal void Advance()
    {
        if (HasEnded || (_wait is not null && !_wait.IsOver)) return;
        _wait = null;
        AdvancedInFrame = Time.Frame;
        try
        {
            while (!HasEnded && _steps.Count > 0)
            {
                if (!_steps.Peek().MoveNext())
                {
                    _steps.Pop();
                    continue;
                }
                if (HasEnded) return;
                if (WaitsFor(_steps.Peek().Current)) return;
            }
        }
        catch (Exception error)
        {
            Log.Exception(error, _owner);
        }
        HasEnded = true;
    }

    private bool WaitsFor(object? yielded)
    {
        if (yielded is IEnumerator inner)
        {
            _steps.Push(inner);
            return false;
        }
        _wait = yielded as Wait;
        _wait?.Begin();
        return true;
    }

    internal void Leave() => _owner.Forget(this);
}

/// <summary>All running routines, in the order in which they were started.</summary>
internal static class Routines
{
    [PerRun] private static readonly List<Routine> _running = [];

    public static void Start(Routine routine)
    {
        routine.Advance();
        if (routine.HasEnded) routine.Leave();
        else _running.Add(routine);
    }

    public static void Run(Moment moment)
    {
        var count = _running.Count;
        for (var i = 0; i < count; i++)
        {
            var routine = _running[i];
            if (routine.Resumes != moment || (moment == Moment.Frame && routine.AdvancedInFrame == Time.Frame)) continue;
            routine.Advance();
        }
        _running.RemoveAll(static routine =>
        {
            if (routine.HasEnded) routine.Leave();
            return routine.HasEnded;
        });
    }
}

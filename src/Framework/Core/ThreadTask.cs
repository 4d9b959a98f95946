using System.Runtime.ExceptionServices;
using System.Threading;

namespace CornerOffice.Framework;

/// <summary>
/// Work on a thread of its own, which must not use the game's objects. Routines can wait for its end. If the work has failed, the waiting
/// routine logs the exception.
/// </summary>
public class ThreadTask
{
    private readonly Thread _thread;
    private volatile bool _workDone;
    private ExceptionDispatchInfo? _failure;

    public ThreadTask(Action work)
    {
        _thread = new(() => Run(work));
        _thread.Start();
    }

    public bool IsCompleted => _workDone;
    public Thread Thread => _thread;

    public static ThreadTask Start(Action work) => new(work);

    /// <summary>Starts the work. The callback runs on the game's main thread after the work has succeeded.</summary>
    public static ThreadTask Start(Action work, Action completionCallback)
    {
        var task = new ThreadTask(work);
        CoroutineUtils.StartCoroutine(WaitForTask(task, completionCallback));
        return task;
    }

    public static Routine StartAndWait(Action work) => new ThreadTask(work).WaitForCompletion();
    public Routine WaitForCompletion() => CoroutineUtils.StartCoroutine(WhileWorkNotDone());

    public IEnumerator WhileWorkNotDone()
    {
        while (!_workDone) yield return null;
        if (_failure is not null) Log.Exception(_failure.SourceException);
    }

    public static IEnumerator WaitForTask(ThreadTask task, Action callback)
    {
        yield return task.WaitForCompletion();
        if (task._failure is null) callback();
    }

    private protected void ThrowIfFailed() => _failure?.Throw();

    private void Run(Action work)
    {
        try
        {
            work();
        }
        catch (Exception error)
        {
            _failure = ExceptionDispatchInfo.Capture(error);
        }
        _workDone = true;
    }
}

/// <summary>Work on a thread of its own that returns a result.</summary>
public sealed class ThreadTask<T> : ThreadTask
{
    private readonly StrongBox _result;

    public ThreadTask(Func<T> work) : this(work, new()) { }

    private ThreadTask(Func<T> work, StrongBox result) : base(() => result.Value = work()) => _result = result;

    /// <summary>
    /// The result of the work. If the work has failed, reading the result throws the exception of the work. Reading it while the work is
    /// still running throws an <see cref="InvalidOperationException"/>.
    /// </summary>
    public T Result
    {
        get
        {
            if (!IsCompleted) throw new InvalidOperationException("Thread work not complete.");
            ThrowIfFailed();
            return _result.Value!;
        }
    }

    public static ThreadTask<T> Start(Func<T> work) => new(work);

    /// <inheritdoc cref="ThreadTask.Start(Action, Action)"/>
    public static ThreadTask<T> Start(Func<T> work, Action<T> completionCallback)
    {
        var task = new ThreadTask<T>(work);
        CoroutineUtils.StartCoroutine(WaitForTask(task, completionCallback));
        return task;
    }

    public static IEnumerator WaitForTask(ThreadTask<T> task, Action<T> callback) => WaitForTask(task, () => callback(task.Result));

    // Holds the result, because the thread may finish before the constructor of the task has run.
    private sealed class StrongBox
    {
        public T? Value;
    }
}

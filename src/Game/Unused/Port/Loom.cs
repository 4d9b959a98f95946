using System.Collections.Concurrent;
using System.Threading;
using System.Threading.Tasks;

namespace CornerOffice.Port;

/// <summary>Runs work on other threads, and callbacks on the game's main thread.</summary>
public sealed class Loom : SceneSingleton<Loom>
{
    public const int MaxThreads = 8;

    private static readonly TaskFactory _workers =
        new(new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, MaxThreads).ConcurrentScheduler);

    private readonly ConcurrentQueue<(Action action, float delay)> _queued = [];

    protected override void OnFrame()
    {
        for (var count = _queued.Count; count > 0 && _queued.TryDequeue(out var next); count--)
        {
            if (next.delay > 0) this.InvokeDelayed(next.delay, next.action);
            else next.action();
        }
    }

    /// <summary>
    /// Runs a callback on the main thread in the next frame, or <paramref name="delay"/> seconds later. It may be called from any thread.
    /// </summary>
    public void QueueOnMainThread(Action action, float delay = 0) => _queued.Enqueue((action, delay));

    public static Task RunAsync(Action action) => _workers.StartNew(action, CancellationToken.None);
}

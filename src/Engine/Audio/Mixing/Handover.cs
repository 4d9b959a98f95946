using System.Threading;

namespace CornerOffice.Engine;

/// <summary>Passes the newest state from one thread to another. Neither ever waits; states that nobody took are lost.</summary>
internal sealed class Handover<T>(T a, T b, T c) where T : class
{
    private const int Fresh = 4;

    private readonly T[] _states = [a, b, c];
    private int _back;
    private int _middle = 1;
    private int _front = 2;

    /// <summary>The writer's own, until it publishes.</summary>
    public T Back => _states[_back];

    /// <summary>The reader's own, until it takes the next.</summary>
    public T Front => _states[_front];

    public void Publish() => _back = Interlocked.Exchange(ref _middle, _back | Fresh) & 3;

    /// <summary>Brings the newest state to the front; false when there is none since the last time.</summary>
    public bool Take()
    {
        if ((Volatile.Read(ref _middle) & Fresh) == 0) return false;
        _front = Interlocked.Exchange(ref _middle, _front) & 3;
        return true;
    }
}

using System.Threading;

namespace CornerOffice.Engine;

/// <summary>
/// Passes the newest state from one thread to another. Neither thread ever waits. States that were not taken in time are lost.
/// </summary>
internal sealed class Handover<T>(T a, T b, T c) where T : class
{
    private const int Fresh = 4;

    private readonly T[] _states = [a, b, c];
    private int _back;
    private int _middle = 1;
    private int _front = 2;

    /// <summary>The state that the writer may change until it publishes it.</summary>
    public T Back => _states[_back];

    /// <summary>The state that the reader may use until it takes the next one.</summary>
    public T Front => _states[_front];

    public void Publish() => _back = Interlocked.Exchange(ref _middle, _back | Fresh) & 3;

    /// <summary>Makes the newest state the reader's. Returns false when none was published since the last call.</summary>
    public bool Take()
    {
        if ((Volatile.Read(ref _middle) & Fresh) == 0) return false;
        _front = Interlocked.Exchange(ref _middle, _front) & 3;
        return true;
    }
}

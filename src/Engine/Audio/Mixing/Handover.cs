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

    /// <summary>
    /// Sets <see cref="Front"/> to the newest published state. Returns false, and changes nothing, if no state was published since the last
    /// call.
    /// </summary>
    public bool Take()
    {
        if ((Volatile.Read(ref _middle) & Fresh) == 0) return false;
        _front = Interlocked.Exchange(ref _middle, _front) & 3;
        return true;
    }
}

namespace CornerOffice.Framework;

/// <summary>A buffer that holds the values of the last few seconds.</summary>
public sealed class RecentSampleBuffer<T>(float sampleDuration) : IEnumerable<T>
{
    private readonly Queue<float> _sampleTimes = new();
    private readonly Queue<T> _sampleValues = new();
    private readonly float _sampleDuration = sampleDuration;

    public int Count => _sampleValues.Count;

    /// <summary>Removes the values that have become too old, then adds a new one.</summary>
    public void Update(T currentValue, float currentTime)
    {
        while (_sampleTimes.TryPeek(out var oldest) && currentTime - oldest >= _sampleDuration)
        {
            _sampleTimes.Dequeue();
            _sampleValues.Dequeue();
        }
        _sampleTimes.Enqueue(currentTime);
        _sampleValues.Enqueue(currentValue);
    }

    public void Clear()
    {
        _sampleTimes.Clear();
        _sampleValues.Clear();
    }

    public IEnumerator<T> GetEnumerator() => _sampleValues.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

namespace CornerOffice.Framework;

/// <summary>
/// A buffer that keeps its latest elements, up to its capacity. Index 0 is the newest element. Indices wrap around, so -1 is the oldest.
/// </summary>
public sealed class RingBuffer<T>(int capacity) : IEnumerable<T>
{
    private T[] _elements = new T[capacity];
    private int _count;
    private int _startIndex;

    public int Count => _count;
    public int Capacity => _elements.Length;
    public T this[int index] => _elements[SlotOf(index)];

    public void Push(T item)
    {
        _startIndex = _count < Capacity ? _count++ : (_startIndex + 1) % Capacity;
        _elements[_startIndex] = item;
    }

    public T Peek() => this[0];

    /// <summary>Returns the oldest element.</summary>
    public T PeekBottom() => this[-1];

    public void SetTop(T item) => _elements[_startIndex] = item;
    public void Clear() => (_elements, _count, _startIndex) = (new T[Capacity], 0, 0);
    public bool Contains(T item) => Array.IndexOf(_elements, item, 0, _count) >= 0;

    /// <summary>Copies the elements, newest first.</summary>
    public void CopyTo(T[] array, int arrayIndex) => this.ToArray().CopyTo(array, arrayIndex);

    public IEnumerator<T> GetEnumerator()
    {
        for (var i = 0; i < _count; i++) yield return this[i];
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private int SlotOf(int index) => MathUtils.Wrap(_startIndex - index, 0, _count - 1);
}

/*
 * Keeps its items in one List, with the front at index 0 and the back at the last index. Work at
 * the front shifts all other items and so slows with length, while the back is cheap.
 */
namespace CornerOffice.Framework;

/// <summary>A list that grows and shrinks at both ends. <see cref="Add"/> puts an item at the front.</summary>
public sealed class DoubleEndedQueue<T> : IList<T>
{
    private readonly List<T> _elements = [];

    public int Count => _elements.Count;
    public bool IsReadOnly => false;
    public T this[int index] { get => _elements[index]; set => _elements[index] = value; }

    public void PushFront(T item) => _elements.Insert(0, item);
    public void PushBack(T item) => _elements.Add(item);
    public T PeekFront() => _elements[0];
    public T PeekBack() => _elements[_elements.Count - 1];

    /// <summary>
    /// On an empty queue PeekFront throws before anything is removed.
    /// </summary>
    public T PopFront()
    {
        var front = PeekFront();
        _elements.RemoveAt(0);
        return front;
    }

    public T PopBack() => _elements.Pop();

    /// <summary>
    /// Because each item goes to the front, adding 1, 2, 3 enumerates as 3, 2, 1.
    /// </summary>
    public void Add(T item) => PushFront(item);
    public int IndexOf(T item) => _elements.IndexOf(item);
    public void Insert(int index, T item) => _elements.Insert(index, item);
    public void RemoveAt(int index) => _elements.RemoveAt(index);
    public bool Remove(T item) => _elements.Remove(item);
    public bool Contains(T item) => _elements.Contains(item);
    public void CopyTo(T[] array, int arrayIndex) => _elements.CopyTo(array, arrayIndex);
    public T[] ToArray() => _elements.ToArray();
    public void Clear() => _elements.Clear();
    public IEnumerator<T> GetEnumerator() => _elements.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>
    /// A space follows each item, so 1 and 2 give "Double-ended Queue (2): 1 2 ".
    /// </summary>
    public override string ToString() =>
        $"Double-ended Queue ({Count}): " + string.Concat(_elements.Select(element => FormattableString.Invariant($"{element} ")));
}

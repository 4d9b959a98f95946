namespace CornerOffice.Framework;

/// <summary>A queue that returns its smallest element first.</summary>
public sealed class PriorityQueue<T>(IComparer<T> comparer)
{
    // A heap: the children of element i are at 2i + 1 and 2i + 2, and neither is smaller than element i.
    private readonly List<T> _elements = [];
    private readonly IComparer<T> _comparer = comparer;

    public PriorityQueue() : this(Comparer<T>.Default) { }

    public PriorityQueue(Comparison<T> comparisonFunction) : this(Comparer<T>.Create(comparisonFunction)) { }

    public int Count => _elements.Count;
    public bool IsReadOnly => false;

    public int Compare(T a, T b) => _comparer.Compare(a, b);

    public void Enqueue(T item)
    {
        _elements.Add(item);
        for (var i = _elements.Count - 1; i > 0;)
        {
            var parent = (i - 1) / 2;
            if (Compare(_elements[i], _elements[parent]) >= 0) return;
            Swap(i, parent);
            i = parent;
        }
    }

    public T Dequeue()
    {
        var smallest = _elements[0];
        _elements.FastRemoveAt(0);
        for (int i = 0, child = 1; child < _elements.Count; child = 2 * i + 1)
        {
            if (child + 1 < _elements.Count && Compare(_elements[child + 1], _elements[child]) < 0) child++;
            if (Compare(_elements[i], _elements[child]) <= 0) break;
            Swap(i, child);
            i = child;
        }
        return smallest;
    }

    public T Peek() => _elements[0];
    public bool Contains(T item) => _elements.Exists(element => Compare(element, item) == 0 && Equals(item, element));

    /// <summary>Copies the elements in the order of the heap, which is not sorted.</summary>
    public void CopyTo(T[] array, int startIndex) => _elements.CopyTo(array, startIndex);

    public void Clear() => _elements.Clear();

    private void Swap(int a, int b) => (_elements[a], _elements[b]) = (_elements[b], _elements[a]);
}

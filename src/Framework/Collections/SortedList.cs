namespace CornerOffice.Framework;

/// <summary>A list that keeps its elements in ascending order.</summary>
public sealed class SortedList<T>(IComparer<T> comparer) : IReadOnlyList<T>
{
    private readonly List<T> _elements = [];
    private readonly IComparer<T> _comparer = comparer;

    public SortedList() : this(Comparer<T>.Default) { }

    public SortedList(Comparison<T> comparisonFunction) : this(Comparer<T>.Create(comparisonFunction)) { }

    public int Count => _elements.Count;
    public bool IsReadOnly => false;
    public T this[int index] => _elements[index];

    public void Insert(T item)
    {
        var place = _elements.BinarySearch(item, _comparer);
        _elements.Insert(place < 0 ? ~place : place, item);
    }

    public void Add(T item) => Insert(item);
    public void Enqueue(T item) => Insert(item);

    /// <summary>Removes the smallest element and returns it.</summary>
    public T Dequeue()
    {
        var smallest = _elements[0];
        _elements.RemoveAt(0);
        return smallest;
    }

    /// <summary>Sorts the list again. Call this after elements have changed in a way that changes their order.</summary>
    public void Resort() => _elements.Sort(_comparer);

    public bool Contains(T item) => _elements.Contains(item);
    public bool Remove(T item) => _elements.Remove(item);
    public void RemoveAt(int index) => _elements.RemoveAt(index);
    public T[] ToArray() => _elements.ToArray();
    public void CopyTo(T[] array, int arrayIndex) => _elements.CopyTo(array, arrayIndex);
    public void Clear() => _elements.Clear();
    public IEnumerator<T> GetEnumerator() => _elements.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

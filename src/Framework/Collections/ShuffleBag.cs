namespace CornerOffice.Framework;

/// <summary>
/// Returns its elements in a random order, each once in a round. The last element of a round is never the first of the next, unless it is
/// the only one.
/// </summary>
public class ShuffleBag<T>
{
    // Elements up to the cursor are still to come in this round. Those after it have been returned, the latest first.
    private readonly List<T> _elements;
    private int _cursor;

    public ShuffleBag() : this([]) { }

    public ShuffleBag(IReadOnlyList<T> choices)
    {
        _elements = [.. choices];
        _cursor = _elements.Count - 1;
    }

    public int NumChoices => _elements.Count;

    public T GetNext()
    {
        if (_elements.Count == 0) throw new InvalidOperationException("ShuffleBag has no choices!");
        var last = _elements.Count - 1;
        if (_cursor <= 0)
        {
            _cursor = last;
            return _elements[0];
        }

        // The first element may have been the last of the round before, so it can't start this one.
        var lowest = _cursor == last ? 1 : 0;
        var chosen = Math.Min(lowest + (int)(Random.Value * (_cursor + 1 - lowest)), _cursor);
        (_elements[chosen], _elements[_cursor]) = (_elements[_cursor], _elements[chosen]);
        return _elements[_cursor--];
    }

    /// <summary>
    /// Inserts an element at a random position, but never at the end. The current round may then leave out one of the elements.
    /// </summary>
    public void Add(T item) => _elements.Insert(Random.Range(0, _elements.Count), item);

    public void AddRange(IEnumerable<T> items)
    {
        foreach (var item in items) Add(item);
    }
}

/// <summary>A shuffle bag of the whole numbers from min to max, both included.</summary>
public sealed class ShuffleBag(int min, int max) : ShuffleBag<int>(new IntRange(min, max).GetValues(true));

using System.Diagnostics.CodeAnalysis;

namespace CornerOffice.Framework;

/// <summary>
/// A collection that finds all elements of one type, with or without its subtypes, without a search. If <c>T</c> is an interface, an
/// element is filed under <c>T</c> and under each interface derived from it that the element implements. Queries that include child types
/// then find the element several times.
/// </summary>
public sealed class TypeInstanceCollection<T> : IEnumerable<T> where T : class
{
    private readonly OrderedDictionary<Type, List<T>> _lists = [];
    private readonly Dictionary<Type, Type[]> _filingTypes = [];

    public void Add(T item)
    {
        foreach (var type in GetFilingTypes(item))
        {
            if (!_lists.TryGetValue(type, out var list)) _lists.Add(type, list = []);
            list.Add(item);
        }
    }

    public void AddRange(IEnumerable<T> items)
    {
        foreach (var item in items) Add(item);
    }

    public bool Remove(T item)
    {
        var wasRemoved = false;
        foreach (var type in GetFilingTypes(item))
        {
            if (!_lists.TryGetValue(type, out var list)) continue;
            wasRemoved |= list.Remove(item);
            if (list.Count == 0) _lists.Remove(type);
        }
        return wasRemoved;
    }

    public void RemoveRange(IEnumerable<T> items)
    {
        foreach (var item in items) Remove(item);
    }

    public void Clear() => _lists.Clear();

    public int GetCount<E>(bool includeChildTypes) where E : T
    {
        if (!includeChildTypes) return _lists.TryGetValue(typeof(E), out var list) ? list.Count : 0;
        var count = 0;
        for (var i = 0; i < _lists.Count; i++)
            if (IsMatch<E>(i, out var list)) count += list.Count;
        return count;
    }

    public bool HasAnyInstances<E>(bool includeChildTypes) where E : class, T => GetFirstInstance<E>(includeChildTypes) is not null;

    /// <summary>Returns the first element of a type, or null if there is none.</summary>
    public E? GetFirstInstance<E>(bool includeChildTypes) where E : class, T
    {
        if (!includeChildTypes) return _lists.TryGetValue(typeof(E), out var own) ? (E)own[0] : null;
        for (var i = 0; i < _lists.Count; i++)
            if (IsMatch<E>(i, out var list)) return (E)list[0];
        return null;
    }

    public List<E> GetInstances<E>(bool includeChildTypes) where E : T => Enumerate<E>(includeChildTypes).ToList();

    /// <summary>
    /// Returns the elements one by one. Elements that are added during the loop are reached, too, unless the loop has already passed
    /// their type.
    /// </summary>
    public IEnumerator<E> GetEnumerator<E>(bool includeChildTypes) where E : T => Enumerate<E>(includeChildTypes).GetEnumerator();

    public IEnumerator<T> GetEnumerator() => GetEnumerator<T>(true);
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private IEnumerable<E> Enumerate<E>(bool includeChildTypes) where E : T
    {
        for (var i = 0; i < _lists.Count; i++)
        {
            if (!IsMatch<E>(i, out var list) || (!includeChildTypes && _lists.GetAt(i).Key != typeof(E))) continue;
            for (var j = 0; j < list.Count; j++) yield return (E)list[j];
        }
    }

    private bool IsMatch<E>(int index, [NotNullWhen(true)] out List<T>? list)
    {
        (var type, list) = _lists.GetAt(index);
        return typeof(E).IsAssignableFrom(type);
    }

    private Type[] GetFilingTypes(T item)
    {
        var type = item.GetType();
        if (!_filingTypes.TryGetValue(type, out var types))
            _filingTypes[type] = types = typeof(T).IsInterface ? type.GetInterfaces().Where(typeof(T).IsAssignableFrom).ToArray() : [type];
        return types;
    }
}

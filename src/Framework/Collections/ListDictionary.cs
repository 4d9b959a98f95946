namespace CornerOffice.Framework;

/// <summary>A dictionary that holds any number of values under each key.</summary>
public sealed class ListDictionary<TKey, TValue> where TKey : notnull
{
    private readonly Dictionary<TKey, List<TValue>> _dictionary = [];

    /// <summary>The number of keys.</summary>
    public int Count => _dictionary.Count;

    public void Add(TKey key, TValue value)
    {
        if (!_dictionary.TryGetValue(key, out var list)) _dictionary[key] = list = [];
        list.Add(value);
    }

    /// <summary>
    /// Removes a value once. Returns false if the key does not hold the value. A key whose last value is removed leaves the dictionary.
    /// </summary>
    public bool Remove(TKey key, TValue value)
    {
        if (GetList(key) is not { } list || !list.Remove(value)) return false;
        if (list.Count == 0) _dictionary.Remove(key);
        return true;
    }

    public int GetCount(TKey key) => GetList(key)?.Count ?? 0;
    public TKey[] GetKeys() => _dictionary.GetKeys();
    public TValue GetValue(TKey key, int index) => _dictionary[key][index];
    public TValue[] GetValues(TKey key) => _dictionary[key].ToArray();

    /// <summary>
    /// Returns the list of values that the dictionary itself uses, or null for an unknown key. Changing the list changes the dictionary.
    /// </summary>
    public List<TValue>? GetList(TKey key) => _dictionary.GetValueOrNull(key);

    public void Clear() => _dictionary.Clear();
}

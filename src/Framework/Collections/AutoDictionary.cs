/*
 * Wraps a Dictionary and hands calls on to it, but reading the indexer with an unknown key also
 * stores an entry. TryGetValue and ContainsKey add nothing, so use them to test for a key.
 */
using System.Diagnostics.CodeAnalysis;

namespace CornerOffice.Framework;

/// <summary>A dictionary whose indexer adds a new value when it reads an unknown key.</summary>
public sealed class AutoDictionary<TKey, TValue> : IDictionary<TKey, TValue> where TKey : notnull
{
    private readonly Dictionary<TKey, TValue> _dictionary = [];

    public TValue this[TKey key]
    {
        // The assignment stores the new value and yields it, so counts[key]++ works on a missing
        // int key: 0 is stored, then 1. A class without a public parameterless constructor makes
        // CreateInstance throw.
        get => _dictionary.TryGetValue(key, out var value) ? value : _dictionary[key] = Activator.CreateInstance<TValue>();
        set => _dictionary[key] = value;
    }

    public ICollection<TKey> Keys => _dictionary.Keys;
    public ICollection<TValue> Values => _dictionary.Values;
    public int Count => _dictionary.Count;
    public bool IsReadOnly => false;
    /// <summary>
    /// Dictionary implements the pair methods explicitly, so they are reachable only through this
    /// interface.
    /// </summary>
    private ICollection<KeyValuePair<TKey, TValue>> Pairs => _dictionary;

    public void Add(TKey key, TValue value) => _dictionary.Add(key, value);
    public bool ContainsKey(TKey key) => _dictionary.ContainsKey(key);
    public bool Remove(TKey key) => _dictionary.Remove(key);
    public bool TryGetValue(TKey key, [MaybeNullWhen(false)] out TValue value) => _dictionary.TryGetValue(key, out value);
    public void Clear() => _dictionary.Clear();

    public void Add(KeyValuePair<TKey, TValue> item) => Pairs.Add(item);
    public bool Contains(KeyValuePair<TKey, TValue> item) => Pairs.Contains(item);
    /// <summary>
    /// Removes the entry only if its value matches too.
    /// </summary>
    public bool Remove(KeyValuePair<TKey, TValue> item) => Pairs.Remove(item);
    public void CopyTo(KeyValuePair<TKey, TValue>[] array, int arrayIndex) => Pairs.CopyTo(array, arrayIndex);
    public IEnumerator<KeyValuePair<TKey, TValue>> GetEnumerator() => _dictionary.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

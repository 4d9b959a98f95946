/*
 * Keeps the elements in one array in which a key's Index is the slot, so access by key and by
 * position reach the same element.
 */
namespace CornerOffice.Framework;

/// <summary>One element for each value of a scriptable enumeration.</summary>
public sealed class ScriptableEnumDictionary<K, E> : IEnumerable<E?> where K : ScriptableEnum
{
    /// <summary>
    /// The size is fixed here, so a K added later through CreateRuntimeValue has an index past the
    /// end.
    /// </summary>
    private readonly E?[] _elements = new E?[ScriptableEnum.GetCount<K>()];

    public int Count => _elements.Length;
    public E? this[K key] { get => _elements[key.Index]; set => _elements[key.Index] = value; }
    public E? this[int index] { get => _elements[index]; set => _elements[index] = value; }

    public IEnumerator<E?> GetEnumerator() => _elements.AsEnumerable().GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

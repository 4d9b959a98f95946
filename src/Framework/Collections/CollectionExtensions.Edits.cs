namespace CornerOffice.Framework;

/// <content>Methods that change the collection itself.</content>
public static partial class CollectionExtensions
{
    /// <summary>Removes the last element and returns it.</summary>
    public static T Pop<T>(this IList<T> list)
    {
        var last = list[^1];
        list.RemoveAt(list.Count - 1);
        return last;
    }

    /// <summary>Moves an element to just before the one that is at the new index now.</summary>
    public static void Move<T>(this IList<T> list, int oldIndex, int newIndex)
    {
        var element = list[oldIndex];
        list.RemoveAt(oldIndex);
        list.Insert(newIndex > oldIndex ? newIndex - 1 : newIndex, element);
    }

    /// <inheritdoc cref="Move{T}(IList{T}, int, int)"/>
    public static void Move<T>(this IList<T> list, T element, int newIndex) => list.Move(list.IndexOf(element), newIndex);

    /// <summary>Reverses the list itself, and returns it.</summary>
    public static IList<T> Reverse<T>(this IList<T> list)
    {
        for (var i = 0; i < list.Count / 2; i++) (list[i], list[^(i + 1)]) = (list[^(i + 1)], list[i]);
        return list;
    }

    public static void AddIfNotContained<T>(this ICollection<T> list, T item)
    {
        if (!list.Contains(item)) list.Add(item);
    }

    public static TList AddIfNotNull<TList, T>(this TList list, T? element) where TList : ICollection<T>
    {
        if (element is not null) list.Add(element);
        return list;
    }

    public static void AddRange<T>(this ICollection<T> collection, IReadOnlyList<T> range) => collection.AddRange(range, 0, range.Count);

    public static void AddRange<T>(this ICollection<T> collection, IReadOnlyList<T> range, int startIndex, int count)
    {
        for (var i = 0; i < count; i++) collection.Add(range[startIndex + i]);
    }

    public static void AddRange<TKey, TValue>(this IDictionary<TKey, TValue> dictionary, TKey[] keys, TValue[] values)
    {
        for (var i = 0; i < keys.Length; i++) dictionary.Add(keys[i], values[i]);
    }

    /// <summary>Removes the first occurrence of each of these elements.</summary>
    public static void Remove<T>(this ICollection<T> list, IEnumerable<T> elementsToRemove)
    {
        foreach (var element in elementsToRemove) list.Remove(element);
    }

    /// <summary>Removes an element in constant time, by moving the last element into its place.</summary>
    public static void FastRemoveAt<T>(this IList<T> list, int index)
    {
        list[index] = list[^1];
        list.RemoveAt(list.Count - 1);
    }

    /// <summary>
    /// Adds a value the given number of times. The present elements are removed first, unless <paramref name="extend"/> is true.
    /// </summary>
    public static void Fill<T>(this ICollection<T> list, T value, int count, bool extend)
    {
        if (!extend) list.Clear();
        for (var i = 0; i < count; i++) list.Add(value);
    }

    /// <summary>Cuts the list to a size, or fills it up to that size with an element.</summary>
    public static void Resize<T>(this List<T> list, int size, T element)
    {
        if (size < list.Count) list.RemoveRange(size, list.Count - size);
        list.EnsureCapacity(size);
        list.Fill(element, size - list.Count, true);
    }

    public static void SetValues<T>(this IList<T> list, T value)
    {
        for (var i = 0; i < list.Count; i++) list[i] = value;
    }

    public static void SetValues<T>(this IList<T> list, IReadOnlyList<T> values)
    {
        for (var i = 0; i < list.Count; i++) list[i] = values[i];
    }

    public static void SetValues<T>(this T[] array, T[] values) => Array.Copy(values, array, array.Length);

    public static void SetBytes(this byte[] byteArray, int startIndex, params byte[] bytes)
    {
        for (var i = 0; i < bytes.Length; i++) byteArray[startIndex + i] = bytes[i];
    }

    /// <summary>Pushes all elements in their order, so that the last one ends on top.</summary>
    public static void PushInOrder<T>(this Stack<T> stack, IEnumerable<T> sequence)
    {
        foreach (var element in sequence) stack.Push(element);
    }

    public static void EnqueInOrder<T>(this Queue<T> queue, IEnumerable<T> sequence)
    {
        foreach (var element in sequence) queue.Enqueue(element);
    }
}

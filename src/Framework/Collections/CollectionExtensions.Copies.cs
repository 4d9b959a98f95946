using System.Collections.ObjectModel;
using System.Diagnostics.CodeAnalysis;

namespace CornerOffice.Framework;

/// <content>Methods that make new arrays and lists from others, and that find the entry of a dictionary at an index.</content>
public static partial class CollectionExtensions
{
    public static T[] Concat<T>(this T[] array, T[] extraArray) => [.. array, .. extraArray];
    public static T[] Concat<T>(this T[] sourceArray, params T[][] addedArrays) =>
        [.. sourceArray, .. addedArrays.SelectMany(added => added)];
    public static T[] SubArray<T>(this T[] array, int startIndex, int length) => array.AsSpan(startIndex, length).ToArray();

    /// <summary>Adds an element to this list, and returns the same list.</summary>
    public static List<T> WithAddedElement<T>(this List<T> list, T element)
    {
        list.Add(element);
        return list;
    }

    public static T[] WithAddedElement<T>(this T[] array, T element) => [.. array, element];
    public static T[] WithAddedRange<T>(this T[] array, IReadOnlyList<T> range) => [.. array, .. range];

    public static T[] WithInsertedElement<T>(this T[] array, T element, int index)
    {
        if (index < 0 || index > array.Length) throw new ArgumentOutOfRangeException(nameof(index));
        return [.. array[..index], element, .. array[index..]];
    }

    /// <summary>
    /// Creates a copy of the array without the first occurrence of an element. Returns false if the element isn't in the array.
    /// </summary>
    public static bool Remove<T>(this T[] array, T element, [NotNullWhen(true)] out T[]? result)
    {
        var index = element is null ? -1 : Array.IndexOf(array, element);
        result = index < 0 ? null : [.. array[..index], .. array[(index + 1)..]];
        return result is not null;
    }

    /// <summary>Returns a new list that keeps only the first of equal elements.</summary>
    public static List<T> RemoveDuplicates<T>(this IEnumerable<T> list) => list.Distinct().ToList();

    public static TResult[] SelectArray<T, TResult>(this IEnumerable<T> sequence, Func<T, TResult> selector) =>
        sequence.Select(selector).ToArray();
    public static TResult[] SelectArray<T, TResult>(this IEnumerable<T> sequence, Func<T, int, TResult> selector) =>
        sequence.Select(selector).ToArray();
    public static List<TResult> SelectList<T, TResult>(this IEnumerable<T> sequence, Func<T, TResult> selector) =>
        sequence.Select(selector).ToList();
    public static List<TResult> SelectList<T, TResult>(this IEnumerable<T> sequence, Func<T, int, TResult> selector) =>
        sequence.Select(selector).ToList();

    [return: NotNullIfNotNull(nameof(array))]
    public static ReadOnlyCollection<T>? AsReadOnly<T>(this T[]? array) => array is null ? null : Array.AsReadOnly(array);

    /// <summary>Returns a clone of each element. The clones are made only as the sequence is read.</summary>
    public static IEnumerable<T> Clone<T>(this IEnumerable<T> sequence) where T : ICloneable =>
        sequence.Select(static element => (T)element.Clone());

    public static object?[] GetCollectionElements(this ICollection collection) => collection.Cast<object?>().ToArray();

    public static TKey[] GetKeys<TKey, TValue>(this IDictionary<TKey, TValue> dictionary) => [.. dictionary.Keys];
    public static TValue[] GetValues<TKey, TValue>(this IDictionary<TKey, TValue> dictionary) => [.. dictionary.Values];

    public static TKey GetKeyAt<TKey, TValue>(this IDictionary<TKey, TValue> dictionary, int index) =>
        dictionary.GetPairAt(index, "key").Key;
    public static TValue GetValueAt<TKey, TValue>(this IDictionary<TKey, TValue> dictionary, int index) =>
        dictionary.GetPairAt(index, "value").Value;

    /// <summary>Returns the value of a key. If the key is missing, returns the default of the value's type.</summary>
    public static TValue? GetValueOrNull<TKey, TValue>(this IDictionary<TKey, TValue> dictionary, TKey key) =>
        dictionary.TryGetValue(key, out var value) ? value : default;

    private static KeyValuePair<TKey, TValue> GetPairAt<TKey, TValue>(this IDictionary<TKey, TValue> dictionary, int index, string wanted)
    {
        if (index < 0 || index >= dictionary.Count)
            throw new InvalidOperationException($"Dictionary does not contain a {wanted} at index {index}");
        return dictionary.ElementAt(index);
    }
}

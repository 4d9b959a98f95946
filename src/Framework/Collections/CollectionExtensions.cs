using System.Diagnostics.CodeAnalysis;
using System.Text;

namespace CornerOffice.Framework;

/// <summary>Methods that lists, arrays and dictionaries lack: random order, search, sorting and edits.</summary>
public static partial class CollectionExtensions
{
    /// <summary>Puts the list itself into a random order.</summary>
    public static void Shuffle<T>(this IList<T> list)
    {
        for (var n = list.Count; n > 1; n--)
        {
            var k = Random.Range(0, n);
            (list[k], list[n - 1]) = (list[n - 1], list[k]);
        }
    }

    /// <summary>Returns the elements in a random order. The list stays as it is.</summary>
    public static T[] Shuffled<T>(this IReadOnlyList<T> list)
    {
        var shuffled = list.ToArray();
        Shuffle(shuffled);
        return shuffled;
    }

    public static T ChooseRandom<T>(this IReadOnlyList<T> list) => list[Random.Range(0, list.Count)];

    /// <summary>Returns whether an element of the array equals this one. Null is never found.</summary>
    public static bool Contains<T>(this T[] array, T element) => element is not null && Array.IndexOf(array, element) >= 0;

    public static bool Contains<T>(this IEnumerable<T> sequence, Func<T, bool> predicate) => sequence.Any(predicate);

    public static bool ContainsAny<T>(this IEnumerable<T> sequence, IEnumerable<T> elements) =>
        sequence.Any(item => elements.Any(element => AreEqual(element, item)));

    public static int IndexOf<T>(this IReadOnlyList<T> list, T element)
    {
        for (var i = 0; i < list.Count; i++)
            if (AreEqual(list[i], element)) return i;
        return -1;
    }

    public static bool ElementsAreEqual<T>(this IReadOnlyList<T> listA, IReadOnlyList<T>? listB) =>
        listB is not null && listA.SequenceEqual(listB);
    public static bool IsEmpty<T>(this IReadOnlyCollection<T> collection) => collection.Count == 0;

    /// <summary>Returns the element after this one. With wrap, the first element follows the last.</summary>
    public static T GetNextElement<T>(this IReadOnlyList<T> list, T currentElement, bool wrap) =>
        GetNeighbour(list, currentElement, 1, wrap);

    /// <summary>Returns the element before this one. With wrap, the last element precedes the first.</summary>
    public static T GetPreviousElement<T>(this IReadOnlyList<T> list, T element, bool wrap) => GetNeighbour(list, element, -1, wrap);

    /// <summary>Returns the element at an index that wraps around: -1 is the last element.</summary>
    public static T GetWrapped<T>(this IReadOnlyList<T> list, int index) => list[MathUtils.Wrap(index, 0, list.Count - 1)];

    /// <summary>Returns the names of the elements, on one line or each on its own.</summary>
    public static string GetElementNamesAsString(this IEnumerable<EngineObject> sequence, bool oneLine) =>
        Join(sequence.Select(element => element.Name), oneLine);

    /// <summary>Returns the elements as text, on one line or each on its own.</summary>
    public static string GetElementsAsString<T>(this IEnumerable<T> sequence, bool oneLine) =>
        Join(sequence.Select(element => FormattableString.Invariant($"{element}")), oneLine);

    private static bool AreEqual<T>(T a, T b) => EqualityComparer<T>.Default.Equals(a, b);

    private static T GetNeighbour<T>(IReadOnlyList<T> list, T element, int step, bool wrap)
    {
        var index = list.IndexOf(element) + step;
        return list[wrap ? MathUtils.WrapIndex(index, list.Count) : index];
    }

    private static string Join(IEnumerable<string> texts, bool oneLine)
    {
        var all = texts.ToArray();
        if (all.Length == 0) return "NO ELEMENTS";
        return string.Join(oneLine ? ", " : "\n", all);
    }
}

namespace CornerOffice.Framework;

/// <content>Methods for sorting by several criteria, and for sorted lists.</content>
public static partial class CollectionExtensions
{
    /// <summary>Inserts an item into an ascending list so that it stays ascending.</summary>
    public static void InsertSorted<T>(this List<T> list, T item) where T : IComparable<T> => list.InsertSorted(item, Comparer<T>.Default);

    /// <inheritdoc cref="InsertSorted{T}(List{T}, T)"/>
    public static void InsertSorted<T>(this List<T> list, T item, IComparer<T> comparer)
    {
        if (list.Count == 0 || comparer.Compare(list[^1], item) <= 0) list.Add(item);
        else if (comparer.Compare(list[0], item) >= 0) list.Insert(0, item);
        else
        {
            var place = list.BinarySearch(item, comparer);
            list.Insert(place < 0 ? ~place : place, item);
        }
    }

    /// <summary>Sorts by the first comparer. Elements that it finds equal are sorted by the next one.</summary>
    public static void SortByMultipleCriteria<T>(this List<T> list, IReadOnlyList<IComparer<T>> comparers, bool ascending)
    {
        if (comparers.Count > 0) list.Sort(new MultiComparer<T>(comparers, ascending));
    }

    /// <inheritdoc cref="SortByMultipleCriteria{T}(List{T}, IReadOnlyList{IComparer{T}}, bool)"/>
    public static void SortByMultipleCriteria<T>(this List<T> list, IReadOnlyList<Comparison<T>> compareFunctions, bool ascending)
    {
        if (compareFunctions.Count > 0) list.Sort(new MultiComparison<T>(compareFunctions, ascending));
    }

    public static IOrderedEnumerable<T> Order<T, TKey>(this IEnumerable<T> sequence, Func<T, TKey> selector, bool ascending) =>
        ascending ? sequence.OrderBy(selector) : sequence.OrderByDescending(selector);

    public static IOrderedEnumerable<T> ThenBy<T, TKey>(this IOrderedEnumerable<T> source, Func<T, TKey> selector, bool ascending) =>
        ascending ? source.ThenBy(selector) : source.ThenByDescending(selector);

    /// <summary>Compares two elements with a list of comparers, and uses the first one that finds a difference.</summary>
    public sealed class MultiComparer<T>(IReadOnlyList<IComparer<T>> comparers, bool ascending) : IComparer<T>
    {
        public int Compare(T? a, T? b)
        {
            var result = 0;
            for (var i = 0; i < comparers.Count && result == 0; i++) result = comparers[i].Compare(a, b);
            return ascending ? result : -result;
        }
    }

    /// <summary>Compares two elements with a list of functions, and uses the first one that finds a difference.</summary>
    public sealed class MultiComparison<T>(IReadOnlyList<Comparison<T>> comparers, bool ascending) : IComparer<T>
    {
        public int Compare(T? a, T? b)
        {
            var result = 0;
            for (var i = 0; i < comparers.Count && result == 0; i++) result = comparers[i](a!, b!);
            return ascending ? result : -result;
        }
    }
}

namespace CornerOffice.Framework;

/// <summary>The nearest, the furthest, the greatest and the least; the first of equal ones.</summary>
public static partial class CollectionExtensions
{
    /// <summary>The point nearest to another; zero for an empty list.</summary>
    public static Vector3 GetNearest(this IReadOnlyList<Vector3> list, Vector3 point) => GetClosest(list, point, 1);

    /// <summary>The point furthest from another; zero for an empty list.</summary>
    public static Vector3 GetFurthest(this IReadOnlyList<Vector3> list, Vector3 point) => GetClosest(list, point, -1);

    /// <inheritdoc cref="GetNearest(IReadOnlyList{Vector3}, Vector3)"/>
    public static Vector2 GetNearest(this IReadOnlyList<Vector2> list, Vector2 point) => GetClosest(list, point, 1);

    /// <inheritdoc cref="GetFurthest(IReadOnlyList{Vector3}, Vector3)"/>
    public static Vector2 GetFurthest(this IReadOnlyList<Vector2> list, Vector2 point) => GetClosest(list, point, -1);

    /// <summary>The component whose object is nearest to a point; null for an empty list.</summary>
    public static T? GetNearest<T>(this IReadOnlyList<T> list, Vector3 point) where T : Component => GetClosest(list, point, 1, null);

    /// <summary>The component whose object is furthest from a point; null for an empty list.</summary>
    public static T? GetFurthest<T>(this IReadOnlyList<T> list, Vector3 point) where T : Component => GetClosest(list, point, -1, null);

    public static T? GetNearestWhen<T>(this IReadOnlyList<T> list, Vector3 point, Func<T, bool> filter) where T : Component =>
        GetClosest(list, point, 1, filter);

    public static T? GetFurthestWhen<T>(this IReadOnlyList<T> list, Vector3 point, Func<T, bool> filter) where T : Component =>
        GetClosest(list, point, -1, filter);

    /// <summary>Sorts the list itself, nearest first.</summary>
    public static void SortByDistance<T>(this List<T> list, Vector3 point) where T : Component =>
        list.Sort(new SortByDistanceComparer(point));

    public static T? FindMax<T>(this IEnumerable<T> sequence) where T : IComparable<T> => FindExtreme(sequence, static e => e, 1, out _);
    public static T? FindMin<T>(this IEnumerable<T> sequence) where T : IComparable<T> => FindExtreme(sequence, static e => e, -1, out _);

    /// <summary>The greatest of the values that the elements have.</summary>
    public static TValue? FindMax<T, TValue>(this IEnumerable<T> sequence, Func<T, TValue> getValue) where TValue : IComparable<TValue> =>
        FindExtreme(sequence, getValue, 1, out _);

    /// <summary>The least of the values that the elements have.</summary>
    public static TValue? FindMin<T, TValue>(this IEnumerable<T> sequence, Func<T, TValue> getValue) where TValue : IComparable<TValue> =>
        FindExtreme(sequence, getValue, -1, out _);

    /// <summary>The greatest of the values that the elements have, and whose it is.</summary>
    public static TValue? FindMax<T, TValue>(this IEnumerable<T> sequence, Func<T, TValue> getValue, out T? maxItem)
        where TValue : IComparable<TValue> =>
        FindExtreme(sequence, getValue, 1, out maxItem);

    /// <summary>The least of the values that the elements have, and whose it is.</summary>
    public static TValue? FindMin<T, TValue>(this IEnumerable<T> sequence, Func<T, TValue> getValue, out T? maxItem)
        where TValue : IComparable<TValue> =>
        FindExtreme(sequence, getValue, -1, out maxItem);

    // A sign of 1 looks for the nearest, -1 for the furthest.
    private static Vector3 GetClosest(IReadOnlyList<Vector3> list, Vector3 point, int sign)
    {
        var (closest, best) = (Vector3.Zero, float.PositiveInfinity);
        for (var i = 0; i < list.Count; i++)
        {
            var distance = (list[i] - point).SqrMagnitude * sign;
            if (distance < best) (closest, best) = (list[i], distance);
        }
        return closest;
    }

    private static Vector2 GetClosest(IReadOnlyList<Vector2> list, Vector2 point, int sign)
    {
        var (closest, best) = (Vector2.Zero, float.PositiveInfinity);
        for (var i = 0; i < list.Count; i++)
        {
            var distance = (list[i] - point).SqrMagnitude * sign;
            if (distance < best) (closest, best) = (list[i], distance);
        }
        return closest;
    }

    private static T? GetClosest<T>(IReadOnlyList<T> list, Vector3 point, int sign, Func<T, bool>? filter) where T : Component
    {
        var (closest, best) = ((T?)null, float.PositiveInfinity);
        for (var i = 0; i < list.Count; i++)
        {
            var distance = (list[i].Transform.Position - point).SqrMagnitude * sign;
            if (distance < best && (filter is null || filter(list[i]))) (closest, best) = (list[i], distance);
        }
        return closest;
    }

    private static TValue? FindExtreme<T, TValue>(IEnumerable<T> sequence, Func<T, TValue> getValue, int sign, out T? item)
        where TValue : IComparable<TValue>
    {
        (item, var extreme, var isFirst) = (default, default(TValue), true);
        foreach (var element in sequence)
        {
            var value = getValue(element);
            if (!isFirst && value.CompareTo(extreme) * sign <= 0) continue;
            (item, extreme, isFirst) = (element, value, false);
        }
        return extreme;
    }

    private sealed class SortByDistanceComparer(Vector3 point) : IComparer<Component>
    {
        public int Compare(Component? x, Component? y) => SquareDistance(x!).CompareTo(SquareDistance(y!));

        private float SquareDistance(Component component) => (component.Transform.Position - point).SqrMagnitude;
    }
}

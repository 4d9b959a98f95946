namespace CornerOffice.Framework;

/// <content>Methods that find the nearest, furthest, greatest or least element. Of equal ones, the first counts.</content>
public static partial class CollectionExtensions
{
    /// <summary>Returns the point of the list that is nearest to another point, or zero for an empty list.</summary>
    public static Vector3 GetNearest(this IReadOnlyList<Vector3> list, Vector3 point) => GetClosest(list, point, 1);

    /// <summary>Returns the point of the list that is furthest from another point, or zero for an empty list.</summary>
    public static Vector3 GetFurthest(this IReadOnlyList<Vector3> list, Vector3 point) => GetClosest(list, point, -1);

    /// <inheritdoc cref="GetNearest(IReadOnlyList{Vector3}, Vector3)"/>
    public static Vector2 GetNearest(this IReadOnlyList<Vector2> list, Vector2 point) => GetClosest(list, point, 1);

    /// <inheritdoc cref="GetFurthest(IReadOnlyList{Vector3}, Vector3)"/>
    public static Vector2 GetFurthest(this IReadOnlyList<Vector2> list, Vector2 point) => GetClosest(list, point, -1);

    /// <summary>Returns the component whose object is nearest to a point, or null for an empty list.</summary>
    public static T? GetNearest<T>(this IReadOnlyList<T> list, Vector3 point) where T : Component => GetClosest(list, point, 1, null);

    /// <summary>Returns the component whose object is furthest from a point, or null for an empty list.</summary>
    public static T? GetFurthest<T>(this IReadOnlyList<T> list, Vector3 point) where T : Component => GetClosest(list, point, -1, null);

    public static T? GetNearestWhen<T>(this IReadOnlyList<T> list, Vector3 point, Func<T, bool> filter) where T : Component =>
        GetClosest(list, point, 1, filter);

    public static T? GetFurthestWhen<T>(this IReadOnlyList<T> list, Vector3 point, Func<T, bool> filter) where T : Component =>
        GetClosest(list, point, -1, filter);

    /// <summary>Sorts the list by distance from a point, nearest first.</summary>
    public static void SortByDistance<T>(this List<T> list, Vector3 point) where T : Component =>
        list.Sort(new SortByDistanceComparer(point));

    public static T? FindMax<T>(this IEnumerable<T> sequence) where T : IComparable<T> => FindExtreme(sequence, static e => e, 1, out _);
    public static T? FindMin<T>(this IEnumerable<T> sequence) where T : IComparable<T> => FindExtreme(sequence, static e => e, -1, out _);

    /// <summary>Returns the greatest value that the function gives for an element.</summary>
    public static TValue? FindMax<T, TValue>(this IEnumerable<T> sequence, Func<T, TValue> getValue) where TValue : IComparable<TValue> =>
        FindExtreme(sequence, getValue, 1, out _);

    /// <summary>Returns the least value that the function gives for an element.</summary>
    public static TValue? FindMin<T, TValue>(this IEnumerable<T> sequence, Func<T, TValue> getValue) where TValue : IComparable<TValue> =>
        FindExtreme(sequence, getValue, -1, out _);

    /// <summary>Returns the greatest value that the function gives for an element, and that element.</summary>
    public static TValue? FindMax<T, TValue>(this IEnumerable<T> sequence, Func<T, TValue> getValue, out T? maxItem)
        where TValue : IComparable<TValue> =>
        FindExtreme(sequence, getValue, 1, out maxItem);

    /// <summary>Returns the least value that the function gives for an element, and that element.</summary>
    public static TValue? FindMin<T, TValue>(this IEnumerable<T> sequence, Func<T, TValue> getValue, out T? maxItem)
        where TValue : IComparable<TValue> =>
        FindExtreme(sequence, getValue, -1, out maxItem);

    // Returns the nearest point for a sign of 1, and the furthest for -1.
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

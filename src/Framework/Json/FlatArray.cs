namespace CornerOffice.Framework;

/// <summary>
/// Converts the indices of an array element into a single number, and back. The array can have several dimensions. The first index varies
/// fastest.
/// </summary>
internal static class FlatArray
{
    public static int Flatten(Array array, int[] place)
    {
        var index = 0;
        for (var i = place.Length - 1; i >= 0; i--) index = index * array.GetLength(i) + place[i];
        return index;
    }

    public static int[] Unflatten(Array array, int index)
    {
        var place = new int[array.Rank];
        for (var i = 0; i < place.Length; i++) (index, place[i]) = Math.DivRem(index, array.GetLength(i));
        return place;
    }

    /// <summary>Visits the indices of all elements. Here the last index varies fastest.</summary>
    public static void Visit(Array array, Action<int[]> visit, params int[] outer)
    {
        if (outer.Length == array.Rank) visit(outer);
        else
            for (var i = 0; i < array.GetLength(outer.Length); i++) Visit(array, visit, [.. outer, i]);
    }
}

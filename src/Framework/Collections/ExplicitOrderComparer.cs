namespace CornerOffice.Framework;

/// <summary>
/// Compares elements by their position in a list. Sorting puts the last element of that list first, and elements that are not in the list
/// at the end. Null comes before all others.
/// </summary>
public sealed class ExplicitOrderComparer<T>(List<T> order) : IComparer<T>
{
    public List<T> Order = order;

    public int Compare(T? a, T? b)
    {
        if (a is null) return b is null ? 0 : -1;
        if (b is null) return 1;
        return Order.IndexOf(b).CompareTo(Order.IndexOf(a));
    }
}

/*
 * Keeps columns sorted by x and, in each column, cells sorted by y, so a lookup takes two binary
 * searches. Both go through Find, which works only while the lists stay in order of Index. Setting
 * a cell creates its column when needed; reading adds nothing.
 */
using System.Diagnostics.CodeAnalysis;

namespace CornerOffice.Framework;

/// <summary>An endless square grid that stores only the cells that were set.</summary>
public sealed class GridCollection<T>
{
    private readonly SortedList<Column> _columns = new();

    private interface IPlaced
    {
        int Index { get; }
    }

    public sealed class Column(int index) : IComparable<Column>, IPlaced
    {
        public int Index { get; } = index;
        public SortedList<Row> Rows { get; } = new();

        public Row? GetRow(int index) => Find(Rows, index) is >= 0 and var place ? Rows[place] : null;
        public int CompareTo(Column? other) => Index.CompareTo(other!.Index);
    }

    /// <summary>One cell of a column.</summary>
    public sealed class Row(int index, T value) : IComparable<Row>, IPlaced
    {
        public int Index { get; } = index;
        public T Value { get; set; } = value;

        public int CompareTo(Row? other) => Index.CompareTo(other!.Index);
    }

    public void SetValue(int x, int y, T value)
    {
        var column = GetColumn(x);
        if (column is null) _columns.Insert(column = new(x));
        if (column.GetRow(y) is { } row) row.Value = value;
        else column.Rows.Insert(new(y, value));
    }

    /// <summary>
    /// A missing cell gives the default, which for numbers looks the same as a stored 0.
    /// TryGetValue tells the two apart.
    /// </summary>
    public T? GetValue(int x, int y) => TryGetValue(x, y, out var value) ? value : default;

    public bool TryGetValue(int x, int y, [MaybeNullWhen(false)] out T value)
    {
        var row = GetColumn(x)?.GetRow(y);
        value = row is null ? default : row.Value;
        return row is not null;
    }

    public bool HasValue(int x, int y) => TryGetValue(x, y, out _);

    public bool RemoveValue(int x, int y)
    {
        if (GetColumn(x) is not { } column || Find(column.Rows, y) is not (>= 0 and var place)) return false;
        // Only the cell goes. Its column stays even when it has no cells left, so GetColumn can
        // still return it.
        column.Rows.RemoveAt(place);
        return true;
    }

    public Column? GetColumn(int index) => Find(_columns, index) is >= 0 and var place ? _columns[place] : null;

    /// <summary>Returns the place of the column or row with this index in a sorted list, or -1 if there is none.</summary>
    private static int Find<TPlaced>(SortedList<TPlaced> sorted, int index) where TPlaced : IPlaced
    {
        // Among the indexes -3, 0, 5 and 9, a search for 5 looks at 0, then at 5, and returns
        // place 2. A search for 4 takes the same steps, then high falls below low and the loop
        // ends.
        var (low, high) = (0, sorted.Count - 1);
        while (low <= high)
        {
            var middle = low + (high - low) / 2;
            if (sorted[middle].Index == index) return middle;
            if (sorted[middle].Index < index) low = middle + 1;
            else high = middle - 1;
        }
        return -1;
    }
}

using System.Diagnostics.CodeAnalysis;

namespace CornerOffice.Framework;

/// <summary>A square grid without bounds that keeps only the cells that were set.</summary>
public sealed class GridCollection<T>
{
    private readonly SortedList<Column> _columns = new();

    public sealed class Column(int index) : IComparable<Column>
    {
        public int Index { get; } = index;
        public SortedList<Row> Rows { get; } = new();

        public Row? GetRow(int index) => Rows.FirstOrDefault(row => row.Index == index);
        public int CompareTo(Column? other) => Index.CompareTo(other!.Index);
    }

    public sealed class Row(int index, T value) : IComparable<Row>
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

    public T? GetValue(int x, int y) => TryGetValue(x, y, out var value) ? value : default;

    public bool TryGetValue(int x, int y, [MaybeNullWhen(false)] out T value)
    {
        var row = GetColumn(x)?.GetRow(y);
        value = row is null ? default : row.Value;
        return row is not null;
    }

    public bool HasValue(int x, int y) => TryGetValue(x, y, out _);
    public bool RemoveValue(int x, int y) => GetColumn(x) is { } column && column.GetRow(y) is { } row && column.Rows.Remove(row);
    public Column? GetColumn(int index) => _columns.FirstOrDefault(column => column.Index == index);
}

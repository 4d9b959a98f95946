namespace CornerOffice.Framework;

/// <summary>
/// A rectangle of hexagonal cells with one item each. Every second row begins half a cell further in and is one cell shorter.
/// </summary>
public sealed class HexGrid<T> : IEnumerable<T>
{
    private readonly int _width;
    private readonly int _height;
    private readonly HexCoordinate _gridOffset;
    private T?[,] _cells;

    public HexGrid(int width, int height) : this(width, height, Vector2.Zero, new(1, 0.66f)) { }

    public HexGrid(int width, int height, Vector2 position, Vector2 hexDimensions)
    {
        (_width, _height) = (width + 1, height);
        _gridOffset = HexCoordinate.FromCartesian(position - hexDimensions.MultiplyComponentWise(_width, height) * 0.5f, hexDimensions);
        _cells = new T?[_width, _height];
    }

    /// <summary>The number of cells in the shorter rows. The other rows have one more.</summary>
    public int Width => _width - 1;
    public int Height => _height;

    public int GetRow(HexCoordinate coordinate) => coordinate.Z - _gridOffset.Z;
    public int GetColumn(HexCoordinate coordinate) => coordinate.X + (GetRow(coordinate) >> 1) - _gridOffset.X;

    public bool CheckValidOffset(int column, int row) => row >= 0 && row < _height && column >= 0 && column < _width - row % 2;
    public bool IsOnGrid(HexCoordinate coordinate) => CheckValidOffset(GetColumn(coordinate), GetRow(coordinate));

    /// <summary>Returns the item of a cell, or the default value outside the grid.</summary>
    public T? GetCell(HexCoordinate coordinate) => IsOnGrid(coordinate) ? At(coordinate) : default;

    public T? SetCell(HexCoordinate coordinate, T? cell) => At(coordinate) = cell;
    public void ClearCell(HexCoordinate coordinate) => At(coordinate) = default;
    public bool IsCellEmpty(HexCoordinate coordinate) => At(coordinate) is null;
    public void ClearGrid() => _cells = new T?[_width, _height];

    /// <summary>Returns the items of the cells next to this one.</summary>
    public List<T> GetNeighbours(HexCoordinate coordinate) => GetItems(coordinate.GetNeighbours());

    /// <summary>Returns the items of the cells within a number of steps.</summary>
    public List<T> GetCellsInRadius(HexCoordinate center, int radius) => GetItems(center.GetCoordinatesInRadius(radius));

    /// <summary>Returns all items, column by column.</summary>
    public IEnumerator<T> GetEnumerator()
    {
        for (var column = 0; column < _width; column++)
            for (var row = 0; row < _height; row++)
                if (CheckValidOffset(column, row) && _cells[column, row] is { } item) yield return item;
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private ref T? At(HexCoordinate coordinate) => ref _cells[GetColumn(coordinate), GetRow(coordinate)];

    private List<T> GetItems(IEnumerable<HexCoordinate> coordinates)
    {
        var items = new List<T>();
        foreach (var coordinate in coordinates)
            if (GetCell(coordinate) is { } item) items.Add(item);
        return items;
    }
}

namespace CornerOffice.LevelBuilder;

/// <summary>Stores which cells of a side-view level are filled.</summary>
public sealed class SerializableXYGrid(int xLength, int yLength) : ILevelRecord
{
    /// <summary>A column of cells, from bottom to top.</summary>
    public sealed class YRow : ILevelRecord
    {
        public bool[] RowValues = [];

        public void Exchange(StoredValues values) => values.Exchange(nameof(RowValues), ref RowValues);
    }

    public YRow[] YRows = [.. Enumerable.Range(0, xLength).Select(_ => new YRow { RowValues = new bool[yLength] })];

    public int XLength => YRows.Length;
    public int YLength => YRows.Length == 0 ? 0 : YRows[0].RowValues.Length;

    public bool CoordValue(int x, int y) => YRows[x].RowValues[y];
    public void SetCoordValue(int x, int y, bool value) => YRows[x].RowValues[y] = value;
    public bool HasCoord(Vector2Int coord) => coord.X >= 0 && coord.X < XLength && coord.Y >= 0 && coord.Y < YLength;

    /// <summary>Returns whether a cell is filled. A cell outside the grid is neither filled nor open.</summary>
    public bool IsFilled(Vector2Int coord) => HasCoord(coord) && CoordValue(coord.X, coord.Y);

    /// <summary>Returns whether a cell is open. A cell outside the grid is neither filled nor open.</summary>
    public bool IsOpen(Vector2Int coord) => HasCoord(coord) && !CoordValue(coord.X, coord.Y);

    public void Exchange(StoredValues values) => values.Exchange(nameof(YRows), ref YRows);
}

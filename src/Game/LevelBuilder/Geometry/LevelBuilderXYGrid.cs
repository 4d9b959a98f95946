using static CornerOffice.LevelBuilder.LevelBuilderXYGridEdge;

namespace CornerOffice.LevelBuilder;

/// <summary>
/// The cells of a side-view level. The grid is always just large enough for the filled cells and the origin. The coordinates of cells
/// count from the grid's corner. With <see cref="GridOffset"/> added, they count from the origin.
/// </summary>
public sealed class LevelBuilderXYGrid : ILevelRecord
{
    /// <summary>
    /// The range of the grid's columns, counted from the origin. X is the lowest column, and Y is the highest column plus 1.
    /// <see cref="YBounds"/> is the same for the rows.
    /// </summary>
    public SerializableVector2 XBounds = new(0, 0);
    public SerializableVector2 YBounds = new(0, 0);
    public SerializableVector2 GridOffset = new(0, 0);
    public SerializableXYGrid Cells = new(0, 0);
    public List<LevelBuilderXYGridEdge> CellEdges = [];

    public Rect CoordRect => Rect.MinMaxRect(XBounds.X, YBounds.X, XBounds.Y, YBounds.Y);

    public void OnDeserialize()
    {
        CellEdges ??= [];
        Cells ??= new(0, 0);
    }

    /// <summary>
    /// Fills the cells between two corners. Before that, the grid grows to include <paramref name="coordRect"/>. The changed cells are
    /// the newly filled ones. If the grid has grown, they also include the old and new coordinates of all cells that were filled before.
    /// </summary>
    public void AddXYCellsForRectCorners(Vector2 startCorner, Vector2 endCorner, Rect coordRect, out HashSet<Vector2Int> changedCells)
    {
        var wanted = coordRect.Upright();
        var min = Vector2.Min(CoordRect.Min, wanted.Min + GridOffset.Vector2);
        var max = Vector2.Max(CoordRect.Max, wanted.Max + GridOffset.Vector2);
        var shift = SetGridBounds(min, max, out changedCells);
        foreach (var cell in CellsBetween(startCorner - shift, endCorner - shift).Where(Cells.IsOpen))
        {
            changedCells.Add(cell);
            Cells.SetCoordValue(cell.X, cell.Y, value: true);
        }
    }

    /// <summary>
    /// Empties the cells in a rectangle. If the grid then shrinks, the changed cells are the old and new coordinates of the cells that
    /// are still filled. Otherwise, there are none.
    /// </summary>
    public void RemoveXYCellsForRectCorners(Vector2 startCorner, Vector2 endCorner, out HashSet<Vector2Int> changedCells)
    {
        foreach (var cell in CellsBetween(startCorner, endCorner)) Cells.SetCoordValue(cell.X, cell.Y, value: false);
        FindNewBounds(out changedCells);
    }

    /// <summary>Returns the filled cells column by column, each from bottom to top.</summary>
    public List<Vector2Int> GetAllFilledCoordinates() =>
        [.. CellsBetween(Vector2.Zero, new(Cells.XLength, Cells.YLength)).Where(Cells.IsFilled)];

    public Vector2Int GetNeighborCellCoord(Vector2Int startCell, EEdgeDirection direction) => startCell + NeighborCoordOffset(direction);

    /// <summary>
    /// Finds the edges of the filled cells. An edge is where a filled cell has an open cell next to it. The border of the grid isn't an
    /// edge.
    /// </summary>
    public void AutoCalculateEdges()
    {
        CellEdges = [];
        var listed = new HashSet<(Vector2Int, EEdgeDirection)>();
        foreach (var cell in GetAllFilledCoordinates())
            foreach (var direction in AllDirections)
            {
                if (listed.Contains((cell, direction)) || !Cells.IsOpen(GetNeighborCellCoord(cell, direction))) continue;
                var edge = CreateEdgeFromCell(cell, direction);
                CellEdges.Add(edge);
                listed.UnionWith(edge.Coords.Select(inEdge => (inEdge, direction)));
            }
    }

    public void Exchange(StoredValues values)
    {
        values.Exchange(nameof(XBounds), ref XBounds);
        values.Exchange(nameof(YBounds), ref YBounds);
        values.Exchange(nameof(GridOffset), ref GridOffset);
        values.Exchange(nameof(Cells), ref Cells);
    }

    /// <summary>
    /// Returns the edge that contains a cell and faces a direction. At an inner corner, the edge also includes the corner cell, although
    /// the next cell in that direction is filled.
    /// </summary>
    private LevelBuilderXYGridEdge CreateEdgeFromCell(Vector2Int start, EEdgeDirection direction)
    {
        var edge = new LevelBuilderXYGridEdge(direction) { CellsInEdge = [new(start)] };
        foreach (var along in GetPerpendicularDirections(direction))
            for (var cell = GetNeighborCellCoord(start, along); Cells.IsFilled(cell); cell = GetNeighborCellCoord(cell, along))
            {
                edge.CellsInEdge.Add(new(cell));
                if (Cells.IsFilled(GetNeighborCellCoord(cell, direction))) break;
            }
        edge.SortEdgeCells();
        return edge;
    }

    private void FindNewBounds(out HashSet<Vector2Int> shiftedCells)
    {
        var min = Vector2.Zero;
        var max = Vector2.Zero;
        foreach (var cell in GetAllFilledCoordinates())
        {
            min = Vector2.Min(min, Round(GridOffset.Vector2 + cell));
            max = Vector2.Max(max, Round(GridOffset.Vector2 + cell + Vector2.One));
        }
        SetGridBounds(min, max, out shiftedCells);
    }

    /// <summary>Changes the size of the grid. Returns how far its corner has moved.</summary>
    private Vector2Int SetGridBounds(Vector2 min, Vector2 max, out HashSet<Vector2Int> shiftedCells)
    {
        shiftedCells = [];
        if (CoordRect == new Rect(min, max - min)) return Vector2Int.Zero;

        var shift = Round(min - CoordRect.Min);
        var size = Round(max - min);
        var filled = GetAllFilledCoordinates();
        GridOffset = new(min);
        XBounds = new(min.X, max.X);
        YBounds = new(min.Y, max.Y);
        Cells = new(size.X, size.Y);
        foreach (var cell in filled)
        {
            var moved = cell - shift;
            Cells.SetCoordValue(moved.X, moved.Y, value: true);
            shiftedCells.Add(cell);
            shiftedCells.Add(moved);
        }
        return shift;
    }

    /// <summary>Returns the cells between two corners that are inside the grid.</summary>
    private IEnumerable<Vector2Int> CellsBetween(Vector2 corner, Vector2 otherCorner)
    {
        var min = Round(Vector2.Min(corner, otherCorner));
        var max = Round(Vector2.Max(corner, otherCorner));
        for (var x = Math.Max(min.X, 0); x < Math.Min(max.X, Cells.XLength); x++)
            for (var y = Math.Max(min.Y, 0); y < Math.Min(max.Y, Cells.YLength); y++)
                yield return new(x, y);
    }

    private static Vector2Int Round(Vector2 coord) => new(Mathf.RoundToInt(coord.X), Mathf.RoundToInt(coord.Y));
}

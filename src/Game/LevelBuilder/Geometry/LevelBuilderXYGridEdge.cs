using static CornerOffice.LevelBuilder.LevelBuilderXYGridEdge;

namespace CornerOffice.LevelBuilder;

/// <summary>
/// A straight row of filled cells, each with an open cell next to it on the same side. At an inner corner, the row also includes the
/// corner cell, which has no open cell on that side.
/// </summary>
public sealed class LevelBuilderXYGridEdge(EEdgeDirection direction) : LevelBuilderDataObject
{
    public enum EEdgeDirection
    {
        Left,
        Up,
        Right,
        Down,
    }

    public static readonly EEdgeDirection[] AllDirections = Enum.GetValues<EEdgeDirection>();

    public EEdgeDirection Direction = direction;
    public List<SerializableVector2> CellsInEdge = [];

    /// <summary>The middle of the edge, in cells.</summary>
    public Vector3 EdgeCenter => (CellsInEdge[0].Vector2 + CellsInEdge[^1].Vector2 + Vector2.One) / 2;

    /// <summary>The size of the edge, in cells.</summary>
    public Vector2 EdgeSize => GetSizeForCells(Coords, Direction);

    internal List<Vector2Int> Coords => CellsInEdge.ConvertAll(cell => cell.Vector2Int);

    public static Vector2 GetSizeForCells(List<Vector2Int> cells, EEdgeDirection forDirection) => forDirection switch
    {
        EEdgeDirection.Left or EEdgeDirection.Right => new(1, cells.Count),
        EEdgeDirection.Up or EEdgeDirection.Down => new(cells.Count, 1),
        _ => Vector2.Zero,
    };

    public static Vector2Int NeighborCoordOffset(EEdgeDirection direction) => direction switch
    {
        EEdgeDirection.Left => new(-1, 0),
        EEdgeDirection.Up => new(0, 1),
        EEdgeDirection.Right => new(1, 0),
        EEdgeDirection.Down => new(0, -1),
        _ => Vector2Int.Zero,
    };

    public static List<EEdgeDirection> GetPerpendicularDirections(EEdgeDirection direction) => direction switch
    {
        EEdgeDirection.Up or EEdgeDirection.Down => [EEdgeDirection.Left, EEdgeDirection.Right],
        EEdgeDirection.Left or EEdgeDirection.Right => [EEdgeDirection.Down, EEdgeDirection.Up],
        _ => [],
    };

    /// <summary>Sorts the cells of an edge, so that they run clockwise around the filled cells.</summary>
    public static void SortCells(ref List<Vector2Int> cellsToSort, EEdgeDirection forEdgeDirection)
    {
        var outwards = NeighborCoordOffset(forEdgeDirection);
        cellsToSort = [.. cellsToSort.OrderBy(cell => cell.X * outwards.Y - cell.Y * outwards.X)];
    }

    public void SortEdgeCells()
    {
        var cells = Coords;
        SortCells(ref cells, Direction);
        CellsInEdge = cells.ConvertAll(cell => new SerializableVector2(cell));
    }
}

using static CornerOffice.LevelBuilder.LevelBuilderXYGridEdge;

namespace CornerOffice.LevelBuilder;

/// <summary>The object that is shown for a cell at the edge of a side-view shape, or for a straight row of such cells.</summary>
internal sealed record EdgeBlock(GameObject Prefab, List<Vector2Int> Cells, float Degrees, string Name)
{
    [Flags]
    private enum Sides
    {
        None = 0,
        Left = 1 << EEdgeDirection.Left,
        Up = 1 << EEdgeDirection.Up,
        Right = 1 << EEdgeDirection.Right,
        Down = 1 << EEdgeDirection.Down,
        All = Left | Up | Right | Down,
    }

    /// <summary>The middle of the block, in cells.</summary>
    public Vector2 Center => (Cells[0] + Cells[^1] + Vector2.One) / 2;

    /// <summary>Returns the blocks for all edges of a grid. Each cell is covered once.</summary>
    public static IEnumerable<EdgeBlock> AllOf(LevelBuilderXYGrid grid, LevelBuilderXYEdgeMeshPrefabSet set)
    {
        var handled = new HashSet<Vector2Int>();
        foreach (var edge in grid.CellEdges)
            foreach (var cell in edge.Coords.Where(cell => !handled.Contains(cell)))
            {
                var block = For(cell, edge.Direction, grid, set);
                handled.UnionWith(block.Cells);
                yield return block;
            }
    }

    private static EdgeBlock For(Vector2Int cell, EEdgeDirection edge, LevelBuilderXYGrid grid, LevelBuilderXYEdgeMeshPrefabSet set)
    {
        var filled = FilledAround(cell, grid);
        return filled switch
        {
            Sides.None => new(set.FourWayEdgePrefab, [cell], 0, $"FourEdgeCell_{cell.X},{cell.Y}"),
            Sides.Left => Single(set.TwoCornerEdgePrefab, cell, 180),
            Sides.Up => Single(set.TwoCornerEdgePrefab, cell, 90),
            Sides.Right => Single(set.TwoCornerEdgePrefab, cell, 0),
            Sides.Down => Single(set.TwoCornerEdgePrefab, cell, -90),
            Sides.Left | Sides.Up => Single(set.OneCornerEdgePrefab, cell, 180),
            Sides.Up | Sides.Right => Single(set.OneCornerEdgePrefab, cell, 90),
            Sides.Right | Sides.Down => Single(set.OneCornerEdgePrefab, cell, 0),
            Sides.Down | Sides.Left => Single(set.OneCornerEdgePrefab, cell, -90),
            Sides.Left | Sides.Right or Sides.Up | Sides.Down => Stretched(set.TwoWayEdgePrefab, cell, edge, grid),
            Sides.All => Single(set.NoEdgeMeshPrefab, cell, 0),

            // Only one neighbour is open, and the block must face it. The direction of the edge can't be used for this: at an inner corner,
            // an edge also includes the corner cell, whose neighbour in that direction is filled.
            _ => Stretched(set.OneWayEdgePrefab, cell, AllDirections.First(side => !filled.HasFlag(SideOf(side))), grid),
        };
    }

    private static EdgeBlock Single(GameObject prefab, Vector2Int cell, float degrees) =>
        new(prefab, [cell], degrees, $"{prefab.Name}_{cell.X},{cell.Y}");

    private static EdgeBlock Stretched(GameObject prefab, Vector2Int start, EEdgeDirection facing, LevelBuilderXYGrid grid)
    {
        var profile = FilledAround(start, grid);
        List<Vector2Int> run = [start];
        foreach (var step in GetPerpendicularDirections(facing).Select(NeighborCoordOffset))
            for (var cell = start + step; grid.Cells.IsFilled(cell) && FilledAround(cell, grid) == profile; cell += step)
                run.Add(cell);
        SortCells(ref run, facing);

        var degrees = facing switch { EEdgeDirection.Left => 90, EEdgeDirection.Right => -90, EEdgeDirection.Down => 180, _ => 0 };
        return new(prefab, run, degrees, $"{prefab.Name}_{run[0].X},{run[0].Y}->{run[^1].X},{run[^1].Y}");
    }

    /// <summary>Returns the sides on which a cell has filled neighbours. Everything outside the grid counts as filled.</summary>
    private static Sides FilledAround(Vector2Int cell, LevelBuilderXYGrid grid) => AllDirections
        .Where(side => !grid.Cells.IsOpen(grid.GetNeighborCellCoord(cell, side)))
        .Aggregate(Sides.None, (sides, side) => sides | SideOf(side));

    private static Sides SideOf(EEdgeDirection direction) => (Sides)(1 << (int)direction);
}

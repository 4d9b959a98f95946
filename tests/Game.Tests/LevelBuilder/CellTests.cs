/*
 * Paints cells into an XY level and checks what the builder derives from them: the grid's bounds,
 * its edges, the colliders and the blocks that cover it. Both Paint methods go through
 * Builder.PaintCells, and the results are read from the Grid or from the objects under the
 * builder's parents. Grid coordinates are twice as large as world positions, so expected positions
 * of objects are half the coordinates of their cells.
 */
namespace CornerOffice.Tests.LevelBuilder;

public sealed class CellTests : BuilderTest
{
    public CellTests() => Builder.CreateNewLevel(ELevelBuilderMode.XY);

    private LevelBuilderXYGrid Grid => Level.XYGrid;

    /// <summary>
    /// Turns the signed angle into 0 to 359, so -90 becomes 270.
    /// </summary>
    private static int DegreesOf(Transform block) => (Mathf.RoundToInt(Vector2.SignedAngle(Vector2.Right, block.Right)) + 360) % 360;

    private void Paint(int x, int y, int width, int height, bool fill = true) =>
        Builder.PaintCells(Builder.ScaleCoordRect(new(x, y, width, height)), fill);

    /// <summary>
    /// Fills the cells that are # in the picture. Its rows are separated by / and begin at the top. Another cell is filled far away, so
    /// that there are open cells above the picture and to its right.
    /// </summary>
    private void Paint(string picture)
    {
        Paint(20, 20, 1, 1);
        // The rows are reversed because y grows upwards. The last row and first column land at 1,
        // which leaves open cells below and to the left as well.
        foreach (var (y, row) in Enumerable.Reverse(picture.Split('/')).Index())
            foreach (var (x, cell) in row.Index())
                if (cell == '#') Paint(x + 1, y + 1, 1, 1);
    }

    [Fact]
    public void TheGridGrowsAndShrinksAroundItsCellsAndTheOrigin()
    {
        // The corners come highest first and the rectangle has a negative size, yet the four cells
        // from (2, 3) to (3, 4) must be filled.
        Grid.AddXYCellsForRectCorners(new(4, 5), new(2, 3), new(4, 5, -2, -2), out var changed);
        Assert.Equal(new Rect(0, 0, 4, 5), Grid.CoordRect);
        Assert.Equal([new(2, 3), new(2, 4), new(3, 3), new Vector2Int(3, 4)], changed);

        Paint(-2, -1, 1, 1);
        Assert.Equal(new Rect(-2, -1, 6, 6), Grid.CoordRect);
        // Erases the cells at x = 3, so the right border moves from 4 back to 3 and the width
        // falls from 6 to 5.
        Paint(3, 0, 9, 9, fill: false);
        Assert.Equal(new Rect(-2, -1, 5, 6), Grid.CoordRect);
        Assert.Equal([new(-1, -0.5f), new(1, 1.5f), new Vector3(1, 2)], Builder.XYGridCellVisualParent.GetComponentsInChildren<Model>()
            .Select(marker => marker.Transform.Position).OrderBy(place => place.Y));

        // Without any cells the grid doesn't even keep the origin: its rectangle and its cell
        // array become empty.
        Paint(-9, -9, 20, 20, fill: false);
        Assert.Equal((default(Rect), 0), (Grid.CoordRect, Grid.Cells.XLength));
        Assert.Empty(NamesUnder(Builder.XYGridCellVisualParent));
    }

    [Fact]
    public void EdgesIncludeInnerCornersButNotTheGridsBorder()
    {
        Paint(0, 1, 6, 1);
        Paint(5, 2, 1, 1);
        // The upward edge is 6 long although its last cell has another cell above it: that inner
        // corner belongs to both the upward and the left edge. The top of the upper cell lies on
        // the grid's border and yields no edge.
        Assert.Equal(["Up (3, 1.5) (6, 1)", "Down (3, 1.5) (6, 1)", "Left (5.5, 2) (1, 2)"],
            Grid.CellEdges.Select(edge => $"{edge.Direction} {(Vector2)edge.EdgeCenter} {edge.EdgeSize}"));

        var colliders = Builder.XYColliderParent.GetComponentsInChildren<BoxCollider>().ToDictionary(box => box.Name);
        Assert.Equal((new Vector3(1.5f, 0.75f), new Vector3(3, 0.5f)),
            (colliders["Edge_0_Up-Facing"].Transform.Position, colliders["Edge_0_Up-Facing"].Size));
        // The boundary lies just outside the grid. The grid is 3 cells or 1.5 units high, and the
        // collider extends 0.5 beyond it at both ends, which makes 2.5.
        Assert.Equal((new Vector3(-0.25f, 0.75f), new Vector3(0.5f, 2.5f)),
            (colliders["LeftBoundary"].Transform.Position, colliders["LeftBoundary"].Size));
    }

    /// <summary>The expected text lists each block with its rotation in degrees and its length.</summary>
    [Theory]
    [InlineData("#", "FourEdgeCell_1,1 0 1")]
    [InlineData("####", "block-beam_2,1->3,1 0 2|block-cap_1,1 0 1|block-cap_4,1 180 1")]
    [InlineData("##/##", "block-corner_1,1 90 1|block-corner_1,2 0 1|block-corner_2,1 180 1|block-corner_2,2 270 1")]
    [InlineData("..#/###/..#",
        "block-beam_2,2->2,2 0 1|block-cap_1,2 0 1|block-cap_3,1 90 1|block-cap_3,3 270 1|block-edge_3,2->3,2 270 1")]
    public void EachCellAtAnEdgeIsCoveredByOneBlock(string picture, string expected)
    {
        Paint(picture);
        // Leaves out inactive blocks and the distant cell at (20, 20), which isn't part of the
        // picture.
        var blocks = Builder.XYMeshParent.Children.ToArray().Where(block => block.GameObject.ActiveSelf && !block.Name.Contains("20,20"))
            .Select(block => $"{block.Name} {DegreesOf(block)} {block.LocalScale.X}");
        Assert.Equal(expected.Split('|'), blocks.Order(StringComparer.Ordinal));
    }
}

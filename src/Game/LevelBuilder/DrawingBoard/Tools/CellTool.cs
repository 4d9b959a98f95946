namespace CornerOffice.LevelBuilder;

/// <summary>Fills or empties a rectangle of cells in a side-view level, including the cells under both ends of the stroke.</summary>
public sealed class CellTool : DrawingTool
{
    [Authored] private bool _fills;

    public override Proposal Propose(Stroke stroke)
    {
        var min = CornerOfCell(Vector2.Min(stroke.Start, stroke.End));
        var max = CornerOfCell(Vector2.Max(stroke.Start, stroke.End)) + Vector2.One * Builder.GridUnit;
        var rect = new Rect(min, max - min);
        Marks.ShowBox(new(rect.Center, rect.Size));
        return new(() => Builder.PaintCells(rect, _fills), Removes: !_fills);
    }

    private Vector2 CornerOfCell(Vector2 point) =>
        new(MathUtils.FloorToNearest(point.X, Builder.GridUnit), MathUtils.FloorToNearest(point.Y, Builder.GridUnit));
}

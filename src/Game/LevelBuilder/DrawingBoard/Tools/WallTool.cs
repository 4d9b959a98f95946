/*
 * Turns a drag into one straight wall along X or Z. The wall that is checked for objections is the
 * same object that the edit draws.
 */
using static CornerOffice.LevelBuilder.LevelBuilderController;

namespace CornerOffice.LevelBuilder;

/// <summary>Draws an interior wall along a line of the grid.</summary>
public sealed class WallTool : DrawingTool
{
    public override Proposal Propose(Stroke stroke)
    {
        var (start, end, _) = OnGrid(stroke);
        // The longer side wins, and X wins a tie: a drag from (0, 0) to (5, 3) ends at (5, 0).
        end = MathF.Abs(end.X - start.X) >= MathF.Abs(end.Z - start.Z) ? end.WithZ(start.Z) : end.WithX(start.X);
        Marks.ShowCursor(Builder.LineDrawingStartCursor, start);
        Marks.ShowCursor(Builder.LineDrawingEndCursor, end);
        if (start == end) return Proposal.Nothing;

        Marks.ShowBox(start, end, c_BrickWallHeight);
        var wall = new LevelBuilderXZInteriorWallObject(start, end);
        return new(() => Builder.DrawNewWallObject(wall), ObjectionTo(wall));
    }
}

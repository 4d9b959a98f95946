/*
 * Moves whichever end of a wall is nearer to where the drag began. The drag is measured in whole
 * segments along the wall. A temporary wall is checked for objections, and the real one changes
 * only when the edit runs.
 */
using static CornerOffice.LevelBuilder.LevelBuilderController;

namespace CornerOffice.LevelBuilder;

/// <summary>Makes a wall longer or shorter by dragging its nearer end.</summary>
public sealed class WallEndTool : DrawingTool
{
    public override Proposal Propose(Stroke stroke)
    {
        if (Level.GetWallNear(stroke.Start, c_BrickWallGridUnit) is not { } wall) return Proposal.Nothing;
        var movesStart = Vector3.Distance(stroke.Start, wall.WallStartPos) < Vector3.Distance(stroke.Start, wall.WallEndPos);
        // Sideways movement adds nothing. A drag of 2.7 grid units along the axis rounds to 3.
        var squares = Mathf.RoundToInt(Vector3.Dot(stroke.End - stroke.Start, wall.BuildAxis) / c_BrickWallGridUnit);
        // The limits here and below leave at least one segment: with EndSegment 4, moving the end
        // by -6 gives segment 0, not -2.
        var start = movesStart ? wall.StartPointOfSegment(Math.Min(squares, wall.EndSegment)) : wall.WallStartPos;
        var end = movesStart ? wall.WallEndPos : wall.EndPointOfSegment(Math.Max(wall.EndSegment + squares, 0));
        Marks.ShowCursor(movesStart ? Builder.LineDrawingStartCursor : Builder.LineDrawingEndCursor, movesStart ? start : end);
        Marks.ShowBox(start, end, c_BrickWallHeight);
        if (squares == 0) return Proposal.Nothing;

        // The wall is passed as replaced, since its new stretch can lie on its old one and would
        // otherwise be refused.
        return new(() =>
        {
            wall.WallStartPos = start;
            wall.WallEndPos = end;
            Builder.UpdateWallAfterEndsMoved(wall);
        }, ObjectionTo(new(start, end), replaced: wall));
    }
}

/*
 * Proposes four walls around a rectangle. A drag gives the rectangle through its snapped corners,
 * and a click takes that of the floor under the pointer. Both end in the private overload, which
 * shows the box and checks the walls.
 */
using static CornerOffice.LevelBuilder.LevelBuilderController;

namespace CornerOffice.LevelBuilder;

/// <summary>Draws four walls around a rectangle, or around the floor that is clicked.</summary>
public sealed class FourWallsTool : DrawingTool
{
    public override Proposal Propose(Stroke stroke)
    {
        var corners = OnGrid(stroke);
        ShowCorners(corners);
        if (corners.Start == corners.End)
        {
            // The unsnapped point is used, because snapping could move the click off the floor.
            if (FloorAt(stroke.End) is not { } floor) return Proposal.Nothing;
            return Propose(floor.FloorRect2D, () => Builder.CreateNewWallsFromFloor(floor));
        }

        var rect = GetRectFromTwoPoints(corners.End, corners.Start, isOnXZPlane: true);
        return Propose(rect, () => Builder.CreateNewWallsFromRectPoints(rect, skipIntersectingwalls: false));
    }

    private Proposal Propose(Rect rect, Action draw)
    {
        Marks.ShowBox(ToXZVector3(rect.Min), ToXZVector3(rect.Max), c_BrickWallHeight);
        // The query is lazy, so it stops at the first wall with an objection.
        return new(draw, LevelEdits.WallsAround(rect).Select(wall => ObjectionTo(wall)).FirstOrDefault(objection => objection is not null));
    }
}

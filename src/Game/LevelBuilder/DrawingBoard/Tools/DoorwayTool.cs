using static CornerOffice.LevelBuilder.LevelBuilderController;

namespace CornerOffice.LevelBuilder;

/// <summary>Puts a doorway into the interior wall at the pointer.</summary>
public sealed class DoorwayTool : DrawingTool
{
    /// <summary>
    /// How far the pointer can be from a wall. Players point at the side of a wall, so the ground under the pointer is a little behind
    /// the wall.
    /// </summary>
    private const float Reach = 1.6f;

    public override Proposal Propose(Stroke stroke)
    {
        if (Level.GetWallNear(stroke.End, Reach) is not { } wall)
        {
            Marks.ShowCursor(Builder.ObjectPlacementCursor, stroke.End);
            return Proposal.Refusal("No Wall");
        }
        if (!wall.GetDoorPositionAround(stroke.End, out _, out var segment, out var isValid)) return Proposal.Refusal("Wall Too Short");

        var doorway = new LevelBuilderXZInteriorWallDoorway(segment, wall);
        Marks.ShowBox(new(doorway.CenterPoint.WithY(c_BrickWallHeight / 2),
            Vector3.Abs(doorway.BuildLine.ToVector()) + new Vector3(0.2f, c_BrickWallHeight, 0.2f)));
        return new(() => Builder.AddDoorInWall(wall, segment, instantiateObjects: true), isValid ? null : "Doorway Near");
    }
}

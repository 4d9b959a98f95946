/*
 * Supplies the floor versions of GroundTool's two proposals, for a click and for a rectangle.
 */
namespace CornerOffice.LevelBuilder;

/// <summary>Lays a carpet, which the code calls a floor, on the ground.</summary>
public sealed class FloorTool : GroundTool
{
    protected override Proposal ProposeMaterialAt(Vector3 point) =>
        FloorAt(point) is { } floor ? new(() => Builder.SetFloorMaterialString(floor, MaterialName)) : Proposal.Nothing;

    protected override Proposal ProposeRectangle(Vector3 start, Vector3 end, Rect rect)
    {
        // The test looks at the two dragged corners, not at the ground between them. Touching an
        // existing floor is judged by its IntersectsOtherRect.
        if (!HasGround(start) || !HasGround(end)) return Proposal.Refusal("No Ground");
        if (Level.FloorObjects.Exists(floor => floor.IntersectsOtherRect(rect))) return Proposal.Refusal("Floor There");
        return new(() => Builder.SetFloorMaterialString(Builder.CreateNewFloorFromPoints(start, end), MaterialName));
    }
}

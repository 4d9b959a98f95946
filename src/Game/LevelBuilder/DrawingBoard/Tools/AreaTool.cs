/*
 * Supplies the two proposals that GroundTool asks for: a click gives the area under the pointer a
 * new material, and a rectangle becomes a new area.
 */
namespace CornerOffice.LevelBuilder;

/// <summary>Lays out ground with boundary walls around it.</summary>
public sealed class AreaTool : GroundTool
{
    protected override Proposal ProposeMaterialAt(Vector3 point) => HasGround(point)
        ? new(() => Builder.SetBuildableAreaMaterialString(Level.GetClosestBuildableAreaToPoint(point)!, MaterialName))
        : Proposal.Nothing;

    protected override Proposal ProposeRectangle(Vector3 start, Vector3 end, Rect rect)
    {
        if (Level.BuildableAreaObjects.Exists(area => area.IntersectsOtherRect(rect))) return Proposal.Refusal("Area There");
        return new(() =>
        {
            // The area must be in the level before the next call, which goes through the level's
            // areas and fills their walls.
            Builder.SetBuildableAreaMaterialString(Builder.CreateNewBuildableAreaFromPoints(start, end), MaterialName);
            Builder.CreateBoundaryWallObjectsForBuildableAreas();
        });
    }
}

/*
 * Finds the object that the line of sight meets first and proposes its removal. Targets pairs the
 * bounds of each candidate with its delete action, and Propose picks the nearest one that is hit.
 * The options don't depend on the stroke: they hand a clearing action to the board, together with
 * a question.
 */
namespace CornerOffice.LevelBuilder;

/// <summary>Removes the nearest object under the pointer. Its options remove all objects of one kind.</summary>
public sealed class RemoveTool : DrawingTool
{
    private const float SpawnerSize = 0.8f;

    /// <summary>
    /// Question is null if the object can go without asking. Among the targets, only areas set it.
    /// </summary>
    private readonly record struct Target(Bounds Bounds, Action Remove, string? Question = null);

    public override IEnumerable<Choice> Choices => Level.LevelBuilderType == ELevelBuilderMode.XY
        ? [All("Cells", Builder.ClearGridObjects), All("Props", Builder.ClearPropObjects), All("Units", Builder.ClearUnitObjects)]
        :
        [
            All("Areas", Builder.ClearBuildableAreaObjects), All("Floors", Builder.ClearFloorObjects),
            All("Walls", Builder.ClearInteriorWallObjects), All("Doorways", Builder.ClearDoorwayObjects),
            All("Pieces", ClearBoundaryPieces), All("Props", Builder.ClearPropObjects),
            All("Units", Builder.ClearUnitObjects), All("Spawners", Builder.ClearPropSpawnerObjects),
        ];

    public override Proposal Propose(Stroke stroke)
    {
        var seen = Targets().Where(target => target.Bounds.DistanceAlong(stroke.Sight) is not null).ToList();
        // MinBy throws on an empty sequence of structs, so this case must be handled first.
        if (seen.Count == 0) return Proposal.Nothing;
        // If two distances are equal, MinBy keeps the earlier one, so the order in Targets
        // decides.
        var nearest = seen.MinBy(target => target.Bounds.DistanceAlong(stroke.Sight));
        Marks.ShowBox(nearest.Bounds);
        return new(nearest.Remove, Question: nearest.Question, Removes: true);
    }

    /// <summary>
    /// An object that isn't built gets default bounds, which have no size, so callers need no null
    /// check.
    /// </summary>
    private static Bounds BoundsOf(GameObject? built) => built == null ? default : built.GetBounds(GetBoundsMode.RenderersOnly);

    /// <summary>Returns the bounds of the solid part of a wall piece, without the light that a window casts on the floor.</summary>
    private static Bounds BoundsOf(LevelBuilderXZBoundaryWallObject piece) =>
        BoundsOf(piece.InstantiatedObject.OrNull()?.GetComponentInChildren<Collider>()?.GameObject);

    /// <summary>
    /// The same text, such as "All Walls", is the option's name and the key of its caption.
    /// </summary>
    private Choice All(string kind, Action clear) =>
        new($"All {kind}", BuilderTexts.Get($"All {kind}"), () => Board.Edit(clear, "Remove All"));

    /// <summary>
    /// Clearing leaves the walls empty, so they are filled with plain wall again in the same edit.
    /// </summary>
    private void ClearBoundaryPieces()
    {
        Builder.ClearBoundaryWallObjects();
        Builder.CreateBoundaryWallObjectsForBuildableAreas();
    }

    /// <summary>
    /// The list is made anew for each proposal, so the bounds are current. The delete actions are
    /// only stored here and run if the edit is applied.
    /// </summary>
    private IEnumerable<Target> Targets()
    {
        foreach (var prop in Level.PropObjects)
            yield return new(BoundsOf(prop.InstantiatedPropObject), () => Builder.DeletePropObject(prop));
        foreach (var unit in Level.UnitObjects)
            yield return new(BoundsOf(unit.InstantiatedUnitObject), () => Builder.DeleteUnitObject(unit));
        // A spawner is given a fixed cube. Its centre is at 0.8 / 2 = 0.4, so it reaches from 0 to
        // 0.8 above the level's plane.
        foreach (var spawner in Level.PropSpawnerObjects)
            yield return new(new(spawner.SpawnPoint.WithY(SpawnerSize / 2), Vector3.One * SpawnerSize),
                () => Builder.DeletePropSpawnerObject(spawner));
        foreach (var wall in Level.WallObjects)
        {
            // The posts of a doorway are thicker than its wall, so the pointer reaches the doorway first.
            yield return new(BoundsOf(wall.InstantiatedWallParent.OrNull()?.GameObject), () => Builder.DeleteWallObject(wall));
            foreach (var doorway in wall.DoorwayObjects)
                yield return new(BoundsOf(doorway.InstantiatedDoorway), () => Builder.DeleteDoorway(doorway, fillInGapAfterDelete: true));
        }
        // Fillers are left out, because a deleted piece is replaced by plain wall and the filler
        // would simply come back.
        foreach (var piece in Level.BoundaryWallObjects.Where(piece => !piece.IsFillerObject))
            yield return new(BoundsOf(piece), () => Builder.DeleteBoundaryWallObject(piece));
        // Abs keeps the size positive, because bounds with a negative size would be inside out.
        foreach (var floor in Level.FloorObjects)
            yield return new(new(floor.FloorCenterPoint.WithY(LevelBuilderController.c_FloorHeightOffset), Vector3.Abs(floor.FloorSize)),
                () => Builder.DeleteFloorObject(floor));
        foreach (var area in Level.BuildableAreaObjects)
            yield return new(area.AreaBounds, () => Builder.DeleteBuildableAreaObject(area), "Remove Area");
    }
}

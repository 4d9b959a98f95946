/*
 * Places the chosen template with the player's rotation, and refuses once the level already holds
 * the greatest number of units.
 */
namespace CornerOffice.LevelBuilder;

public sealed class UnitTool : TemplateTool
{
    protected override LevelBuilderPrefabListSet? Set => Builder.UnitSet;

    protected override Proposal Propose(Vector3 point, Quaternion rotation)
    {
        if (Level.UnitObjects.Count >= LevelInspection.MaxUnits) return Proposal.Refusal("Too Many Units");
        return Template == null ? Proposal.Nothing : new(() => Builder.AddUnitObject(point, rotation, Template));
    }
}

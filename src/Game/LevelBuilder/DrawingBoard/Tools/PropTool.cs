/*
 * Places the chosen template at its own scale, provided that the count including the new prop
 * stays within the limit.
 */
namespace CornerOffice.LevelBuilder;

public sealed class PropTool : TemplateTool
{
    protected override LevelBuilderPrefabListSet? Set => Builder.PropSet;

    protected override Proposal Propose(Vector3 point, Quaternion rotation)
    {
        if (LevelInspection.CountProps(Level) + 1 > LevelInspection.MaxProps) return Proposal.Refusal("Too Many Props");
        // Template is null when the set is missing or empty.
        if (Template == null) return Proposal.Nothing;
        return new(() => Builder.AddPropObject(point, Template.Transform.LocalScale, rotation, Template));
    }
}

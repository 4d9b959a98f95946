namespace CornerOffice.LevelBuilder;

public sealed class PropTool : TemplateTool
{
    protected override LevelBuilderPrefabListSet? Set => Builder.PropSet;

    protected override Proposal Propose(Vector3 point, Quaternion rotation) =>
        Template == null ? Proposal.Nothing : new(() => Builder.AddPropObject(point, Template.Transform.LocalScale, rotation, Template));
}

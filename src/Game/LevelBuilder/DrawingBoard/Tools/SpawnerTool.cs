namespace CornerOffice.LevelBuilder;

public sealed class SpawnerTool : PlacingTool
{
    [Authored, Template] private GameObject _marker = null!;

    public override void Prepare() => Marks.SetGhost(_marker);

    protected override Proposal Propose(Vector3 point, Quaternion rotation) =>
        new(() => Builder.AddPropSpawnerObject(point, Vector3.One, rotation));
}

namespace CornerOffice.LevelBuilder;

/// <summary>Marks a place where a random prop appears when the level is played.</summary>
public sealed class SpawnerTool : PlacingTool
{
    [Authored, Template] private GameObject _marker = null!;

    public override void Prepare() => Marks.SetGhost(_marker);

    protected override Proposal Propose(Vector3 point, Quaternion rotation) =>
        new(() => Builder.AddPropSpawnerObject(point, Vector3.One, rotation));
}

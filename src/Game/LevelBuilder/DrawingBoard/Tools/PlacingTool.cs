namespace CornerOffice.LevelBuilder;

/// <summary>Puts something down at a point, turned as the player has chosen.</summary>
public abstract class PlacingTool : DrawingTool
{
    private const float TurnStep = 45;

    [Authored] private float _degrees;

    private bool _snaps = true;

    public override IEnumerable<Choice> Choices =>
    [
        new("Turn", string.Format(BuilderTexts.Get("Turn"), _degrees), () => _degrees = (_degrees + TurnStep) % 360),
        new("Snap", BuilderTexts.Get("Snap"), () => _snaps = !_snaps, _snaps),
    ];

    public override Proposal Propose(Stroke stroke)
    {
        var point = _snaps ? OnGrid(stroke).End : stroke.End;
        var rotation = Quaternion.Euler(0, _degrees, 0);
        Marks.ShowCursor(Builder.ObjectPlacementCursor, point);
        Marks.ShowGhost(point, rotation);
        return Level.LevelBuilderType == ELevelBuilderMode.XZ && !HasGround(point) ? Proposal.Refusal("No Ground") : Propose(point, rotation);
    }

    protected abstract Proposal Propose(Vector3 point, Quaternion rotation);
}

/// <summary>Places one of the templates of a set.</summary>
public abstract class TemplateTool : PlacingTool
{
    public override IEnumerable<Choice> Choices => [.. base.Choices, .. ChoicesOf(Templates, template => template.Name, Template, Choose)];

    protected GameObject? Template { get; private set; }
    protected abstract LevelBuilderPrefabListSet? Set { get; }

    private List<GameObject> Templates => Set?.FlattenedPrefabs ?? [];

    public override void Prepare() => Choose(Templates.Find(template => template == Template) ?? Templates.FirstOrDefault());

    private void Choose(GameObject? template)
    {
        Template = template;
        Marks.SetGhost(template);
    }
}

public sealed class PropTool : TemplateTool
{
    protected override LevelBuilderPrefabListSet? Set => Builder.PropSet;

    protected override Proposal Propose(Vector3 point, Quaternion rotation) =>
        Template == null ? Proposal.Nothing : new(() => Builder.AddPropObject(point, Template.Transform.LocalScale, rotation, Template));
}

public sealed class UnitTool : TemplateTool
{
    protected override LevelBuilderPrefabListSet? Set => Builder.UnitSet;

    protected override Proposal Propose(Vector3 point, Quaternion rotation)
    {
        if (Level.UnitObjects.Count >= LevelInspection.MostUnits) return Proposal.Refusal("Too Many Units");
        return Template == null ? Proposal.Nothing : new(() => Builder.AddUnitObject(point, rotation, Template));
    }
}

public sealed class SpawnerTool : PlacingTool
{
    [Authored, Template] private GameObject _marker = null!;

    public override void Prepare() => Marks.SetGhost(_marker);

    protected override Proposal Propose(Vector3 point, Quaternion rotation) => new(() => Builder.AddPropSpawnerObject(point, Vector3.One, rotation));
}

/*
 * Keeps one chosen template from the set that the subclass names. Choices and Prepare both go
 * through Choose, which keeps Template and the ghost in step.
 */
namespace CornerOffice.LevelBuilder;

/// <summary>Places one of the templates of a set.</summary>
public abstract class TemplateTool : PlacingTool
{
    public override IEnumerable<Choice> Choices => [.. base.Choices, .. ChoicesOf(Templates, template => template.Name, Template, Choose)];

    protected GameObject? Template { get; private set; }
    protected abstract LevelBuilderPrefabListSet? Set { get; }

    private List<GameObject> Templates => Set?.FlattenedPrefabs ?? [];

    /// <summary>
    /// The earlier choice survives only if the set still contains it. Otherwise the first template
    /// is taken, or null if there is none.
    /// </summary>
    public override void Prepare() => Choose(Templates.Find(template => template == Template) ?? Templates.FirstOrDefault());

    private void Choose(GameObject? template)
    {
        Template = template;
        Marks.SetGhost(template);
    }
}

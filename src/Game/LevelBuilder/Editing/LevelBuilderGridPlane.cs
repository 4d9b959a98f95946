namespace CornerOffice.LevelBuilder;

/// <summary>The grid that is shown while a level is edited. Each kind of level has its own.</summary>
public sealed class LevelBuilderGridPlane : Behaviour
{
    /// <summary>The number of squares along each side.</summary>
    public const int Squares = 100;

    public ELevelBuilderMode BuilderMode;

    /// <summary>The plane on which the pointer's position in the level is found. Its up direction is the plane's normal.</summary>
    public Transform RaycastPlane = null!;
    public Transform VisualPlane = null!;

    /// <summary>Sets the length of a square's sides. The grid stays equally flat.</summary>
    public void SetGridUnit(float unitToSet) => VisualPlane.LocalScale = new(unitToSet * Squares, 1, unitToSet * Squares);
}

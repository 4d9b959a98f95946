namespace CornerOffice.LevelBuilder;

/// <summary>The grid that is shown while a level of one kind is edited.</summary>
public sealed class LevelBuilderGridPlane : Behaviour
{
    public const int Squares = 100;

    public ELevelBuilderMode BuilderMode;

    /// <summary>The pointer meets the level in the plane through it, across its up.</summary>
    public Transform RaycastPlane = null!;
    public Transform VisualPlane = null!;

    /// <summary>Its height stays 1: a solid that is scaled to nothing cannot be drawn.</summary>
    public void SetGridUnit(float unitToSet) => VisualPlane.LocalScale = new(unitToSet * Squares, 1, unitToSet * Squares);
}

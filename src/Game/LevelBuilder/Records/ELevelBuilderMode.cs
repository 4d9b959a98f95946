namespace CornerOffice.LevelBuilder;

public enum ELevelBuilderMode
{
    None,

    /// <summary>A level that is seen from the side, and drawn as filled cells.</summary>
    XY,

    /// <summary>A level that is seen from above, and made of areas, walls and floors.</summary>
    XZ,
}

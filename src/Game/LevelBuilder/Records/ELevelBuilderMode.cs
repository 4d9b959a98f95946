namespace CornerOffice.LevelBuilder;

public enum ELevelBuilderMode
{
    None,

    /// <summary>Seen from the side, and drawn as filled cells.</summary>
    XY,

    /// <summary>Seen from above, and made of areas, walls and floors.</summary>
    XZ,
}

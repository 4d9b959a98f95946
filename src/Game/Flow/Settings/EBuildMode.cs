namespace CornerOffice.Flow;

/// <summary>Whom the game was built for: players at home, or visitors of a fair.</summary>
[Flags]
public enum EBuildMode
{
    None = 0,
    Normal = 1,
    Exhibition = 2,
    PVPArenaExhibition = 4,
}

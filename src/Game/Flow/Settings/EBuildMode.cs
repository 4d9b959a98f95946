namespace CornerOffice.Flow;

/// <summary>For whom the game was built: to be taken home, or to be tried at a fair.</summary>
[Flags]
public enum EBuildMode
{
    None = 0,
    Normal = 1,
    Exhibition = 2,
    PVPArenaExhibition = 4,
}

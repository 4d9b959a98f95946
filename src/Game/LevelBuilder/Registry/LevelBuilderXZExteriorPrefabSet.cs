using static CornerOffice.LevelBuilder.LevelBuilderPrefabRegistryAsset;

namespace CornerOffice.LevelBuilder;

/// <summary>The templates for areas and their boundary walls.</summary>
public sealed class LevelBuilderXZExteriorPrefabSet
{
    public ELevelBuilderPrefabSet Set;

    /// <summary>The ground of an area, which is a cube with a size of 1.</summary>
    public GameObject? BuildableAreaPrefab;

    /// <summary>
    /// The plain wall that fills the gaps between other pieces. It is 1 unit wide, and is stretched to the width of the gap.
    /// </summary>
    public LevelBuilderXZBoundaryWallObjectPrefab WallFillerPrefabs = new();

    /// <summary>The pieces that can be built into a boundary wall, such as windows.</summary>
    public List<LevelBuilderXZBoundaryWallObjectPrefab> ExteriorObjectPrefabs = [];

    public LevelBuilderXZBoundaryWallObjectPrefab? GetPrefabForUID(string? UID) => ExteriorObjectPrefabs.Find(piece => piece.UID == UID);

    public GameObject? GetPrefabForWallObject(LevelBuilderXZBoundaryWallObject wallObject)
    {
        var piece = wallObject.IsFillerObject ? WallFillerPrefabs : GetPrefabForUID(wallObject.ObjectUID);
        return piece?.GetPrefab(wallObject.IsCameraFacing);
    }
}

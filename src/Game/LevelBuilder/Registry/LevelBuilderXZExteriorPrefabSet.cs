using static CornerOffice.LevelBuilder.LevelBuilderPrefabRegistryAsset;

namespace CornerOffice.LevelBuilder;

/// <summary>What areas and their boundary walls are made of.</summary>
public sealed class LevelBuilderXZExteriorPrefabSet
{
    public ELevelBuilderPrefabSet Set;

    /// <summary>A unit cube.</summary>
    public GameObject? BuildableAreaPrefab;

    /// <summary>One unit wide, and stretched over each gap.</summary>
    public LevelBuilderXZBoundaryWallObjectPrefab WallFillerPrefabs = new();
    public List<LevelBuilderXZBoundaryWallObjectPrefab> ExteriorObjectPrefabs = [];

    public LevelBuilderXZBoundaryWallObjectPrefab? GetPrefabForUID(string? UID) => ExteriorObjectPrefabs.Find(piece => piece.UID == UID);

    public GameObject? GetPrefabForWallObject(LevelBuilderXZBoundaryWallObject wallObject)
    {
        var piece = wallObject.IsFillerObject ? WallFillerPrefabs : GetPrefabForUID(wallObject.ObjectUID);
        return piece?.GetPrefab(wallObject.IsCameraFacing);
    }
}

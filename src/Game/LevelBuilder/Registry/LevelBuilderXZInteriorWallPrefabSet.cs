using static CornerOffice.LevelBuilder.LevelBuilderPrefabRegistryAsset;
using static CornerOffice.LevelBuilder.LevelBuilderXZInteriorWallObject;

namespace CornerOffice.LevelBuilder;

/// <summary>The templates for interior walls and floors. Wall pieces and doorways extend from their origin along -x.</summary>
public sealed class LevelBuilderXZInteriorWallPrefabSet
{
    public ELevelBuilderPrefabSet Set;
    public GameObject? StandardWallPrefab;
    public GameObject? WallStartPrefab;
    public GameObject? WallEndPrefab;
    public GameObject? WallStartOverlapPrefab;
    public GameObject? WallEndOverlapPrefab;
    public GameObject? WallInnerStartPrefab;
    public GameObject? WallInnerEndPrefab;
    public GameObject? DoorwayPrefab;

    /// <summary>The floor, which is a cube with a size of 1.</summary>
    public GameObject? FloorPrefab;
    public List<Material> PossibleFloorMaterials = [];

    public GameObject? GetInteriorWallPrefabForState(ESegmentState state) => state switch
    {
        ESegmentState.Start => WallStartPrefab,
        ESegmentState.End => WallEndPrefab,
        ESegmentState.StartOverlap => WallStartOverlapPrefab,
        ESegmentState.EndOverlap => WallEndOverlapPrefab,
        ESegmentState.InteriorStart => WallInnerStartPrefab,
        ESegmentState.InteriorEnd => WallInnerEndPrefab,
        ESegmentState.EmptyForDoor => null,
        _ => StandardWallPrefab,
    };
}

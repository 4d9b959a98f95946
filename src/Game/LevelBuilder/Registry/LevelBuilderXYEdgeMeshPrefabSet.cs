using static CornerOffice.LevelBuilder.LevelBuilderPrefabRegistryAsset;

namespace CornerOffice.LevelBuilder;

/// <summary>
/// The blocks of a side-view level. The open sides of a cell decide which one is used, and how it is turned. Each field describes its
/// block before it is turned.
/// </summary>
public sealed class LevelBuilderXYEdgeMeshPrefabSet
{
    public ELevelBuilderPrefabSet Set;
    public GameObject NoEdgeMeshPrefab = null!;

    /// <summary>The block for cells that are open at the top. It is stretched along x.</summary>
    public GameObject OneWayEdgePrefab = null!;

    /// <summary>The block for cells that are open at the top and the bottom. It is stretched along x.</summary>
    public GameObject TwoWayEdgePrefab = null!;
    public GameObject FourWayEdgePrefab = null!;

    /// <summary>The block for cells that are open at the top and on the left.</summary>
    public GameObject OneCornerEdgePrefab = null!;

    /// <summary>The block for cells that are open on all sides except for the right.</summary>
    public GameObject TwoCornerEdgePrefab = null!;
}

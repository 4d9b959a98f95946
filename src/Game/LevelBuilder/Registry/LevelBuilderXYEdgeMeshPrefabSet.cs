using static CornerOffice.LevelBuilder.LevelBuilderPrefabRegistryAsset;

namespace CornerOffice.LevelBuilder;

/// <summary>The blocks of a side-view level, by how many sides of a cell are open.</summary>
public sealed class LevelBuilderXYEdgeMeshPrefabSet
{
    public ELevelBuilderPrefabSet Set;
    public GameObject NoEdgeMeshPrefab = null!;

    /// <summary>Open above; stretched along x.</summary>
    public GameObject OneWayEdgePrefab = null!;

    /// <summary>Open above and below; stretched along x.</summary>
    public GameObject TwoWayEdgePrefab = null!;
    public GameObject FourWayEdgePrefab = null!;

    /// <summary>Open above and to the left.</summary>
    public GameObject OneCornerEdgePrefab = null!;

    /// <summary>Open everywhere but to the right.</summary>
    public GameObject TwoCornerEdgePrefab = null!;
}

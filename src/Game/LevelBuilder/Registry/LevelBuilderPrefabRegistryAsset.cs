namespace CornerOffice.LevelBuilder;

/// <summary>
/// All templates from which levels are built. Levels only store their names, so renaming a template breaks the levels that use it.
/// </summary>
public sealed class LevelBuilderPrefabRegistryAsset : DataAsset
{
    public enum ELevelBuilderPrefabSet
    {
        /// <summary>For levels seen from above.</summary>
        RoroduzadDefault,

        /// <summary>For levels seen from the side.</summary>
        XYDefault,
    }

    public List<LevelBuilderPrefabListSet> PropBuildSets = [];
    public List<LevelBuilderPrefabListSet> RandomisedPrefabBuildSets = [];
    public List<LevelBuilderPrefabListSet> UnitBuildSets = [];
    public List<LevelBuilderXYEdgeMeshPrefabSet> XYEdgeMeshSets = [];
    public List<LevelBuilderXZInteriorWallPrefabSet> InteriorWallBuildSets = [];
    public List<LevelBuilderXZExteriorPrefabSet> ExteriorWallBuildSets = [];

    public LevelBuilderPrefabListSet? GetPropPrefabSet(ELevelBuilderPrefabSet set) => PropBuildSets.Find(entry => entry.Set == set);

    public LevelBuilderPrefabListSet? GetRandomisedPrefabSet(ELevelBuilderPrefabSet set) =>
        RandomisedPrefabBuildSets.Find(entry => entry.Set == set);

    public LevelBuilderPrefabListSet? GetUnitSet(ELevelBuilderPrefabSet set) => UnitBuildSets.Find(entry => entry.Set == set);
    public LevelBuilderXYEdgeMeshPrefabSet? GetXYMeshSet(ELevelBuilderPrefabSet set) => XYEdgeMeshSets.Find(entry => entry.Set == set);

    public LevelBuilderXZInteriorWallPrefabSet? GetInteriorWallSet(ELevelBuilderPrefabSet set) =>
        InteriorWallBuildSets.Find(entry => entry.Set == set);

    public LevelBuilderXZExteriorPrefabSet? GetExteriorSet(ELevelBuilderPrefabSet set) =>
        ExteriorWallBuildSets.Find(entry => entry.Set == set);
}

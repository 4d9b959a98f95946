using static CornerOffice.LevelBuilder.LevelBuilderPrefabRegistryAsset;

namespace CornerOffice.LevelBuilder;

/// <summary>Templates that are found by their names, in categories.</summary>
public sealed class LevelBuilderPrefabListSet
{
    public ELevelBuilderPrefabSet Set;
    public List<LevelBuilderPrefabCategory> CategoriesInSet = [];

    public List<GameObject> FlattenedPrefabs => [.. CategoriesInSet.SelectMany(category => category.PrefabsInCategory)];

    public GameObject? GetPrefabInCategories(string? name) => FlattenedPrefabs.Find(prefab => prefab.Name == name);

    /// <summary>Consecutive numbers give consecutive templates, round and round.</summary>
    public GameObject? GetRandomPrefab(int modIndex)
    {
        var prefabs = FlattenedPrefabs;
        return prefabs.Count == 0 ? null : prefabs[modIndex % prefabs.Count];
    }
}

public sealed class LevelBuilderPrefabCategory
{
    public string Category = "";
    public List<GameObject> PrefabsInCategory = [];
}

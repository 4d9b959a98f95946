using static CornerOffice.LevelBuilder.LevelBuilderPrefabRegistryAsset;

namespace CornerOffice.LevelBuilder;

/// <summary>A set of templates, grouped in categories. Each template is found by its own name.</summary>
public sealed class LevelBuilderPrefabListSet
{
    public ELevelBuilderPrefabSet Set;
    public List<LevelBuilderPrefabCategory> CategoriesInSet = [];

    public List<GameObject> FlattenedPrefabs => [.. CategoriesInSet.SelectMany(category => category.PrefabsInCategory)];

    public GameObject? GetPrefabInCategories(string? name) => FlattenedPrefabs.Find(prefab => prefab.Name == name);

    /// <summary>
    /// Despite its name, chooses nothing at random: returns the template at an index. An index after the last template starts again at
    /// the first one.
    /// </summary>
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

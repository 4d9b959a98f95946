namespace CornerOffice.LevelBuilder;

// Props, units and prop spawners.
public sealed partial class LevelBuilderController
{
    /// <summary>
    /// The first prop spawner gets the template at a random index below this number. An index after the set's last template starts again at
    /// the first one.
    /// </summary>
    private const int RandomPropStarts = 99;

    public LevelBuilderPrefabListSet? PropSet => AssetRegistry.GetPropPrefabSet(CurrentLevel.PrefabSetToUse);
    public LevelBuilderPrefabListSet? UnitSet => AssetRegistry.GetUnitSet(CurrentLevel.PrefabSetToUse);

    /// <summary>Adds an object to the level. If its template isn't in the level's set, the object is stored but not shown.</summary>
    public void AddPropObject(Vector3 atPos, Vector3 scaledTo, Quaternion withRot, GameObject prefab) =>
        InstantiateProp(CurrentLevel.AddProp(atPos, scaledTo, withRot, prefab));

    /// <inheritdoc cref="AddPropObject"/>
    public void AddUnitObject(Vector3 atPos, Quaternion withRot, GameObject prefab) =>
        InstantiateUnit(CurrentLevel.AddUnit(atPos, withRot, prefab));

    public void AddPropSpawnerObject(Vector3 center, Vector3 size, Quaternion withRot) =>
        CurrentLevel.AddPropSpawner(center, size, withRot);

    public void DeletePropObject(LevelBuilderPropObject propObject)
    {
        DestroySafe(propObject.InstantiatedPropObject);
        Remove(CurrentLevel.PropObjects, propObject);
    }

    public void DeleteUnitObject(LevelBuilderUnitObject unitObject)
    {
        DestroySafe(unitObject.InstantiatedUnitObject);
        Remove(CurrentLevel.UnitObjects, unitObject);
    }

    public void DeletePropSpawnerObject(LevelBuilderPropSpawnerObject propSpawnerObject) =>
        Remove(CurrentLevel.PropSpawnerObjects, propSpawnerObject);

    public void ClearPropObjects()
    {
        DeleteBuilt(PropPlacementParent);
        CurrentLevel.PropObjects.Clear();
    }

    public void ClearUnitObjects()
    {
        DeleteBuilt(UnitPlacementParent);
        CurrentLevel.UnitObjects.Clear();
    }

    public void ClearPropSpawnerObjects() => CurrentLevel.PropSpawnerObjects.Clear();

    /// <summary>
    /// Creates a prop at each prop spawner. The first spawner gets a random template, and each further spawner gets the next template of
    /// the set.
    /// </summary>
    public void SpawnPropsRandomlyForAllPropSpawners()
    {
        if (CurrentLevel.PropSpawnerObjects.Count == 0) return;
        var set = AssetRegistry.GetRandomisedPrefabSet(CurrentLevel.PrefabSetToUse);
        var next = Random.Range(0, RandomPropStarts);
        foreach (var spawner in CurrentLevel.PropSpawnerObjects)
        {
            if (set?.GetRandomPrefab(next++) is not { } prefab) return;
            var name = $"PropSpawner_{spawner.PropSpawnerId}_Prop_{prefab.Name}";
            Place(prefab, spawner.SpawnPoint, spawner.SpawnRotation, RandomPropPlacementParent, name);
        }
    }

    /// <summary>
    /// Removes a record from a list. Compares references instead of ids, because a new record can have the id of a deleted one.
    /// </summary>
    private static void Remove<T>(List<T> records, T record) where T : LevelBuilderDataObject =>
        records.RemoveAll(other => ReferenceEquals(other, record));

    private void InstantiateProp(LevelBuilderPropObject prop)
    {
        if (PropSet?.GetPrefabInCategories(prop.PropPrefabName) is not { } prefab) return;
        var built = Place(prefab, prop.PropPosition.Vector3, prop.PropRotation.Quaternion, PropPlacementParent, $"Prop_{prop.PropID}");
        built.Transform.LocalScale = prop.PropScale.Vector3;
        prop.InstantiatedPropObject = built;
    }

    private void InstantiateUnit(LevelBuilderUnitObject unit)
    {
        if (UnitSet?.GetPrefabInCategories(unit.UnitPrefabName) is not { } prefab) return;
        unit.InstantiatedUnitObject =
            Place(prefab, unit.UnitPosition.Vector3, unit.UnitRotation.Quaternion, UnitPlacementParent, $"Unit_{unit.UnitID}");
    }
}

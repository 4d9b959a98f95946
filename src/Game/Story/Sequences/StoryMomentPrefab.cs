namespace CornerOffice.Story;

public enum EPrefabSpawnLocation
{
    defaultLocation,
    currentFloorPivot,
    highestReachedFloorPivot,
}

/// <summary>Something that a sequence puts into the scene.</summary>
public sealed class StoryMomentPrefab
{
    public EPrefabSpawnLocation spawnType;
    [ShortForm, Template] public GameObject? prefabToSpawn;

    /// <summary>Otherwise it is spawned once in a scene, however many sequences ask for it.</summary>
    public bool canRepeat = true;
}

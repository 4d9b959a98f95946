namespace CornerOffice.Story;

public enum EPrefabSpawnLocation
{
    /// <summary>The position in the template.</summary>
    defaultLocation,
    currentFloorPivot,
    highestReachedFloorPivot,
}

/// <summary>An object that a sequence adds to the scene.</summary>
public sealed class StoryMomentPrefab
{
    public EPrefabSpawnLocation spawnType;
    [ShortForm, Template] public GameObject? prefabToSpawn;

    /// <summary>
    /// Whether each sequence that asks for the object gets a new one. If not, the object is created only once in a scene.
    /// </summary>
    public bool canRepeat = true;
}

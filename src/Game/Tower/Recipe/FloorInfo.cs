namespace CornerOffice.Tower;

/// <summary>A kind of floor: the templates that it is built from, the staff and props on it, and the ways in and out.</summary>
public sealed class FloorInfo : RoomInfo
{
    /// <summary>
    /// Floor templates and the conditions for them. The last option whose conditions hold is used. If no conditions hold, the first
    /// option is used. The first one also sets the height.
    /// </summary>
    public List<FloorHolderPrefabs> floorHolderPrefabOptions = [];

    /// <summary>Whether an option whose conditions hold adds its templates to those of earlier options instead of replacing them.</summary>
    public bool buildUpFloorHolderOptions;

    /// <summary>
    /// Staff who are at work on the floor, and the conditions for them. They are placed on markers in the floor's template. The last option
    /// whose conditions hold is used. If no conditions hold, the first option is used.
    /// </summary>
    public List<WorkingEnemyPrefabs> workingEnemyPrefabOptions = [];

    [Template] public GameObject[] leftEdgePropsPrefabs = [];
    [Template] public GameObject[] rightEdgePropsPrefabs = [];
    [Template] public GameObject[] standalonePrefabs = [];

    /// <summary>Whether heroes leave the floor by elevator instead of by ladder.</summary>
    public bool hasExitElevator;

    /// <summary>Whether the ladder to the next floor is removed, and its hole closed.</summary>
    public bool hideLadders;

    /// <summary>Whether heroes enter the floor by elevator instead of by ladder.</summary>
    public bool hasEntranceElevator;

    /// <summary>Whether the floor is below the ground floor, which stands at height 0.</summary>
    public bool basementFloor;

    /// <summary>Whether the last fight of a run is on this floor.</summary>
    public bool isVictoryFloor;

    /// <summary>Whether each floor gets a random template. If not, the templates take turns.</summary>
    [Authored] private bool _selectPrefabRandomly;

    /// <summary>Whether a random template may not be chosen twice in a row.</summary>
    [Authored] private bool _dontRepeatLastRandom;

    /// <summary>Whether the template of the lowest floor of this kind changes from run to run.</summary>
    [Authored] private bool _selectPrefabAlternately;

    public bool SelectPrefabRandomly => _selectPrefabRandomly;
    public bool DontRepeatLastRandom => _dontRepeatLastRandom;
    public bool SelectPrefabAlternately => _selectPrefabAlternately;

    public float FloorHeight => floorHolderPrefabOptions[0].floorHolders.Find(static floor => floor != null)?.height ?? 0;

    /// <summary>
    /// Returns the templates that a floor of this kind can be built from at the moment. With <see cref="buildUpFloorHolderOptions"/>,
    /// those of the first option are listed twice if its conditions hold.
    /// </summary>
    public List<FloorHolder> GetCandidates()
    {
        List<FloorHolder> candidates = [.. floorHolderPrefabOptions[0].floorHolders];
        foreach (var option in floorHolderPrefabOptions)
        {
            if (!option.floorInfoConditions.HasRequiredConditions()) continue;
            if (!buildUpFloorHolderOptions) candidates.Clear();
            candidates.AddRange(option.floorHolders);
        }
        return candidates;
    }

    /// <summary>
    /// Creates the templates of <see cref="GetCandidates"/> in advance. Creating them in the middle of a level would make the game
    /// freeze.
    /// </summary>
    public void MakeTemplates() => GetCandidates();

    public GameObject[] GetWorkers()
    {
        if (workingEnemyPrefabOptions.Count == 0) return [];
        var index = workingEnemyPrefabOptions.FindLastIndex(static option => option.floorInfoConditions.HasRequiredConditions());
        if (index > 0) Log.Info("Working Enemy Prefabs Increased");
        return workingEnemyPrefabOptions[Math.Max(index, 0)].workingEnemyPrefabs;
    }

    protected override IEnumerable<string> FindFaults()
    {
        if (floorHolderPrefabOptions.Count == 0 || floorHolderPrefabOptions.Exists(static option => option.floorHolders.Count == 0))
        {
            yield return $"{Name} needs a template in each of its floorHolderPrefabOptions";
            yield break;
        }
        foreach (var floor in floorHolderPrefabOptions.SelectMany(static option => option.floorHolders))
        {
            if (floor.height != FloorHeight) yield return $"{floor.Name} is not as high as the first template of {Name}";
            if ((hasExitElevator || hasEntranceElevator) && floor.GetComponentInChildren<Elevator>(includeInactive: true) == null)
                yield return $"{Name} needs an elevator, and {floor.Name} has none";
            if (basementFloor && !hasExitElevator && !floor.HasLadderUp())
                yield return $"{Name} is left by ladder, and {floor.Name} has no way up. Inherit archive-floor, and add a way-up-right";
        }
    }
}

/// <summary>Floor templates, and the conditions under which they are used.</summary>
public sealed class FloorHolderPrefabs
{
    public FloorInfoConditions floorInfoConditions = new();

    /// <summary>
    /// The templates. They are created when a level first needs this kind of floor. Creating the templates of all kinds at once would
    /// take a second.
    /// </summary>
    [Authored, Template] private Lazy<List<FloorHolder>> _floorHolders = new([]);

    public List<FloorHolder> floorHolders
    {
        get => _floorHolders.Value;
        set => _floorHolders = new(value);
    }
}

/// <summary>Workers, and the conditions under which they are used.</summary>
public sealed class WorkingEnemyPrefabs
{
    public FloorInfoConditions floorInfoConditions = new();
    [Template] public GameObject[] workingEnemyPrefabs = [];
}
